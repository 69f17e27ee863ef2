import { Pindrop } from './map.models';

export interface Size {
  width: number;
  height: number;
}

/** In map units, upwards and to the right from the picture's middle. */
export type MapPoint = [vertical: number, horizontal: number];

const LONGER_SIDE = 100;

/** A picture's size in map units. */
export function calculateMapSize({ width, height }: Size): Size {
  const pixelsPerUnit = Math.max(width, height) / LONGER_SIDE;
  return { width: width / pixelsPerUnit, height: height / pixelsPerUnit };
}

/** Nothing for a pin whose position can't be read. */
export function getPinPoint(
  { x, y }: Pick<Pindrop, 'x' | 'y'>,
  { width, height }: Size,
): MapPoint | undefined {
  const [fromLeft, fromTop] = [x, y].map((percent) => Number.parseFloat(`${percent}`) / 100);
  const point: MapPoint = [height / 2 - fromTop * height, -width / 2 + fromLeft * width];
  return point.every(Number.isFinite) ? point : undefined;
}
