/*
 * Loads the portal's list and carries out the way into one of its apps as a chain of actions. A
 * click leads either to the app's information page or to a stored portal config and
 * preauthNavToPortalApp. The server then authorises the entry, the login is handed over and
 * goToPortalState opens the app; a refusal goes to an effect of its own. The steps follow each
 * other through actions rather than calls, so the information page joins the same chain with its
 * own goToPortalApp.
 */
import { HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { exhaustMap, forkJoin, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { StoredLoginService } from '@core/login/stored-login.service';
import { ToastService } from '@core/notifications/toast.service';
import { PortalService } from '@core/portals/portal.service';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { PortalApiService } from '../portal-api.service';
import { PortalFilterService } from '../portal-filter.service';
import { PortalRouteSegments } from '../portal.models';
import { PortalFacadeService } from './portal-facade.service';
import { PortalApiActions, PortalInfoPageActions, PortalListPageActions } from './portal.actions';

@Injectable()
export class PortalListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(PortalApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(PortalFacadeService);
  private readonly filters = inject(PortalFilterService);
  private readonly load = injectPageLoad(PortalListPageActions.leavePage);
  private readonly portals = inject(PortalService);
  private readonly request = injectAppRequest();
  private readonly storedLogins = inject(StoredLoginService);
  private readonly toasts = inject(ToastService);

  /**
   * Signals that somebody has entered or left one of the two pages, which ends an authorisation
   * still under way. It reads actions$ while the fields are initialised, so it must stand below
   * it.
   */
  private readonly movedOn$ = this.actions$.pipe(
    ofType(
      PortalListPageActions.enterPage,
      PortalListPageActions.leavePage,
      PortalInfoPageActions.enterPage,
      PortalInfoPageActions.leavePage,
    ),
  );

  /**
   * Entering and refreshing share one switchMap, so the later load replaces the earlier. forkJoin
   * waits for both requests and fails if either does, so the success action can't carry apps
   * without their module. Its keys equal the action's props, which lets the action creator be
   * passed as it is.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PortalListPageActions.enterPage, PortalListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin({
              portalApps: this.api.getPortalApps(appName, action.moduleId),
              portalModule: this.api.getPortalModule(appName, action.moduleId),
            }),
          PortalApiActions.getPortalListPageDataSuccess,
          PortalApiActions.getPortalListPageDataFailure,
        ),
      ),
    ),
  );

  /** Enters the app, unless its information page is to be shown first. */
  readonly goToPortalApp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PortalListPageActions.goToPortalApp, PortalInfoPageActions.goToPortalApp),
      concatLatestFrom(() => this.appCore.getAppSettings()),
      mergeMap(([{ type, portalApp }, portal]): Action[] => {
        // Both pages have an action of this name, and only the type tells which one sent it.
        const isInList = type === PortalListPageActions.goToPortalApp.type;
        const { id, module, related_app: target, hide_description: hasInfoPage } = portalApp;
        // Reported ahead of the checks below, so a click counts even where it leads nowhere.
        this.analytics.emit(
          this.analyticsOptions.clickItem(isInList ? 'portal_list_item' : 'portal_info_enter', id),
        );
        // Without settings the portal's names for the way back are missing. The empty array
        // dispatches nothing, and the effect keeps listening.
        if (!portal) return [];
        // Asked only in the list: on the information page the same check would lead back to that
        // page instead of into the app.
        if (isInList && hasInfoPage) {
          // For module 7 and entry 42 the segments are 7, the portal path, 'app' and 42, matching
          // the route of the information page.
          const urlSegments = [module, ModuleTypePath.portal, PortalRouteSegments.portalInfo, id];
          return [AppRoutingActions.goToAppModule({ urlSegments })];
        }
        const { url_name, name } = portal;
        // Stored under the entered app's name, where returnToParentPortal looks it up. This comes
        // before the action that starts the authorisation, so the way back is known by the time
        // the app opens.
        this.portals.setPortalConfigForApp(target, { target, portal: url_name, portal_name: name });
        return [PortalListPageActions.preauthNavToPortalApp({ portalApp })];
      }),
    ),
  );

  /**
   * takeUntil sits on the inner request, so moving on ends that request alone; on the outer stream
   * it would end the effect for good. The module id comes from the state, or from the entry while
   * none is there. The login actions stand before goToPortalState in the array, so that the login
   * is set before the app opens.
   */
  readonly authorise$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PortalListPageActions.preauthNavToPortalApp),
      concatLatestFrom(() => this.facade.getPortalModule()),
      switchMap(([{ portalApp }, portalModule]) =>
        this.request(
          (appName) =>
            this.api.authorisePortalNavigation(appName, portalModule?.id ?? portalApp.module, portalApp.id),
          ({ headers }, appName) => [
            ...this.handOverLogin(headers, appName, portalApp.related_app),
            PortalListPageActions.goToPortalState({ appUrl: portalApp.related_app }),
          ],
          ({ error }) => PortalListPageActions.preauthNavToPortalAppFailure({ error, portal: portalApp }),
        ).pipe(takeUntil(this.movedOn$)),
      ),
    ),
  );

  /**
   * A 401 still opens the app, but with no login handed over. A 403 gets a message of its own, and
   * other errors go to the general failure toast.
   */
  readonly authoriseFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PortalListPageActions.preauthNavToPortalAppFailure),
        tap(({ error, portal }) => {
          // The app asks for a login itself where it needs one.
          if (error.status === 401) this.portals.goToPortalState(portal.related_app);
          else if (error.status === 403) this.toasts.error('AUTHENTICATION_ACCESS_DENIED_CONTENT');
          else this.toasts.failure(error);
        }),
      ),
    { dispatch: false },
  );

  /**
   * The service dispatches the navigation itself, so this effect has nothing to dispatch.
   */
  readonly goToPortalState$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PortalListPageActions.goToPortalState),
        tap(({ appUrl }) => this.portals.goToPortalState(appUrl)),
      ),
    { dispatch: false },
  );

  /**
   * exhaustMap ignores further requests while a filter is still open, so a double click can't open
   * two.
   */
  readonly openFilter$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PortalListPageActions.openFilter),
        exhaustMap(({ filterName }) => this.filters.showFilter(filterName)),
      ),
    { dispatch: false },
  );

  /** A visitor has no login that a token could become part of, and enters as a visitor. */
  private handOverLogin(headers: HttpHeaders, portal: string, app: string): Action[] {
    const login = currentValue(this.authentication.getUserAuthInfo());
    // 'Token abc' becomes 'abc'; without the header the result is undefined and the login isn't
    // handed over.
    const token = headers.get('Authorization')?.replace('Token ', '');
    const otpSignature = headers.get('OTPSignature');
    const actions: Action[] = [];
    if (login && token) {
      const { auth } = this.storedLogins.getNewest(portal, login);
      // The order of the spreads matters: the new token must come last to replace the one in the
      // stored auth, whose other fields are kept.
      const userAuthInfo = { ...login, auth: { ...auth, token } };
      actions.push(AuthenticationActions.setUserAuthInfo({ userAuthInfo, app }));
    }
    // Independent of the login and token above, so a signature is passed on even for a visitor.
    if (otpSignature) actions.push(AuthenticationActions.mfaSetOtpSignature({ otpSignature }));
    return actions;
  }
}
