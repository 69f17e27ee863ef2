import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { TranslateService } from '@ngx-translate/core';
import {
  EMPTY,
  exhaustMap,
  filter,
  groupBy,
  ignoreElements,
  mergeMap,
  Observable,
  takeUntil,
  tap,
} from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleDetailActions } from '@people/store/people-detail.actions';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { limitProfileText } from '@ui/pipes/attendee-text.pipe';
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
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);
  private readonly writes = inject(RunningWritesService);

  readonly openVideoChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.openVideoChat),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([{ person }, me]) => {
        if (me && person.accepts_video_calls) {
          return this.writes
            .once(
              `call-${person.id}`,
              this.request(
                (appName) => this.peopleApi.inviteToCall(appName, person.id),
                (incomingCall) => VideoCallsApiActions.inviteToCallSuccess({ incomingCall }),
                VideoCallsApiActions.inviteToCallFailure,
              ),
            )
            .pipe(takeUntil(this.callsSomebodyBut(person.id)));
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
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        filter(([{ cancelled_by }, me]) => !!me && me.id !== cancelled_by),
        // Who calls and hangs up again and again is told of once.
        groupBy(([{ first_name }]) => first_name),
        mergeMap((declined$) =>
          declined$.pipe(exhaustMap(() => this.showCallerUnavailableDialog(declined$.key))),
        ),
      ),
    { dispatch: false },
  );

  /** The empty window is that call's from then on. */
  private callsSomebodyBut(personId: number): Observable<unknown> {
    return this.actions$.pipe(
      ofType(PeopleDetailActions.openVideoChat),
      filter(({ person }) => person.id !== personId),
    );
  }

  private showCallerUnavailableDialog(firstName = ''): Observable<never> {
    return this.dialogs
      .showNotice({
        title: 'VIDEO_CALL_UNAVAILABLE_DIALOG_HEADER',
        message: `${limitProfileText(firstName)} ${this.translate.instant('VIDEO_CALL_UNAVAILABLE_DIALOG_MESSAGE')}`,
        confirmText: 'VIDEO_CALL_UNAVAILABLE_DIALOG_CLOSE',
      })
      .pipe(ignoreElements());
  }
}
