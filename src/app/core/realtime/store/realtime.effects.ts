/*
 * Two chains run side by side here. In the first, an opened app or a completed login opens the
 * messaging connection, and its success action leads to the private channel and the module's
 * channel. In the second, access to the app signs the device in to the presence database, and that
 * success action starts a heartbeat that lasts until the sign-out action. A refreshed login token
 * is handed to both. The effects hold no state of their own: they work through the connection and
 * presence services and pass control on by actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { ROUTER_NAVIGATED } from '@ngrx/router-store';
import { Action } from '@ngrx/store';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  repeat,
  startWith,
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions, AuthInterceptorActions } from '@core/login/store/authentication.actions';
import { isRefusal } from '@core/rest/request-failure';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PresenceService } from '../presence.service';
import { RealtimeConnectionService } from '../realtime-connection.service';
import { RealtimeApiActions } from './realtime.actions';

const LONGEST_PAUSE = 60_000;

/** Keeps the realtime connection, its channels and the user's presence in step with the open app and the login. */
@Injectable()
export class RealtimeEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly device = inject(DeviceService);
  private readonly environment = inject(EnvironmentService);
  private readonly connection = inject(RealtimeConnectionService);
  private readonly presence = inject(PresenceService);
  private readonly storage = inject(StorageService);

  private readonly appOpened$ = this.appCore.getAppInitialising().pipe(filter((isOpening) => !isOpening));

  /**
   * A completed login connects anew, so that the token is that of the user. Nothing is heard of the former app
   * while another one is being opened, or can't be.
   */
  readonly initialise$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.completed),
      startWith(undefined),
      switchMap(() => this.appCore.getAppInitialising()),
      concatLatestFrom(() => this.appCore.getAppName()),
      switchMap(([isOpening, appName]) => (appName && !isOpening ? this.connect(appName) : EMPTY)),
    ),
  );

  /** Any request that needs the login renews it. */
  readonly renewLogin$ = createEffect(() =>
    this.connection.privateChannelRefused$.pipe(
      concatLatestFrom(() => this.appCore.getAppName()),
      mergeMap(([, appName]) =>
        appName ? [AuthenticationActions.refreshAuthenticatedPerson({ appName })] : [],
      ),
    ),
  );

  /**
   * Last step of the way that `renewLogin$` begins: with the new login the connection gets a new
   * token. Channels that had failed are attached again when the connection next reports that it is
   * connected.
   */
  readonly authorise$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthInterceptorActions.refreshTokenSuccess),
        tap(() => this.connection.authorise()),
      ),
    { dispatch: false },
  );

  /**
   * Closing a connection drops its channels, so the private one has to be attached after each new
   * success. It can't be done earlier, because the connection service turns channels down while it
   * has no client. Without a channel name no action follows.
   */
  readonly connectToPrivateChannel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RealtimeApiActions.initialiseAblySuccess),
      // A login that still lacks its code or its person opens nothing, and connects anew once it is completed.
      concatLatestFrom(() => [
        this.authentication.hasAppAccessAndAuthenticated(),
        this.authentication.getUserAuthInfo(),
      ]),
      map(([, hasAccess, info]) => (hasAccess ? info?.auth.ably_channel : undefined)),
      filter((channel) => !!channel),
      map((channel) => {
        // The connection remembers this name: by it a failed channel is reported as refused, and
        // leaving the channel later needs no name.
        this.connection.connectToPrivateChannel(channel!);
        return RealtimeApiActions.connectedToPrivateChannel();
      }),
    ),
  );

  /**
   * Only the private channel is left; the connection stays open with its public channel and that
   * of the module. The action goes out even if no private channel was attached.
   */
  readonly disconnectFromPrivateChannel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.logout, AuthenticationActions.abandonLogin, AppCoreActions.personChanged),
      map(() => {
        this.connection.disconnectFromPrivateChannel();
        return RealtimeApiActions.disconnectedFromPrivateChannel();
      }),
    ),
  );

  /**
   * A navigation, a new connection and a line that is back often come close together, so the 100
   * ms pause makes one step of them, and app and module are read only after it. While the line is
   * down nothing is changed; `connected$` triggers the step again later, so that a module opened
   * in the meantime still gets its channel.
   */
  readonly followModule$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(ofType(ROUTER_NAVIGATED, RealtimeApiActions.initialiseAblySuccess)),
        this.connection.connected$,
      ).pipe(
        debounceTime(100),
        concatLatestFrom(() => [
          this.connection.connected$,
          this.appCore.getAppName(),
          this.routing.getCurrentModuleId(),
        ]),
        filter(([, connected]) => connected),
        tap(([, , appName, moduleId]) => {
          // For app "demo" and module 7 the name is "demo:module:7". If that channel is already
          // the current one, the call changes nothing.
          if (moduleId) this.connection.connectToModuleChannel(`${appName}:module:${moduleId}`);
          else this.connection.disconnectFromModuleChannel();
        }),
      ),
    { dispatch: false },
  );

  /**
   * Each change of access drops the work begun for the previous state, such as a sign-in that is
   * still under way.
   */
  readonly followPresence$ = createEffect(() =>
    this.appOpened$.pipe(
      switchMap(() => this.authentication.hasAppAccessAndAuthenticated()),
      concatLatestFrom(() => this.authentication.getUserAuthInfo()),
      switchMap(([hasAccess, info]): Observable<Action> => {
        // The heartbeat stops only on this action, so it is sent even when signing out fails.
        if (!hasAccess) {
          return this.presence.signOut().pipe(
            map(() => RealtimeApiActions.firebaseSignOut()),
            catchError(() => of(RealtimeApiActions.firebaseSignOut())),
          );
        }
        const token = info?.auth.firebase_token;
        // With no token there is no success action, and so no heartbeat. The same holds without a
        // Firebase key in the environment, where the sign-in completes without a value.
        if (!token) return EMPTY;
        return this.presence.signInWithToken(token).pipe(
          map(() => RealtimeApiActions.initialiseFirebaseSuccess()),
          catchError((error: unknown) => of(RealtimeApiActions.initialiseFirebaseFailure({ error }))),
        );
      }),
    ),
  );

  /**
   * Reports with actions of its own: `initialiseFirebaseSuccess` would make `heartbeat$` start its
   * timer afresh. Errors are caught inside the `switchMap`, so that a failed sign-in doesn't end
   * the effect and the next token is still used.
   */
  readonly refreshPresenceToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthInterceptorActions.refreshTokenSuccess),
      switchMap(({ basicAuth }) =>
        basicAuth.firebase_token
          ? this.presence.signInWithToken(basicAuth.firebase_token).pipe(
              map(() => RealtimeApiActions.refreshFirebaseSuccess()),
              catchError((error: unknown) => of(RealtimeApiActions.refreshFirebaseFailure({ error }))),
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * The first stamp is written at once, the others at the refresh interval. The person is read at
   * every beat, so a change of `appear_offline` counts from the next one without a restart.
   * `takeUntil` stands inside the `switchMap`: a sign-out ends only the timer, and the next
   * sign-in can start another.
   */
  readonly heartbeat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RealtimeApiActions.initialiseFirebaseSuccess),
      switchMap(() =>
        timer(0, this.environment.firebase.refreshInterval).pipe(
          concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
          filter(([, person]) => !!person && !person.appear_offline),
          switchMap(() =>
            this.presence.updatePresence(this.deviceId).pipe(
              map(() => RealtimeApiActions.presenceUpdate()),
              // The next beat tries again.
              catchError(() => EMPTY),
            ),
          ),
          takeUntil(this.actions$.pipe(ofType(RealtimeApiActions.firebaseSignOut))),
        ),
      ),
    ),
  );

  /**
   * Serves both as the client id of the connection and as the key of this device's presence stamp.
   */
  private get deviceId(): string {
    return this.storage.getFromStorage<string>(this.device.deviceIdKey) ?? '';
  }

  /** Tries again after a failure, with pauses that grow up to a minute. A refusal holds until the next login or app. */
  private connect(appName: string): Observable<Action> {
    // A caught failure becomes an action and completes the stream, which is what `repeat` waits
    // for. The pauses are 1, 2, 4, 8, 16 and 32 seconds; the seventh would be 64 and is cut to 60.
    // A refusal still gets its action out before `takeWhile` ends the attempts. Unsubscribing
    // closes the connection, so the `switchMap` in `initialise$` ends the old one before the next
    // is opened.
    return this.connection.initialise(appName, this.deviceId).pipe(
      map(() => {
        // Runs once for each opened connection, not after a short loss, during which the channels
        // are kept.
        this.connection.connectToPublicChannel(appName);
        return RealtimeApiActions.initialiseAblySuccess();
      }),
      catchError((error: unknown) => of(RealtimeApiActions.initialiseAblyFailure({ error }))),
      repeat({ delay: (failures) => timer(Math.min(1000 * 2 ** (failures - 1), LONGEST_PAUSE)) }),
      takeWhile((outcome) => !('error' in outcome && isRefusal(outcome.error)), true),
    );
  }
}
