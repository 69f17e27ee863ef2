import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, exhaustMap, filter, ignoreElements, mergeMap, Observable, tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectAppRequest } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleDetailActions } from '@people/store/people-detail.actions';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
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
  private readonly dialogs = inject(DialogService);
  private readonly incoming = inject(VideoCallIncomingModalService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);

  readonly openVideoChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.openVideoChat),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      exhaustMap(([{ person }, me]) => {
        if (me && person.accepts_video_calls) {
          return this.request(
            (appName) => this.peopleApi.inviteToCall(appName, person.id),
            (incomingCall) => VideoCallsApiActions.inviteToCallSuccess({ incomingCall }),
            VideoCallsApiActions.inviteToCallFailure,
          );
        }
        this.calls.closeWindow();
        if (!person.accepts_video_calls) return this.showCallerUnavailableDialog(person.first_name);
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

  readonly tellOfDeclinedCall$ = createEffect(
    () =>
      this.realtime.getNotices<DeclinedCall>(VideoCallRealtimeEvent.VideoCallDeclined).pipe(
        tap(() => this.incoming.dismissIncomingVideoCallDialog()),
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        filter(([{ cancelled_by }, me]) => !!me && me.id !== cancelled_by),
        mergeMap(([{ first_name }]) => this.showCallerUnavailableDialog(first_name)),
      ),
    { dispatch: false },
  );

  private showCallerUnavailableDialog(firstName = ''): Observable<never> {
    return this.dialogs
      .showNotice({
        title: 'VIDEO_CALL_UNAVAILABLE_DIALOG_HEADER',
        message: `${firstName} ${this.translate.instant('VIDEO_CALL_UNAVAILABLE_DIALOG_MESSAGE')}`,
        confirmText: 'VIDEO_CALL_UNAVAILABLE_DIALOG_CLOSE',
      })
      .pipe(ignoreElements());
  }
}
