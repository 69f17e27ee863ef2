import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OverlayService } from '@ui/frame/overlay.service';
import { SoundName } from '@ui/frame/sound-name';
import { SoundService } from '@ui/media/sound.service';
import { getFullName } from '@ui/person/person-name/name-parts';
import { IncomingVideoCallModalComponent } from './incoming-video-call-modal/incoming-video-call-modal.component';
import { IncomingCallChoice, VideoCallInvite } from './video-call.models';

const VOLUME = 0.2;

@Injectable({ providedIn: 'root' })
export class VideoCallIncomingModalService {
  private readonly overlays = inject(OverlayService);
  private readonly sounds = inject(SoundService);
  private readonly translate = inject(TranslateService);

  private latest?: HTMLIonModalElement;
  /** The browser's other tabs, where the same call rings. */
  private readonly tabs = new BroadcastChannel('answered-calls');

  constructor() {
    this.tabs.onmessage = () => this.dismissIncomingVideoCallDialog();
  }

  /** Gives the answer, or nothing where the call ended without one. */
  async showIncomingVideoCallDialog(incomingCall: VideoCallInvite): Promise<IncomingCallChoice | undefined> {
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
    // The call shows without its sound too.
    const sound = this.sounds.get(SoundName.incomingCall, VOLUME).catch(() => undefined);
    void sound.then((ringing) => ringing?.loop(true).play());
    // The focus goes to the dialog and to none of its buttons: who is typing just then answers nothing by it.
    void modal.present();
    const { data } = await modal.onWillDismiss<IncomingCallChoice>();
    void sound.then((ringing) => ringing?.stop());
    if (data) this.tabs.postMessage(data);
    return data;
  }

  dismissIncomingVideoCallDialog(): void {
    void this.latest?.dismiss();
  }
}
