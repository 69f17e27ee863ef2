/*
 * Loads the information page of one app and opens its registration link. Entering the page starts
 * the load, whose result goes to the reducer as a success or failure action. The registration ends
 * in opening a URL and gives the store nothing back.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { PortalApiService } from '../portal-api.service';
import { PortalApiActions, PortalInfoPageActions } from './portal.actions';

@Injectable()
export class PortalInfoPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(PortalApiService);
  private readonly load = injectPageLoad(PortalInfoPageActions.leavePage);
  private readonly urls = inject(UrlUtilityService);

  /**
   * The view is reported before the load, so it counts even if the load fails. Through switchMap,
   * entering the page of another app drops a load that is still running for the previous one.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PortalInfoPageActions.enterPage),
      tap(({ appId }) => this.analytics.emit(this.analyticsOptions.viewPage('portal_info', appId))),
      switchMap((action) =>
        this.load(
          action,
          (appName) => this.api.getPortalApp(appName, action.moduleId, action.appId),
          (portalApp) => PortalApiActions.getPortalInfoPageDataSuccess({ portalApp }),
          PortalApiActions.getPortalInfoPageDataFailure,
        ),
      ),
    ),
  );

  /**
   * Only opens the link; dispatching the passed-on action again would open it endlessly.
   */
  readonly register$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PortalInfoPageActions.register),
        tap(({ url }) => this.urls.open(url)),
      ),
    { dispatch: false },
  );
}
