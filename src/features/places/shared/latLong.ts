import type { Coordinates } from '@/platform/position';

/** Parses "25.2,55.3". Undefined for any other text. */
export function parseLatLong(latLong?: string | null): Coordinates | undefined {
  const [latitude = NaN, longitude = NaN] = (latLong ?? '').split(',').map(parseFloat);
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}

/**
 * Parses "25.2,55.3" for a request. If the position isn't known, both numbers are the `fallback`: requests expect
 * either 0 or an empty text.
 */
export const toRequestCoordinates = <Unknown extends 0 | ''>(
  latLong: string | null | undefined,
  fallback: Unknown,
) => parseLatLong(latLong) ?? { latitude: fallback, longitude: fallback };
