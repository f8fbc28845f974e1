import type { Place } from '@/platform/position';

/** "25.2,55.3" as a point; nothing when it isn't one. */
export function parseLatLong(latLong?: string | null): Place | undefined {
  const [latitude = NaN, longitude = NaN] = (latLong ?? '').split(',').map(parseFloat);
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}
