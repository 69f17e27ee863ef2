/*
 * Carries a call from the press to its window. The press opens an empty window first; an
 * invitation is then requested, and its outcome either points that window at the call or closes it
 * again. Accepted incoming calls join at the same point, so both directions share the last step. A
 * realtime notice of a declined call ends the ringing and may tell the other side.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { EMPTY, exhaustMap, filter, ignoreElements, mergeMap, tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleDetailActions } from '@people/store/people-detail.actions';
import { VideoCallIncomingModalService } from '../video-call-incoming-modal.service';
import { DeclinedCall, VideoCallRealtimeEvent } from '../video-call.models';
import { VideoCallService } from '../video-call.service';
import { VideoCallsApiActions } from './video-call.actions';

/** Calls somebody, and brings a call of either direction into the window that the press has opened. */
@Injectable()
export class VideoCallEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly calls = inject(VideoCallService);
  private readonly incoming = inject(VideoCallIncomingModalService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * With exhaustMap, further presses are ignored while an invitation, or the notice shown in its
   * place, is still running.
   */
  readonly openVideoChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.openVideoChat),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      exhaustMap(([{ person }, me]) => {
        // An invitation needs both a signed-in caller and a person who takes calls. The two cases
        // are separated below.
        if (me && person.accepts_video_calls) {
          return this.writes.once(
            'video-call',
            this.request(
              (appName) => this.peopleApi.inviteToCall(appName, person.id),
              (incomingCall) => VideoCallsApiActions.inviteToCallSuccess({ incomingCall }),
              VideoCallsApiActions.inviteToCallFailure,
            ),
          );
        }
        // No call will come, so the window must not stay behind empty. Availability is checked
        // before the login: somebody signed out who calls an unavailable person gets the notice
        // and is not asked to log in for nothing. The dialog's result is dropped by ignoreElements
        // because this effect dispatches whatever it emits, and a result is no action.
        this.calls.closeWindow();
        if (!person.accepts_video_calls)
          return this.calls.showCallerUnavailableDialog(person).pipe(ignoreElements());
        this.loginPrompt.showPrompt('PEOPLE_LOGIN_TO_VIDEO_CHAT');
        return EMPTY;
      }),
    ),
  );

  readonly showCall$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsApiActions.inviteToCallSuccess, VideoCallsApiActions.acceptCallSuccess),
        tap(({ incomingCall }) => this.calls.setUrl(incomingCall.video_call_link)),
      ),
    { dispatch: false },
  );

  /**
   * The window is closed for either direction, since after a failure no address will reach it.
   */
  readonly giveUpCall$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsApiActions.inviteToCallFailure, VideoCallsApiActions.acceptCallFailure),
        tap(({ error }) => {
          this.calls.closeWindow();
          this.toasts.failure(error, 'VIDEO_CALL_FAILED');
        }),
      ),
    { dispatch: false },
  );

  /**
   * The dialog is dismissed before the filter, so it goes away whoever ended the call. The notice
   * is for the other side: with cancelled_by 7, person 7 sees none and person 12 does. Somebody
   * signed out sees none either.
   */
  readonly tellOfDeclinedCall$ = createEffect(
    () =>
      this.realtime.getNotices<DeclinedCall>(VideoCallRealtimeEvent.VideoCallDeclined).pipe(
        tap(() => this.incoming.dismissIncomingVideoCallDialog()),
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        filter(([{ cancelled_by }, me]) => !!me && me.id !== cancelled_by),
        mergeMap(([person]) => this.calls.showCallerUnavailableDialog(person)),
      ),
    { dispatch: false },
  );
}
