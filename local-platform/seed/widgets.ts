/*
 * Lays out a home screen of three rows and the six tiles in them. A tile names its row by uuid, so
 * renaming a row means changing its tiles too.
 */
import type { SeedContext } from './context.ts';

export const createWidgetRows = () => [
  { uuid: 'welcome', widget: 17, order: 1, height: 40 },
  { uuid: 'programme', widget: 17, order: 2, height: 50 },
  { uuid: 'practical', widget: 17, order: 3, height: 30 },
];

export function createWidgetColumns({ picture }: SeedContext) {
  // The flex values of a row add up to 100, as in 30 + 40 + 30. The caption also names the icon's
  // picture.
  const tiles: [row: string, flex: number, caption: string, action: string, value: string][] = [
    ['welcome', 100, 'Plan your visit', 'OPEN_INFOBOOTH', '7'],
    ['programme', 50, 'Programme', 'OPEN_MODULE', '1'],
    ['programme', 50, 'Who is here', 'OPEN_MODULE', '3'],
    ['practical', 30, 'Floor plan', 'OPEN_MAP', '1'],
    ['practical', 40, 'Lunch', 'OPEN_INFOBOOTH', '8'],
    ['practical', 30, 'Rooms', 'OPEN_MODULE', '23'],
  ];
  // Numbered across all rows, from 0 to 5, not anew in each row.
  return tiles.map(([row, flex, caption, action, value], order) => ({
    uuid: `tile-${order + 1}`,
    row,
    order,
    flex,
    icon_image: picture(`tiles/${caption}`),
    overlay_text: caption,
    actions: [{ action, value }],
  }));
}
