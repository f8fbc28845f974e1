import type { Coordinates } from '@/platform/position';

/** "25.2,55.3" as a point; nothing when it isn't one. */
export function parseLatLong(latLong?: string | null): Coordinates | undefined {
  const [latitude = NaN, longitude = NaN] = (latLong ?? '').split(',').map(parseFloat);
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}

/** The same for requests, which have a word of their own for a place that isn't known: 0, or nothing at all. */
export const coordinates = <Unknown extends 0 | ''>(latLong: string | null | undefined, unknown: Unknown) =>
  parseLatLong(latLong) ?? { latitude: unknown, longitude: unknown };
