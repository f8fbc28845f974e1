import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readServices, type Wanted } from '../logic/readServices';
import { useVisitPlace } from '../logic/useVisitPlace';

/** The services or packages at home of an editor's source, for where somebody is; none while they are being read. */
export function useServices(kind: Wanted['kind'], sourceId?: string | number, sourceType?: string | null) {
  const place = useVisitPlace();
  const wanted = { sourceId: String(sourceId), sourceType: sourceType ?? '', kind, place };
  return useOptionalQuery(sourceId ? wanted : null, readServices).data ?? [];
}
