/*
 * Turns the raw rows and columns into one module's wall.
 */
import { createSelector } from '@ngrx/store';
import { layOutWall } from '../widget-layout';
import { widgetFeature } from './widget.reducer';

const { selectColumns, selectInitialising, selectRows } = widgetFeature;

/**
 * selectRows is a factory: keep its result, since a new call starts with an empty memo. Unread
 * rows stay undefined.
 */
export const WidgetSelectors = {
  selectInitialising,
  /** With their tiles. */
  selectRows: (moduleId: number) =>
    createSelector(selectRows, selectColumns, (rows, columns) => rows && layOutWall(moduleId, rows, columns)),
};
