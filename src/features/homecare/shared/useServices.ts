import { usePlace } from '@/features/doctors/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { readServices, type Wanted } from '../logic/readServices';

/** The services or packages at home of an editor's source, for where somebody is; none while they are being read. */
export function useServices(kind: Wanted['kind'], sourceId?: string | number, sourceType?: string | null) {
  const { lat, long } = usePlace();
  const place = { latitude: Number(lat) || 0, longitude: Number(long) || 0 };
  const wanted = { sourceId: String(sourceId), sourceType: sourceType ?? '', kind, place };
  return useRead(sourceId ? wanted : null, readServices).data ?? [];
}
