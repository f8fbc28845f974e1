import type { Coordinates } from '@/platform/position';

/** Parses "25.2,55.3". Undefined for any other text. */
export function parseLatLong(latLong?: string | null): Coordinates | undefined {
  const [latitude = NaN, longitude = NaN] = (latLong ?? '').split(',').map(parseFloat);
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}

/** The same for requests. Each has its own value for an unknown position: 0 or an empty text. */
export const coordinates = <Unknown extends 0 | ''>(latLong: string | null | undefined, fallback: Unknown) =>
  parseLatLong(latLong) ?? { latitude: fallback, longitude: fallback };
