import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readServices, type EditorServicesQuery } from '../logic/readServices';
import { useVisitCoordinates } from '../logic/useVisitCoordinates';

/**
 * The services or packages at home that an editor has put together, as they are offered at the patient's place. The
 * list is empty while it is being read.
 */
export function useServices(
  kind: EditorServicesQuery['kind'],
  sourceId?: string | number,
  sourceType?: string | null,
) {
  const place = useVisitCoordinates();
  const query = { sourceId: String(sourceId), sourceType: sourceType ?? '', kind, place };
  return useOptionalQuery(sourceId ? query : null, readServices).data ?? [];
}
