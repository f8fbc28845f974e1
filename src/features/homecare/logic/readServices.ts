import { ask } from '@/server/network/wrapper';
import {
  getServiceCategoryCarousel,
  getServicePrice,
  type HomecareItem,
  type HomecarePrice,
  type Place,
} from '../data/catalogue';

export interface Wanted {
  sourceId: string;
  sourceType: string;
  kind: 'services' | 'packages';
  place: Place;
}

/** What an editor has put together of care at home, with its prices. Those without a price are shown without one. */
export async function readServices({ sourceId, sourceType, kind, place }: Wanted): Promise<HomecareItem[]> {
  const entries = await ask(getServiceCategoryCarousel, { params: { sourceId, sourceType, ...place } });
  const items = entries.flatMap(entry => entry[kind] ?? []);
  if (!items.length) return [];
  const hisids = items.map(({ hisid }) => hisid).join();
  const prices = await ask(getServicePrice, { params: { hisids, ...place } }).catch(
    (): HomecarePrice[] => [],
  );
  return items.map(item => ({
    ...item,
    price: prices.find(({ ServiceId }) => String(ServiceId) === String(item.hisid)),
  }));
}
