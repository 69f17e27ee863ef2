/*
 * Embeds the meeting's page in a frame and talks to it through window messages. After each load it
 * sends the config repeatedly until the page confirms it, which also removes the spinner. If the
 * page asks for a new signature, the component requests one from the store and sends the first
 * config that carries another token. Messages both ways are bound to the origin of the embedded
 * address.
 */
import { Component, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, interval, Subject, switchMap, take, takeUntil } from 'rxjs';
import { EnvironmentService } from '@core/services/environment.service';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { AgendaSessionActions, AgendaSessionZoomActions } from '../../store/agenda-session.actions';
import { AgendaSessionFacadeService } from '../../store/agenda-session-facade.service';
import { ZoomConfig, ZoomResponseAction } from './session-zoom.models';

const SEND_EVERY_MS = 1000;
/**
 * The interval first fires after one second, so the attempts fall 1, 2, 3 and 4 seconds after
 * loading.
 */
const SEND_TIMES = 4;

/** The session's Zoom meeting, which a page of its own runs. It is told what to join once it is loaded. */
@Component({
  selector: 'ov-session-zoom',
  imports: [LoadingSpinnerComponent, SafeUrlPipe],
  template: `
    <iframe
      #frame
      allow="microphone;camera;display-capture"
      allowfullscreen
      title="Zoom"
      [class.connected]="isConnected()"
      [src]="address | safeUrl"
      (load)="loaded$.next()"
    ></iframe>
    @if (!isConnected()) {
      <ov-loading-spinner />
    }
  `,
  styleUrl: './session-zoom.component.scss',
  host: { '(window:message)': 'receive($event)' },
})
export class SessionZoomComponent {
  private readonly facade = inject(AgendaSessionFacadeService);

  readonly config = input.required<ZoomConfig>();

  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly address = inject(EnvironmentService).ZOOM_EMBED_URL!;
  protected readonly isConnected = signal(false);
  protected readonly loaded$ = new Subject<void>();

  /**
   * The base lets a relative address work too; an absolute one ignores it.
   */
  private readonly origin = new URL(this.address, document.baseURI).origin;
  private readonly received$ = new Subject<void>();
  /**
   * Replays the current config to each new subscriber, which is why the refresh below has to
   * filter out the old token.
   */
  private readonly config$ = toObservable(this.config);
  private readonly refreshed$ = new Subject<string>();

  constructor() {
    this.facade.dispatch(
      AgendaSessionActions.addConfirmDialog({
        config: {
          title: 'ZOOM_CONFIRM_LEAVE_SESSION_TITLE',
          message: 'ZOOM_CONFIRM_LEAVE_SESSION_MESSAGE',
        },
      }),
    );
    // `takeUntil` sits inside `switchMap`, so a confirmation ends only the current round. Outside,
    // it would end the whole stream, and a page that loads again would be told nothing.
    this.loaded$
      .pipe(
        switchMap(() => interval(SEND_EVERY_MS).pipe(take(SEND_TIMES), takeUntil(this.received$))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.send(this.config()));
    this.refreshed$
      .pipe(
        switchMap((oldToken) =>
          this.config$.pipe(
            filter(({ ov_token }) => ov_token !== oldToken),
            take(1),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((config) => this.send(config));
  }

  /**
   * The window also receives messages from other senders, and those are dropped by origin. Data
   * that is null or has no `zoomResponseAction` matches no case and is ignored.
   */
  protected receive({ data, origin }: MessageEvent): void {
    if (origin !== this.origin) return;
    switch ((data as { zoomResponseAction?: unknown } | null)?.zoomResponseAction) {
      case ZoomResponseAction.Received:
        this.received$.next();
        this.isConnected.set(true);
        break;
      case ZoomResponseAction.RefreshSignature:
        // Notes the token in use before asking for a new one, so that the wait for another is in
        // place when the request goes out.
        this.refreshed$.next(this.config().ov_token);
        this.facade.dispatch(AgendaSessionZoomActions.getSignature());
        break;
    }
  }

  private send(config: ZoomConfig): void {
    // Sends nothing while the frame is not there. The browser delivers the message only if the
    // frame's page has this origin.
    this.frame()?.nativeElement.contentWindow?.postMessage(config, this.origin);
  }
}
