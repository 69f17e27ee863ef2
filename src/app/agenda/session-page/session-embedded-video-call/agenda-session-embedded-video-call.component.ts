/*
 * Waits for the session's start, then asks the store to join the call and frames the address that
 * comes back. Until then, and when the session is already over, a notice takes the place of the
 * call. The template checks notice, address and failure in that order and falls back to a spinner,
 * so the notice has to be cleared before anything else can show. Once there is an address, a
 * confirmation for leaving the page is registered.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap, take } from 'rxjs';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { FullSession } from '../../agenda.models';
import { AgendaSessionActions } from '../../store/agenda-session.actions';
import { AgendaSessionFacadeService } from '../../store/agenda-session-facade.service';
import { whenItIs } from '../../when-it-is';

/** The session's video call, joined as soon as the session begins. */
@Component({
  selector: 'ov-agenda-session-embedded-video-call',
  imports: [LoadFailureComponent, LoadingSpinnerComponent, SafeUrlPipe, TranslatePipe],
  template: `
    @if (notice(); as notice) {
      <p>{{ notice | translate }}</p>
    } @else if (address(); as address) {
      <iframe
        allow="microphone;camera;display-capture;fullscreen"
        [title]="session().title"
        [src]="address | safeUrl"
      ></iframe>
    } @else if (hasFailed()) {
      <ov-load-failure message="VIDEO_CALL_FAILED" (retry)="join()" />
    } @else {
      <ov-loading-spinner />
    }
  `,
  styleUrl: './agenda-session-embedded-video-call.component.scss',
})
export class AgendaSessionEmbeddedVideoCallComponent {
  private readonly facade = inject(AgendaSessionFacadeService);

  readonly session = input.required<FullSession>();

  /** Instead of a call that hasn't begun or is over. */
  protected readonly notice = signal<string | undefined>('AGENDA_SESSION_EMBEDDED_VIDEO_CALL_NOT_STARTED');

  /**
   * Both come from the store as the answer to join; while neither is set, the spinner shows.
   */
  protected readonly address = toSignal(this.facade.getSessionEmbeddedVideoCallUrl());
  protected readonly hasFailed = toSignal(this.facade.hasSessionEmbeddedVideoCallFailed());

  constructor() {
    // The start is reduced to a number first, so that a new session record with the same start
    // doesn't begin the wait again. If the start moves from 10:00 to 10:30, switchMap drops the
    // old wait for the new one. After the first join take(1) ends it all, so a later change can't
    // join a second time.
    toObservable(computed(() => Date.parse(this.session().start)))
      .pipe(switchMap(whenItIs), take(1), takeUntilDestroyed())
      .subscribe(() => this.joinUnlessOver());
    // Runs again for each new address. Dispatching is untracked, so that signals read along the
    // way don't become reasons to run the effect again.
    effect(() => {
      if (this.address()) untracked(() => this.askBeforeLeaving());
    });
  }

  private joinUnlessOver(): void {
    // A session that ends exactly now is over. This is looked at only once, when the wait ends: a
    // call that is already joined isn't cut off here at its end.
    const isOver = Date.parse(this.session().end) <= Date.now();
    this.notice.set(isOver ? 'AGENDA_SESSION_EMBEDDED_VIDEO_CALL_ENDED' : undefined);
    if (!isOver) this.join();
  }

  /**
   * Also called from the template, to try again after a failure.
   */
  protected join(): void {
    this.facade.dispatch(AgendaSessionActions.joinEmbeddedMeeting());
  }

  private askBeforeLeaving(): void {
    this.facade.dispatch(
      AgendaSessionActions.addConfirmDialog({
        config: {
          title: 'AGENDA_SESSION_EMBEDDED_VIDEO_CALL_CONFIRM_TITLE',
          message: 'AGENDA_SESSION_EMBEDDED_VIDEO_CALL_CONFIRM_MESSAGE',
        },
      }),
    );
  }
}
