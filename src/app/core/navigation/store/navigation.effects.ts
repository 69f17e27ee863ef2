/*
 * Ties the menu to what lies around it. When the menu is created, these effects read its modules,
 * follow the server's changes to them and watch the page width; each burst of changes leads to
 * another read. Those inner streams end with destroyed, while the effects themselves live on, so a
 * menu that is created anew starts them again. Clicks and the choice of a language lead out to
 * routing, the portal service and a page reload.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  debounceTime,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  Observable,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { PortalService } from '@core/portals/portal.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { injectAppRequest } from '@core/store/app-request';
import { NavigationApiService } from '../navigation-api.service';
import { NavigationActions, NavigationApiActions } from './navigation.actions';

/** The organiser's edits arrive in bursts. */
const BURST_MS = 500;

@Injectable()
export class NavigationEffects {
  /**
   * Has to stand above the effects: createEffect runs its function at once, and that function
   * already reads this field.
   */
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NavigationApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly i18n = inject(I18nService);
  private readonly portals = inject(PortalService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly window = inject(WindowToken);

  private readonly destroyed$ = this.actions$.pipe(ofType(NavigationActions.destroyed));

  /**
   * Waits until the server has been quiet for BURST_MS: changes at 0, 300 and 600 ms give one
   * update, at 1100. takeUntil sits inside switchMap, as outside it the first destroyed would end
   * the effect for good.
   */
  readonly followModules$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationActions.created),
      switchMap(() =>
        this.realtime.whenChanged('module').pipe(debounceTime(BURST_MS), takeUntil(this.destroyed$)),
      ),
      map(() => NavigationActions.realTimeUpdate()),
    ),
  );

  /**
   * A new trigger drops the read that is still under way, so an older answer can't overwrite a
   * newer one. The same holds when access changes: losing it cancels the read through EMPTY, and
   * gaining it starts one. takeUntil comes last so that it ends both the wait for access and the
   * read.
   */
  readonly getModules$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationActions.created, NavigationActions.realTimeUpdate),
      switchMap(() =>
        this.authentication.hasAppAccess().pipe(
          switchMap((hasAccess) => (hasAccess ? this.readModules() : EMPTY)),
          takeUntil(this.destroyed$),
        ),
      ),
    ),
  );

  readonly navigateHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationActions.appImageClicked),
      map(() => AppCoreActions.navigateHome()),
    ),
  );

  /**
   * Dispatches nothing itself, as the stream carries pairs and not actions; the portal service
   * does the routing, and stays put where no portal is stored for this app.
   */
  readonly returnToPortal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NavigationActions.portalReturnClick),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([, appName]) => appName && this.portals.returnToParentPortal(appName)),
      ),
    { dispatch: false },
  );

  readonly loadLanguage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NavigationActions.loadLanguage),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([{ languageCode }, appName]) => {
          if (!appName) return;
          this.i18n.setLanguage(appName, languageCode);
          // Comes last, since the reload throws this page and its store away.
          this.window.location.reload();
        }),
      ),
    { dispatch: false },
  );

  /**
   * Applies the organiser's default once for each initialised app. take(1) looks at the width of
   * that moment only: without it, every later resize to a wide page would collapse a sidebar that
   * somebody has opened.
   */
  readonly collapseLeftSidebar$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      concatLatestFrom(() => this.appCore.getAppSettings()),
      filter(([, app]) => !!app?.menu_settings?.default_sidebar_collapsed),
      switchMap(() => this.breakpoints.width.pipe(take(1))),
      filter((width) => width >= Breakpoints.ExtraLarge),
      map(() => NavigationActions.setLeftSidebarCollapsed({ collapsed: true })),
    ),
  );

  /** Only the menu that stands beside the page can shrink to icons. */
  readonly expandLeftSidebar$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationActions.created),
      switchMap(() =>
        this.breakpoints
          .is(({ width }) => width < Breakpoints.ExtraLarge)
          .pipe(distinctUntilChanged(), takeUntil(this.destroyed$)),
      ),
      filter((isNarrow) => isNarrow),
      map(() => NavigationActions.setLeftSidebarCollapsed({ collapsed: false })),
    ),
  );

  /**
   * The retry wraps the API call alone, inside the request, so the success action is made from the
   * answer that finally came.
   */
  private readModules(): Observable<Action> {
    return this.request(
      (appName) => this.api.getModules(appName).pipe(retryUntilAnswered()),
      (modules) => NavigationApiActions.getModulesSuccess({ modules }),
      NavigationApiActions.getModulesFailure,
    );
  }
}
