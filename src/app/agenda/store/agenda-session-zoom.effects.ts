/*
 * Leads from a loaded session to a configuration for the Zoom client in a chain of actions. A
 * session with a webinar or meeting first has it fetched, its storing then triggers the request
 * for a signature, and the signature is joined with the person and the meeting into the
 * configuration. Each step reads what the one before has left in the store, so the reducer has to
 * store the meeting before the signature is asked for. A failure ends the chain until it is tried
 * again, which starts from the first step.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { EnvironmentService } from '@core/services/environment.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { AgendaApiService } from '../agenda-api.service';
import { ZoomSignature } from '../agenda.models';
import { ZoomConfig } from '../session-page/session-zoom/session-zoom.models';
import { AgendaSessionFacadeService } from './agenda-session-facade.service';
import { AgendaApiActions, AgendaSessionZoomActions } from './agenda-session.actions';
import { sessionVisitEnds } from './session-visit-ends';

/**
 * Sent with each signature request, so whoever joins from here does so as a participant and not as
 * a host.
 */
const ATTENDEE_ROLE = 0;

/** Gathers what somebody needs to join the session's Zoom meeting: the meeting, then a signature for it. */
@Injectable()
export class AgendaSessionZoomEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(AgendaApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly environment = inject(EnvironmentService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly request = injectAppRequest();

  /**
   * Stops requests under way, so that an answer for one session can't end up in the state of the
   * next.
   */
  private readonly endOfVisit$ = this.actions$.pipe(sessionVisitEnds);

  /** Only people who have logged in can join, and only where the deployment has a page for it. */
  readonly start$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess, AgendaSessionZoomActions.tryAgain),
      filter(() => currentValue(this.authentication.isAuthenticated())),
      map(() => currentValue(this.facade.getSessionSession())),
      map((session) => ({ webinarId: session?.zoom_webinar, meetingId: session?.zoom_meeting })),
      filter(({ webinarId, meetingId }) => !!(webinarId || meetingId)),
      map(({ webinarId, meetingId }) => {
        // Comes after the check for a meeting, so sessions without Zoom don't report a failure
        // about a setting that they don't need.
        if (!this.environment.ZOOM_EMBED_URL) {
          const error = new Error('ZOOM_EMBED_URL is not set.');
          return AgendaSessionZoomActions.getZoomConfigFailure({ error });
        }
        // A webinar wins when a session has both. With no webinar and meeting 77, getMeeting goes
        // out with 77; the filter above has made sure that at least one id is there.
        return webinarId
          ? AgendaSessionZoomActions.getWebinar({ id: webinarId })
          : AgendaSessionZoomActions.getMeeting({ id: meetingId! });
      }),
    ),
  );

  /**
   * Its success leads on to getSignature$, and its failure sets hasFailed in the Zoom state. A
   * repeated getWebinar, as after tryAgain, replaces the request before it.
   */
  readonly getWebinar$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionZoomActions.getWebinar),
      switchMap(({ id }) =>
        this.request(
          (appName) => this.api.getZoomWebinar(appName, id),
          (webinar) => AgendaSessionZoomActions.getWebinarSuccess({ webinar }),
          AgendaSessionZoomActions.getWebinarFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * The counterpart for meetings. For one session start$ sends either this or getWebinar, and both
   * paths meet again at the signature.
   */
  readonly getMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionZoomActions.getMeeting),
      switchMap(({ id }) =>
        this.request(
          (appName) => this.api.getZoomMeeting(appName, id),
          (meeting) => AgendaSessionZoomActions.getMeetingSuccess({ meeting }),
          AgendaSessionZoomActions.getMeetingFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * Three actions lead here and getSignature has no payload, so the id comes from the store. By
   * then the reducer has stored the meeting or webinar that came with the success. Without an id
   * nothing is requested.
   */
  readonly getSignature$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AgendaSessionZoomActions.getWebinarSuccess,
        AgendaSessionZoomActions.getMeetingSuccess,
        AgendaSessionZoomActions.getSignature,
      ),
      map(() => currentValue(this.facade.getZoomEntityId())),
      filter((id) => id !== undefined),
      switchMap((id) =>
        this.request(
          (appName) => this.api.getSignature(appName, id, ATTENDEE_ROLE),
          (signature_response) => AgendaSessionZoomActions.getSignatureSuccess({ signature_response }),
          AgendaSessionZoomActions.getSignatureFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * Makes no request of its own. When createConfig finds something missing, the outcome is a
   * failure action, so the page isn't left waiting for a configuration.
   */
  readonly getConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionZoomActions.getSignatureSuccess),
      map(({ signature_response }) => this.createConfig(signature_response)),
      map((config) =>
        config
          ? AgendaSessionZoomActions.getZoomConfigSuccess({ config })
          : AgendaSessionZoomActions.getZoomConfigFailure({ error: new Error('Nobody is signed in.') }),
      ),
    ),
  );

  /**
   * Joins the signature with the signed-in person and the stored meeting or webinar, under the
   * names that ZoomConfig uses. Gives undefined if the person or the meeting is missing.
   */
  private createConfig({ signature, ov_jwt_token }: ZoomSignature): ZoomConfig | undefined {
    // Read anew, although start$ has checked the login: two requests lie between, and the person
    // may have signed out meanwhile.
    const person = currentValue(this.authentication.getAuthenticatedPerson());
    const entity = currentValue(this.facade.getZoomEntity());
    if (!person || !entity) return undefined;
    const { first_name, last_name, email } = person;
    // The name is added only when both parts are there. With a first name but no last name the
    // spread adds nothing, so userName is absent instead of reading "Ada undefined".
    return {
      ...(first_name && last_name && { userName: `${first_name} ${last_name}` }),
      userEmail: email,
      meetingNumber: entity.id,
      passWord: entity.passcode,
      signature,
      integrationKey: entity.sdkkey,
      apiKey: entity.apikey,
      ov_token: ov_jwt_token,
      appName: currentValue(this.appCore.getAppName()) ?? '',
    };
  }
}
