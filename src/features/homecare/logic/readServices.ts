import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getServiceCategoryCarousel } from '../data/catalogue';
import type { HomecareItem } from '../data/services';
import { withPrices } from './withPrices';

export interface EditorServicesQuery {
  sourceId: string;
  sourceType: string;
  kind: 'services' | 'packages';
  place: Coordinates;
}

/** Reads the services at home that an editor has put together, with their prices. */
export async function readServices(
  { sourceId, sourceType, kind, place }: EditorServicesQuery,
  last?: HomecareItem[],
) {
  const entries = await sendRequest(getServiceCategoryCarousel, {
    params: { sourceId, sourceType, ...place },
  });
  return withPrices(
    entries.flatMap(entry => entry[kind] ?? []),
    place,
    last,
  );
}
