/*
 * Rings for an incoming call and turns the dialog's result into a store action. The dialog, the
 * sound and a channel between browser tabs live as long as one call rings, and all three end when
 * the dialog is dismissed. Another service can also dismiss the latest dialog from outside, which
 * counts as no answer.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { SoundName } from '@core/sound/sound-name';
import { SoundService } from '@core/sound/sound.service';
import { getFullName } from '@people/person/person-name/name-parts';
import { IncomingVideoCallModalComponent } from './incoming-video-call-modal/incoming-video-call-modal.component';
import { VideoCallFacadeService } from './store/video-call-facade.service';
import { VideoCallActions } from './store/video-call.actions';
import { IncomingCallChoice, VideoCallInvite } from './video-call.models';

const VOLUME = 0.2;

/**
 * The keys are the choices the dialog closes with, so a choice looks up its action creator
 * directly. A new choice needs an entry here.
 */
const ANSWERS = {
  accept: VideoCallActions.acceptCall,
  decline: VideoCallActions.declineCall,
  block: VideoCallActions.blockCaller,
};

@Injectable({ providedIn: 'root' })
export class VideoCallIncomingModalService {
  private readonly facade = inject(VideoCallFacadeService);
  private readonly overlays = inject(OverlayService);
  private readonly sounds = inject(SoundService);
  private readonly translate = inject(TranslateService);

  /**
   * A newer call replaces this reference, so a dismissal from outside reaches the dialog opened
   * last.
   */
  private latest?: HTMLIonModalElement;

  /** Rings until the call is answered, here or in another tab of the browser, or its dialog is dismissed. */
  async showIncomingVideoCallDialog(incomingCall: VideoCallInvite): Promise<void> {
    const header = this.translate.instant('VIDEO_CALL_INCOMING_DIALOG_HEADER');
    const modal = await this.overlays.createModal({
      component: IncomingVideoCallModalComponent,
      componentProps: { incomingCall },
      cssClass: 'incoming-video-call-modal',
      htmlAttributes: { 'aria-label': `${header} ${getFullName(incomingCall)}` },
      backdropDismiss: false,
      staysOpen: true,
    });
    this.latest = modal;
    // The decline endpoint serves as the channel's name, so tabs ringing for the same call hear
    // one another. A channel does not deliver to its own sender.
    const otherTabs = new BroadcastChannel(incomingCall.decline_call_endpoint);
    otherTabs.onmessage = () => modal.dismiss();
    // The call shows without its sound too.
    const sound = this.sounds.get(SoundName.incomingCall, VOLUME).catch(() => undefined);
    void sound.then((ringing) => ringing?.loop(true).play());
    // The focus goes to the dialog and to none of its buttons: who is typing just then answers nothing by it.
    void modal.present();

    const { data: choice } = await modal.onWillDismiss<IncomingCallChoice>();
    // Chained to the same promise as the start, this runs after it. If the call is answered before
    // the sound has loaded, it starts late and is stopped at once.
    void sound.then((ringing) => ringing?.stop());
    // A dismissal by another tab or by a notice carries no choice, so the answer is neither
    // repeated to the tabs nor sent to the server twice.
    if (choice) {
      otherTabs.postMessage(choice);
      this.facade.dispatch(ANSWERS[choice]({ incomingCall }));
    }
    otherTabs.close();
  }

  dismissIncomingVideoCallDialog(): void {
    void this.latest?.dismiss();
  }
}
