import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getPackagesByCategoryId, getPackagesBySearch } from '../../data/partnerPackages';

interface PartnerListRequest {
  /** The id of a category. Without it, the app searches all packages. */
  id?: string;
  search?: string;
  /** "clinic" or "home"; "" for both. */
  place: string;
  position?: Coordinates;
}

/** Reads the partner's packages of one category, or those that match a search. */
export function readPartnerList({ id, search, place, position }: PartnerListRequest) {
  const filter = place ? { service_available_at: place } : {};
  if (id && !search) return sendRequest(getPackagesByCategoryId, { params: { id, ...position, ...filter } });
  const params = { q: search || 'package', lat: position?.latitude, lon: position?.longitude, ...filter };
  return sendRequest(getPackagesBySearch, { params });
}
