import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import type { Place } from '../data/services';

/** Where somebody is to be visited. */
export function useVisitPlace(): Place {
  const { lat, long } = useDistanceOrigin();
  return { latitude: Number(lat) || 0, longitude: Number(long) || 0 };
}
