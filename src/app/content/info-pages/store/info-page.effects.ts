/*
 * Turns info page actions into requests, page actions and analytics events. Both kinds of request
 * end in a success or failure action, which the reducer stores. The list goes through the page
 * loader, which also gets the list's leave action, while the details go through the plain app
 * request. Choosing a page ends here and sends nothing to the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { injectAppRequest } from '@core/store/app-request';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { InfoPageApiService } from '../info-page-api.service';
import { InfoPageService } from '../info-page.service';
import { InfoPageApiActions, InfoPageDetailsActions, InfoPageListPageActions } from './info-page.actions';

@Injectable()
export class InfoPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(InfoPageApiService);
  private readonly infoPages = inject(InfoPageService);
  private readonly load = injectPageLoad(InfoPageListPageActions.leavePage);
  private readonly request = injectAppRequest();

  /**
   * The whole action goes to the loader, as a refresh carries more than the module id. A newer
   * enter or refresh cancels the load before it.
   */
  readonly list$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InfoPageListPageActions.enterPage, InfoPageListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) => this.api.getModuleInfoPages(appName, action.moduleId),
          (infoPages) => InfoPageApiActions.getInfoPageListPageDataSuccess({ infoPages }),
          InfoPageApiActions.getInfoPageListPageDataFailure,
        ),
      ),
    ),
  );

  /**
   * The view is counted before the request starts, so a page that then fails to load counts as
   * well. Entering page 'b' while 'a' is loading drops the answer for 'a'.
   */
  readonly details$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InfoPageDetailsActions.enterPage),
      tap(({ infoPageId }) => this.analytics.emit(this.analyticsOptions.viewPage('infobooth', infoPageId))),
      switchMap(({ infoPageId }) =>
        this.request(
          (appName) => this.api.getInfoPage(appName, infoPageId),
          (infoPage) => InfoPageApiActions.getInfoPageDetailsPageDataSuccess({ infoPage }),
          InfoPageApiActions.getInfoPageDetailsPageDataFailure,
        ),
      ),
    ),
  );

  /**
   * The action passes through `tap` unchanged; with dispatching on, it would come round again
   * endlessly.
   */
  readonly select$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(InfoPageListPageActions.selectInfoPage, InfoPageDetailsActions.selectInfoPage),
        tap(({ infoPage }) => {
          this.infoPages.doPageAction(infoPage);
          this.analytics.emit(this.analyticsOptions.clickItem('infobooth_list_item', infoPage.id));
        }),
      ),
    { dispatch: false },
  );
}
