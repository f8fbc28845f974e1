/*
 * Turns the origin for distances into numeric coordinates, with 0 for a part that isn't a number.
 */
import type { Coordinates } from '@/platform/position';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';

/** Where somebody is to be visited. */
export function useVisitPlace(): Coordinates {
  const { lat, long } = useDistanceOrigin();
  return { latitude: Number(lat) || 0, longitude: Number(long) || 0 };
}
