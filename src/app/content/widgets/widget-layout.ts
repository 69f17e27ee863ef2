import { uniqueBy } from '@ui/lists/collections';
import { WidgetColumn, WidgetRow } from './widget.models';

export interface WallRow {
  uuid: string;
  tiles: {
    column: WidgetColumn;
    /** In percent of the wall's width. */
    width: number;
    /** Its height as a percentage of its width. */
    aspectRatio: string;
  }[];
}

const FULL_WIDTH = 100;

const byOrder = (a: { order: number }, b: { order: number }) => a.order - b.order;

/** The rows of one module with their tiles, which are all as high as their row. */
export function layOutWall(moduleId: number, allRows: WidgetRow[], allColumns: WidgetColumn[]): WallRow[] {
  const rows = allRows.filter(({ widget }) => widget === moduleId).sort(byOrder);
  const columns = uniqueBy(
    allColumns.filter(({ row }) => rows.some(({ uuid }) => uuid === row)).sort(byOrder),
    (a, b) => a.uuid === b.uuid,
  );
  return rows.map(({ uuid, height }) => ({
    uuid,
    tiles: columns
      .filter(({ row }) => row === uuid)
      .map((column) => {
        // A tile without a width could never be pressed.
        const width = column.flex || FULL_WIDTH;
        return { column, width, aspectRatio: `${(Math.trunc(Number(height)) / width) * 100}%` };
      }),
  }));
}
