import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/wrapper';
import { getPackagesByCategoryId, getPackagesBySearch } from '../../data/partnerPackages';

interface Wanted {
  /** A category. Without one it is searched. */
  id?: string;
  search?: string;
  /** "clinic" or "home"; "" for both. */
  place: string;
  position?: Coordinates;
}

/** What the partner has of a category, or what a search finds there. */
export function readPartnerList({ id, search, place, position }: Wanted) {
  const narrowed = place ? { service_available_at: place } : {};
  if (id && !search)
    return sendRequest(getPackagesByCategoryId, { params: { id, ...position, ...narrowed } });
  const params = { q: search || 'package', lat: position?.latitude, lon: position?.longitude, ...narrowed };
  return sendRequest(getPackagesBySearch, { params });
}
