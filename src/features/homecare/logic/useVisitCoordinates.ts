import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import type { Coordinates } from '@/platform/position';

/** The coordinates of the place where the patient is visited. */
export function useVisitCoordinates(): Coordinates {
  const { lat, long } = useDistanceOrigin();
  return { latitude: Number(lat) || 0, longitude: Number(long) || 0 };
}
