import { usePlace } from '@/features/places/shared/usePlace';
import type { Place } from '../data/services';

/** Where somebody is to be visited. */
export function useVisitPlace(): Place {
  const { lat, long } = usePlace();
  return { latitude: Number(lat) || 0, longitude: Number(long) || 0 };
}
