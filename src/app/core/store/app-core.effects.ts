/*
 * Takes an event app from its name to a usable screen by answering actions with service calls and
 * further actions. `initialiseApp` starts the settings request, the status bar, the web manifest
 * and the device id side by side; the settings then set up languages and branding. One effect
 * gathers the results into a single success or failure, and success hides the splash screen and
 * starts the listening for later changes. Reducers run before effects, so the facade already shows
 * the state that an action has led to.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  first,
  forkJoin,
  identity,
  map,
  merge,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { BrandingService } from '@core/branding/branding.service';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { PwaSetupService } from '@core/pwa/pwa-setup.service';
import { PwaUpdateService } from '@core/pwa/pwa-update.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { pathSegments } from '@core/routing/path-segments';
import { AppPagePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { SplashScreenService } from '@core/services/splash-screen.service';
import { StatusBarService } from '@core/services/status-bar.service';
import { AppCoreApiService } from './app-core-api.service';
import { AppCoreFacadeService } from './app-core-facade.service';
import { AppCoreActions, AppCoreApiActions } from './app-core.actions';
import { CurrentPersonService } from './current-person.service';
import { currentValue } from './current-value';
import { isEqual, refreshMap } from './stream-operators';

/** Opens event apps. */
@Injectable()
export class AppCoreEffects {
  private readonly actions$ = inject(Actions);
  private readonly facade = inject(AppCoreFacadeService);
  private readonly api = inject(AppCoreApiService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly environment = inject(EnvironmentService);
  private readonly device = inject(DeviceService);
  private readonly i18n = inject(I18nService);
  private readonly branding = inject(BrandingService);
  private readonly statusBar = inject(StatusBarService);
  private readonly splashScreen = inject(SplashScreenService);
  private readonly pwaSetup = inject(PwaSetupService);
  private readonly pwaUpdate = inject(PwaUpdateService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly toasts = inject(ToastService);

  /**
   * Follows the state, not an action: so the reducers let go of the former person's data before any effect's answer
   * reaches them.
   */
  readonly announceNewPerson$ = createEffect(() =>
    this.currentPerson.changed$.pipe(map(() => AppCoreActions.personChanged())),
  );

  /**
   * Authentication, settings, language and status bar may report in any order; `forkJoin` waits
   * for one of each. A settings failure can overtake them, and the outer `first` lets a single
   * outcome through, so no toast follows for a failure after opening. Results from before
   * `initialiseApp` don't count, and another opening drops the former wait.
   */
  readonly initialiseApp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseApp),
      switchMap(() =>
        merge(
          forkJoin([
            this.actions$.pipe(ofType(AuthenticationApiActions.initialiseAuthenticationSuccess), first()),
            this.actions$.pipe(ofType(AppCoreApiActions.loadAppSettingsSuccess), first()),
            this.actions$.pipe(ofType(AppCoreActions.initialiseAppLanguageSuccess), first()),
            this.actions$.pipe(ofType(AppCoreActions.initialiseStatusBarSuccess), first()),
          ]).pipe(map(() => AppCoreActions.initialiseAppSuccess())),
          this.actions$.pipe(
            ofType(AppCoreApiActions.loadAppSettingsFailure),
            // Short, as the page that opens then says the same.
            tap(() => this.toasts.error('ERROR_APP_FAILED', { duration: 1000 })),
            map(({ error }) => AppCoreActions.initialiseAppFailure({ error })),
          ),
        ).pipe(first()),
      ),
    ),
  );

  /**
   * Opening `summit`, `summit`, `fair` fetches twice, as a repeated name is skipped. The answer's
   * content isn't used here: its arrival is the condition for setting the manifest.
   */
  readonly followManifest$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppCoreActions.initialiseApp),
        map(({ appName }) => appName),
        distinctUntilChanged(),
        filter(() => this.environment.PWA_ENABLED),
        switchMap((appName) =>
          this.pwaSetup.fetchRemoteManifest(appName).pipe(
            tap(() => {
              this.pwaSetup.setWebManifest(appName);
              this.pwaUpdate.listenForUpdates();
            }),
            catchError(() => {
              // Otherwise the manifest and the update checks of the app opened before would stay
              // on. Catching inside `switchMap` keeps the effect alive for the next app.
              this.pwaSetup.removeExistingManifest();
              this.pwaUpdate.stopListeningForUpdates();
              return EMPTY;
            }),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Languages are set up before the success is announced, because `initialiseApp$` waits for it.
   * Changed settings run this again later, when nothing there waits any more.
   */
  readonly initialiseLanguage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreApiActions.loadAppSettingsSuccess),
      tap(({ appSettings }) => this.i18n.initialiseAppLanguages(appSettings)),
      map(() => AppCoreActions.initialiseAppLanguageSuccess()),
    ),
  );

  readonly initialiseStatusBar$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseApp),
      tap(() => this.statusBar.initialise()),
      map(() => AppCoreActions.initialiseStatusBarSuccess()),
    ),
  );

  /**
   * The three actions share one `switchMap`, so the answer for an app left behind can't reach the
   * next. The comparison relies on the reducer clearing the settings at `initialiseApp`: otherwise
   * an app reopened with unchanged settings would bring no success, and `initialiseApp$` would
   * wait for ever.
   */
  readonly loadAppSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseApp, AppCoreActions.loadAppSettings, AppCoreActions.refreshAppSettings),
      switchMap(({ appName, type }) =>
        this.api.getAppSettings(appName).pipe(
          // A message has everybody ask at the same moment, which may be too much for the server. The present
          // settings serve meanwhile.
          type === AppCoreActions.refreshAppSettings.type ? retryUntilAnswered() : identity,
          // A message about the app often changes nothing here. Then nothing that depends on the settings runs again.
          filter((appSettings) => !isEqual(appSettings, currentValue(this.facade.getAppSettings()))),
          map((appSettings) => AppCoreApiActions.loadAppSettingsSuccess({ appSettings })),
          catchError((error: HttpErrorResponse) => of(AppCoreApiActions.loadAppSettingsFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * Messages become `refreshAppSettings`, which `loadAppSettings$` carries out. `switchMap` alone
   * would end the old listening only at the next success, so without `takeUntil` the former app
   * would still be refreshed while another opens or after that has failed.
   */
  readonly followAppSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      concatLatestFrom(() => this.facade.getAppName()),
      switchMap(([, appName]) =>
        this.realtime.whenChanged('app', 'apptheme').pipe(
          refreshMap(() => (appName ? of(AppCoreActions.refreshAppSettings({ appName })) : EMPTY)),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        ),
      ),
    ),
  );

  /**
   * Runs at opening and again whenever a refresh has changed something, so a new theme reaches the
   * branding without reopening the app. `initialiseApp$` doesn't wait for it.
   */
  readonly initialiseBranding$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreApiActions.loadAppSettingsSuccess),
      tap(({ appSettings }) => this.branding.initialise(appSettings)),
      map(() => AppCoreActions.initialiseBranding()),
    ),
  );

  /**
   * Without `dispatch: false` the `initialiseApp` that passes through would be dispatched again,
   * in an endless loop.
   */
  readonly setDeviceId$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppCoreActions.initialiseApp),
        tap(() => this.device.setDeviceId()),
      ),
    { dispatch: false },
  );

  /**
   * The id is compared as text, since segments are strings. With homepage 7, the segments
   * `summit`, `RoutePath.module`, `7` lead nowhere, even with more behind them; with `8` in third
   * place `goToAppModule` gets `[7]`. A homepage that is null or not loaded leaves the id
   * undefined.
   */
  readonly navigateHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.navigateHome),
      concatLatestFrom(() => [this.facade.getAppSettings(), this.routing.getUrl()]),
      map(([, appSettings, url]) => ({ id: appSettings?.homepage?.id, segments: pathSegments(url) })),
      filter(({ id, segments: [, page, moduleId] }) => !(page === RoutePath.module && moduleId === `${id}`)),
      // The app's bare address finds a page where the organiser has named none.
      map(({ id }) =>
        id === undefined
          ? AppRoutingActions.goToAppPage({ urlSegments: [] })
          : AppRoutingActions.goToAppModule({ urlSegments: [id] }),
      ),
    ),
  );

  /**
   * Listens to the request's failure, not to `initialiseAppFailure`, so a failed `loadAppSettings`
   * after opening leads here too.
   */
  readonly openFailedPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreApiActions.loadAppSettingsFailure),
      concatLatestFrom(() => this.facade.getAppName()),
      map(([, appName]) =>
        AppRoutingActions.goToPage({ urlSegments: [AppPagePath.failedToLoad, appName ?? ''] }),
      ),
    ),
  );

  readonly hideSplashScreen$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppCoreActions.initialiseAppSuccess),
        // Nobody should see the app in another language first.
        switchMap(() => this.i18n.textsSettled),
        tap(() => this.splashScreen.hide()),
      ),
    { dispatch: false },
  );
}
