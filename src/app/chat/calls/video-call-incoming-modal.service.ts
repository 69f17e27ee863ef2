import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, finalize, Observable } from 'rxjs';
import { OverlayService } from '@ui/frame/overlay.service';
import { SoundName } from '@ui/frame/sound-name';
import { SoundService } from '@ui/media/sound.service';
import { getFullName } from '@ui/person/person-name/name-parts';
import { IncomingVideoCallModalComponent } from './incoming-video-call-modal/incoming-video-call-modal.component';
import { IncomingCallChoice, VideoCallInvite } from './video-call.models';

const VOLUME = 0.2;

interface RingingCall {
  call: VideoCallInvite;
  dialog: Promise<HTMLIonModalElement>;
}

/** The calls that ring: a dialog for each, and one sound until the last is answered. */
@Injectable({ providedIn: 'root' })
export class VideoCallIncomingModalService {
  private readonly overlays = inject(OverlayService);
  private readonly sounds = inject(SoundService);
  private readonly translate = inject(TranslateService);

  /** Oldest first. */
  private ringing: RingingCall[] = [];
  private lastAnswered?: VideoCallInvite;
  /** The browser's other tabs, where the same calls ring. */
  private readonly tabs = new BroadcastChannel('answered-calls');

  constructor() {
    this.tabs.onmessage = ({ data: endpoint }) => {
      const answered = this.ringing.find(({ call }) => call.decline_call_endpoint === endpoint);
      if (!answered) return;
      this.lastAnswered = answered.call;
      this.end(answered);
    };
  }

  /** Gives the answer, or nothing where the call ended without one. Unsubscribing ends it. */
  showIncomingVideoCallDialog(call: VideoCallInvite): Observable<IncomingCallChoice | undefined> {
    return defer(() => {
      const ringing = { call, dialog: this.createDialog(call) };
      this.setRinging([...this.ringing, ringing]);
      return defer(() => this.ask(ringing)).pipe(finalize(() => this.end(ringing)));
    });
  }

  /**
   * A message about a declined call tells no more than a first name. Where nobody of that name is calling it means
   * the newest call, unless it may be about one that was made from here.
   */
  dismissIncomingVideoCallDialog(firstName: string, mayBeOutgoing: boolean): void {
    const newestFirst = [...this.ringing].reverse();
    const named = newestFirst.find(({ call }) => call.first_name === firstName);
    // The echo of one's own answer ends no other call.
    const isEcho = this.lastAnswered?.first_name === firstName;
    const declined = named ?? (isEcho || mayBeOutgoing ? undefined : newestFirst.at(0));
    if (declined) this.end(declined);
  }

  private createDialog(incomingCall: VideoCallInvite): Promise<HTMLIonModalElement> {
    const header = this.translate.instant('VIDEO_CALL_INCOMING_DIALOG_HEADER');
    return this.overlays.createModal({
      component: IncomingVideoCallModalComponent,
      componentProps: { incomingCall },
      cssClass: 'incoming-video-call-modal',
      htmlAttributes: { 'aria-label': `${header} ${getFullName(incomingCall)}` },
      backdropDismiss: false,
      staysOpen: true,
    });
  }

  // The focus goes to the dialog and to none of its buttons: who is typing just then answers nothing by it.
  private async ask({ call, dialog }: RingingCall): Promise<IncomingCallChoice | undefined> {
    const modal = await dialog;
    void modal.present();
    const { data: choice } = await modal.onWillDismiss<IncomingCallChoice>();
    if (choice) {
      this.lastAnswered = call;
      this.tabs.postMessage(call.decline_call_endpoint);
    }
    return choice;
  }

  private end(ended: RingingCall): void {
    this.setRinging(this.ringing.filter((ringing) => ringing !== ended));
    void ended.dialog.then((modal) => modal.dismiss());
  }

  private setRinging(calls: RingingCall[]): void {
    const rang = this.ringing.length > 0;
    const rings = calls.length > 0;
    this.ringing = calls;
    if (rings === rang) return;
    this.sounds
      .get(SoundName.incomingCall, VOLUME)
      .then((sound) => (rings ? sound.loop(true).play() : sound.stop()))
      // The call shows without its sound too.
      .catch(() => undefined);
  }
}
