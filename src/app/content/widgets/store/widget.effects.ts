/*
 * Loads the data for the widget walls and runs the actions configured on a clicked tile. Loading
 * reports back to the reducer through an API action, while a click leaves this state untouched.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { forkJoin, switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { injectAppRequest } from '@core/store/app-request';
import { ActionHandlerService } from '@shell/configured-actions/action-handler.service';
import { WidgetApiService } from '../widget-api.service';
import { WidgetActions, WidgetApiActions } from './widget.actions';

@Injectable()
export class WidgetEffects {
  private readonly actionHandler = inject(ActionHandlerService);
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(WidgetApiService);
  private readonly request = injectAppRequest();

  /**
   * The module id isn't needed here, as the lists cover the whole app and are narrowed down on
   * selection. forkJoin succeeds only with both lists, so rows never arrive without their columns.
   */
  readonly rowsAndColumns$ = createEffect(() =>
    this.actions$.pipe(
      ofType(WidgetActions.enterPage),
      switchMap(() =>
        this.request(
          (appName) => forkJoin({ columns: this.api.getColumns(appName), rows: this.api.getRows(appName) }),
          (lists) => WidgetApiActions.fetchRowsAndColumnsSuccess(lists),
          WidgetApiActions.fetchRowsAndColumnsFailure,
        ),
      ),
    ),
  );

  /**
   * With dispatch on, the click passed on by tap would start itself again without end.
   */
  readonly runActions$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(WidgetActions.widgetClick),
        tap(({ widget }) => {
          this.analytics.emit(this.analyticsOptions.clickItem('widget', widget.uuid));
          // The result isn't awaited, so the stream is free for the next click.
          void this.actionHandler.handleActions(widget.actions);
        }),
      ),
    { dispatch: false },
  );
}
