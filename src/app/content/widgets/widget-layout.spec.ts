/*
 * Checks the wall layout's filtering, sorting, deduplication and tile sizes with one combined
 * example.
 */
import { layOutWall } from './widget-layout';

it("lays out a module's rows in order, each tile once and as high as its row", () => {
  const rows = [
    { uuid: 'low', widget: 1, order: 2, height: '25.9' },
    { uuid: 'foreign', widget: 2, order: 0, height: 10 },
    { uuid: 'top', widget: 1, order: 1, height: 30 },
  ];
  // 'wide' also sits in a foreign row with the lowest order, so it survives in 'top' only if
  // foreign columns are dropped before duplicates.
  const columns = [
    { uuid: 'wide', row: 'foreign', order: 0, flex: 100 },
    { uuid: 'wide', row: 'top', order: 2, flex: 60 },
    { uuid: 'narrow', row: 'top', order: 1, flex: 40 },
    { uuid: 'narrow', row: 'low', order: 3, flex: 50 },
    { uuid: 'no width', row: 'low', order: 4, flex: 0 },
  ];

  // 30 / 40 gives 75%; '25.9' is cut to 25 and, over the full width, gives 25%.
  expect(
    layOutWall(1, rows, columns).map(({ tiles }) =>
      tiles.map(({ column, width, aspectRatio }) => [column.uuid, width, aspectRatio]),
    ),
  ).toEqual([
    [
      ['narrow', 40, '75%'],
      ['wide', 60, '50%'],
    ],
    [['no width', 100, '25%']],
  ]);
});
