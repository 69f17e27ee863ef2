/*
 * Defines the widget actions: a page's entry starts the loading, whose result comes back as an API
 * action.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, props } from '@ngrx/store';
import { WidgetColumn, WidgetRow } from '../widget.models';

/**
 * The click carries the whole column, so its effect needs no lookup in the state.
 */
export const WidgetActions = createActionGroup({
  source: 'Widget',
  events: {
    'Enter Page': props<{ moduleId: number }>(),
    'Widget Click': props<{ widget: WidgetColumn }>(),
  },
});

export const WidgetApiActions = createActionGroup({
  source: 'Widget Api',
  events: {
    'Fetch Rows And Columns Success': props<{ rows: WidgetRow[]; columns: WidgetColumn[] }>(),
    'Fetch Rows And Columns Failure': props<{ error: HttpErrorResponse }>(),
  },
});
