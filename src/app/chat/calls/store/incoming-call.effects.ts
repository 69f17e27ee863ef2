/*
 * Turns realtime invitations into ringing dialogs and the answers given there into requests. A
 * dialog's choice arrives as an action, the matching effect posts to an endpoint named in the
 * invitation, and the outcome goes back to the store as a success or failure action. Blocking
 * takes two steps, since a confirmation lies between the press and the request. Taking back one's
 * own call starts without an invitation in the action, so that one comes from the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, map, mergeMap, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectAppRequest } from '@core/store/app-request';
import { VideoCallApiService } from '../video-call-api.service';
import { VideoCallIncomingModalService } from '../video-call-incoming-modal.service';
import { VideoCallInvite, VideoCallRealtimeEvent } from '../video-call.models';
import { VideoCallService } from '../video-call.service';
import { VideoCallFacadeService } from './video-call-facade.service';
import { VideoCallActions, VideoCallsApiActions } from './video-call.actions';

/** Lets calls ring, and tells the server how they were answered. */
@Injectable()
export class IncomingCallEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(VideoCallApiService);
  private readonly calls = inject(VideoCallService);
  private readonly facade = inject(VideoCallFacadeService);
  private readonly incoming = inject(VideoCallIncomingModalService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);

  /**
   * This emits notices and not actions, hence dispatch: false. The promise of the dialog is not
   * awaited, so a second invitation can ring while the first is still open.
   */
  readonly ring$ = createEffect(
    () =>
      this.realtime
        .getNotices<VideoCallInvite>(VideoCallRealtimeEvent.InviteToVideoCall)
        .pipe(tap((call) => void this.incoming.showIncomingVideoCallDialog(call))),
    { dispatch: false },
  );

  /**
   * The success action carries the whole invitation on, because its video_call_link is what the
   * waiting window is then pointed at.
   */
  readonly acceptCall$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallActions.acceptCall),
      mergeMap(({ incomingCall }) =>
        this.request(
          () => this.api.acceptCall(incomingCall.accept_call_endpoint),
          () => VideoCallsApiActions.acceptCallSuccess({ incomingCall }),
          VideoCallsApiActions.acceptCallFailure,
        ),
      ),
    ),
  );

  readonly declineCall$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallActions.declineCall),
      mergeMap(({ incomingCall }) =>
        this.request(
          () => this.api.declineCall(incomingCall.decline_call_endpoint),
          () => VideoCallsApiActions.declineCallSuccess(),
          VideoCallsApiActions.declineCallFailure,
        ),
      ),
    ),
  );

  /**
   * The call is read from the store when the action arrives, not when the effect is created. With
   * no call of one's own stored, EMPTY ends the matter without a request. Otherwise the call is
   * withdrawn through the same endpoint that declines one.
   */
  readonly cancelCall$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallActions.cancelCall),
      concatLatestFrom(() => this.facade.getCall()),
      mergeMap(([, call]) =>
        call
          ? this.request(
              () => this.api.declineCall(call.decline_call_endpoint),
              () => VideoCallsApiActions.cancelCallSuccess(),
              VideoCallsApiActions.cancelCallFailure,
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * An emission from the dialog stands for a yes, and just then does the second Block Caller
   * action follow. Without one, no request is made.
   */
  readonly confirmBlock$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallActions.blockCaller),
      mergeMap(({ incomingCall }) =>
        this.calls
          .showBlockCallerDialog(incomingCall)
          .pipe(map(() => VideoCallsApiActions.blockCaller({ incomingCall }))),
      ),
    ),
  );

  /**
   * The block goes to the decline endpoint, as it is a decline with an extra flag in its body. The
   * first name travels on for the toast.
   */
  readonly blockCaller$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallsApiActions.blockCaller),
      mergeMap(({ incomingCall }) =>
        this.request(
          () => this.api.blockCaller(incomingCall.decline_call_endpoint),
          () => VideoCallsApiActions.blockCallerSuccess({ fName: incomingCall.first_name }),
          VideoCallsApiActions.blockCallerFailure,
        ),
      ),
    ),
  );

  readonly tellOfBlock$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsApiActions.blockCallerSuccess, VideoCallsApiActions.blockCallerFailure),
        tap((outcome) => {
          // The two actions are told apart by their payload: a failure has an error, a success has
          // fName.
          if ('error' in outcome) return this.toasts.failure(outcome.error);
          const blocked = this.translate.instant('VIDEO_CALLER_BLOCKED_TOAST_MESSAGE');
          this.toasts.success(`${outcome.fName} ${blocked}`);
        }),
      ),
    { dispatch: false },
  );
}
