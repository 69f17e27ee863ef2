/*
 * Checks map sizes and pin positions for wide, square and tall pictures, and for a position that
 * can't be read.
 */
import { calculateMapSize, getPinPoint } from './map-geometry';

// First row: 2000 by 1000 has 20 pixels to a unit, so 100 by 50. The pin is at 25 - 25 = 0
// vertically and -50 + 25 = -25 horizontally; the vertical value comes first.
it.each([
  { picture: [2000, 1000], x: '25', y: '50', size: [100, 50], point: [0, -25] },
  { picture: [1000, 1000], x: '0', y: '0', size: [100, 100], point: [50, -50] },
  { picture: [600, 1200], x: 100, y: '87.5', size: [50, 100], point: [-37.5, 25] },
  { picture: [600, 1200], x: '', y: '10', size: [50, 100], point: undefined },
])(
  'a pin at $x, $y on a picture of $picture stands at $point',
  ({ picture: [width, height], size, point, ...pin }) => {
    const mapSize = calculateMapSize({ width, height });
    expect([mapSize.width, mapSize.height]).toEqual(size);
    expect(getPinPoint(pin, mapSize)).toEqual(point);
  },
);
