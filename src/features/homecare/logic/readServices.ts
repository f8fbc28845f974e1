import { sendRequest } from '@/server/network/wrapper';
import type { Coordinates } from '@/platform/position';
import { getServiceCategoryCarousel } from '../data/catalogue';
import { withPrices } from './withPrices';

export interface Wanted {
  sourceId: string;
  sourceType: string;
  kind: 'services' | 'packages';
  place: Coordinates;
}

/** What an editor has put together of care at home, with its prices. */
export async function readServices({ sourceId, sourceType, kind, place }: Wanted) {
  const entries = await sendRequest(getServiceCategoryCarousel, {
    params: { sourceId, sourceType, ...place },
  });
  return withPrices(
    entries.flatMap(entry => entry[kind] ?? []),
    place,
  );
}
