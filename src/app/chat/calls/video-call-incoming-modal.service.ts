import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, EMPTY, finalize, Observable } from 'rxjs';
import { OverlayService } from '@ui/frame/overlay.service';
import { SoundName } from '@ui/frame/sound-name';
import { SoundService } from '@ui/media/sound.service';
import { getFullName } from '@ui/person/person-name/name-parts';
import { IncomingVideoCallModalComponent } from './incoming-video-call-modal/incoming-video-call-modal.component';
import { IncomingCallAnswer, IncomingCallChoice, VideoCallInvite } from './video-call.models';

const VOLUME = 0.2;

interface RingingCall {
  /** The caller's latest. */
  call: VideoCallInvite;
  dialog: Promise<HTMLIonModalElement>;
}

/** A call's record tells no more of who makes it. */
const isSameCaller = (a: VideoCallInvite, b: VideoCallInvite): boolean => getFullName(a) === getFullName(b);

/** The calls that ring: a dialog for each caller, and one sound until the last is answered. */
@Injectable({ providedIn: 'root' })
export class VideoCallIncomingModalService {
  private readonly overlays = inject(OverlayService);
  private readonly sounds = inject(SoundService);
  private readonly translate = inject(TranslateService);

  /** Oldest first. */
  private ringing: RingingCall[] = [];
  private readonly silenced = new Set<VideoCallInvite>();
  /** The first names of who was answered here, with whether the message about a declined call is still to come. */
  private readonly answered = new Map<string, boolean>();
  /** The browser's other tabs, where the same calls ring. */
  private readonly tabs = new BroadcastChannel('answered-calls');

  constructor() {
    this.tabs.onmessage = ({ data }: MessageEvent<IncomingCallAnswer>) => {
      const answered = this.find(data.incomingCall);
      if (!answered) return;
      this.remember(data);
      this.end(answered);
    };
  }

  /**
   * Gives the answer, or nothing where the call ended without one. Unsubscribing ends it. Who rings already only
   * gets the answer to the new call in place of the former one.
   */
  showIncomingVideoCallDialog(call: VideoCallInvite): Observable<IncomingCallAnswer | undefined> {
    return defer(() => {
      const former = this.find(call);
      if (former) former.call = call;
      if (former || [...this.silenced].some((caller) => isSameCaller(caller, call))) return EMPTY;
      const ringing = { call, dialog: this.createDialog(call) };
      this.setRinging([...this.ringing, ringing]);
      return defer(() => this.ask(ringing)).pipe(finalize(() => this.end(ringing)));
    });
  }

  /** Who is just being blocked doesn't ring: the dialog would cover the question. */
  silence<T>(caller: VideoCallInvite, blocking$: Observable<T>): Observable<T> {
    return defer(() => {
      const silenced = { ...caller };
      this.silenced.add(silenced);
      return blocking$.pipe(finalize(() => this.silenced.delete(silenced)));
    });
  }

  /**
   * A message about a declined call tells no more than a first name. Where nobody of that name is calling it means
   * the newest call, unless it may be about one that was made from here.
   */
  dismissIncomingVideoCallDialog(firstName: string, byMyself: boolean, mayBeOutgoing: boolean): void {
    // What was declined here is over, and the same person may be ringing again.
    if (byMyself && this.answered.get(firstName)) return void this.answered.set(firstName, false);
    const named = this.ringing.filter(({ call }) => call.first_name === firstName).at(-1);
    const isAnswered = this.answered.has(firstName);
    const declined = named ?? (isAnswered || mayBeOutgoing ? undefined : this.ringing.at(-1));
    if (declined) this.end(declined);
  }

  private find(caller: VideoCallInvite): RingingCall | undefined {
    return this.ringing.find(({ call }) => isSameCaller(call, caller));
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
  private async ask(ringing: RingingCall): Promise<IncomingCallAnswer | undefined> {
    const modal = await ringing.dialog;
    void modal.present();
    const { data: choice } = await modal.onWillDismiss<IncomingCallChoice>();
    if (!choice) return undefined;
    const answer = { choice, incomingCall: ringing.call };
    this.remember(answer);
    this.tabs.postMessage(answer);
    return answer;
  }

  private remember({ choice, incomingCall }: IncomingCallAnswer): void {
    this.answered.set(incomingCall.first_name, choice === 'decline');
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
