/*
 * Shows who is calling and closes with the choice made, which the code that opened the dialog
 * receives as the dismissal data. Sending the answer is not done here: the component names a
 * choice, and accepting also prepares the window for the call.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { IncomingCallChoice, VideoCallInvite } from '../video-call.models';
import { VideoCallService } from '../video-call.service';

@Component({
  selector: 'ov-incoming-video-call-modal',
  imports: [IconComponent, IonButton, PersonIconComponent, PersonNameComponent, TranslatePipe],
  templateUrl: './incoming-video-call-modal.component.html',
  styleUrl: './incoming-video-call-modal.component.scss',
})
export class IncomingVideoCallModalComponent {
  private readonly calls = inject(VideoCallService);
  protected readonly close = injectCloseDialog<IncomingCallChoice>();

  readonly incomingCall = input.required<VideoCallInvite>();

  /**
   * The person components are given the picture as app_picture, whereas the invitation carries it
   * as profile_picture, so it is renamed here.
   */
  protected readonly caller = computed(() => {
    const { first_name, last_name, profile_picture } = this.incomingCall();
    return { first_name, last_name, app_picture: profile_picture };
  });

  protected accept(): void {
    // Browsers may block a window that is not opened directly by a press. It therefore opens now,
    // still without the call's address, which is set once the server has confirmed.
    this.calls.openNewWindow();
    this.close('accept');
  }
}
