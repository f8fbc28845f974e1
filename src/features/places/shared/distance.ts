import type { Coordinates } from '@/platform/position';

const EARTH_RADIUS_M = 6_371_009;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const halfChord = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;

/** How far it is from one point to another, straight over the ground. */
export function metresBetween(from: Coordinates, to: Coordinates) {
  const widths = Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  const part = halfChord(to.latitude - from.latitude) + widths * halfChord(to.longitude - from.longitude);
  return 2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(part));
}
