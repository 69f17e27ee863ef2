/*
 * Keeps the rows and columns as the server sent them; sorting and sizing are left to the
 * selectors.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { WidgetColumn, WidgetRow } from '../widget.models';
import { WidgetActions, WidgetApiActions } from './widget.actions';

interface WidgetState {
  /**
   * Tells the two cases of undefined rows apart: true while loading, false after a failure.
   */
  initialising: boolean;
  /** None while they couldn't be read. */
  rows: WidgetRow[] | undefined;
  columns: WidgetColumn[];
}

const initialState: WidgetState = { initialising: true, rows: undefined, columns: [] };

/**
 * Entering drops the old lists, so a failure can't leave outdated rows behind.
 */
export const widgetFeature = createFeature({
  name: 'widget',
  reducer: createReducer(
    initialState,
    on(WidgetActions.enterPage, () => initialState),
    on(WidgetApiActions.fetchRowsAndColumnsSuccess, (_, { rows, columns }): WidgetState => ({
      initialising: false,
      rows,
      columns,
    })),
    on(WidgetApiActions.fetchRowsAndColumnsFailure, (state): WidgetState => ({
      ...state,
      initialising: false,
    })),
  ),
});
