import type { Coordinates } from '@/platform/position';

const EARTH_RADIUS_M = 6_371_009;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;

/** The distance between two points on the earth's surface, as the crow flies. */
export function metresBetween(from: Coordinates, to: Coordinates) {
  const cosineProduct = Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  const haversineOfDistance =
    haversine(to.latitude - from.latitude) + cosineProduct * haversine(to.longitude - from.longitude);
  return 2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(haversineOfDistance));
}
