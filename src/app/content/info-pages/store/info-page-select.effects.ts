/*
 * Answers the choice of an info page, on the list or on a details page, by running its page action
 * and then emitting a click for analytics.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { InfoPageService } from '../info-page.service';
import { InfoPageDetailsActions, InfoPageListPageActions } from './info-page.actions';

@Injectable()
export class InfoPageSelectEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly infoPages = inject(InfoPageService);

  /**
   * Without `dispatch: false` the effect would send the select action it has just handled back to
   * the store, and so set itself off again without end.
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
