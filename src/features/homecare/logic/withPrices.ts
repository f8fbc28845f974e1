import { sendRequest } from '@/server/network/wrapper';
import type { Coordinates } from '@/platform/position';
import { getServicePrice } from '../data/catalogue';
import type { HomecareItem, HomecarePrice } from '../data/services';

/** These services with what they cost at this place. Those without a price are shown without one. */
export async function withPrices(items: HomecareItem[], place: Coordinates): Promise<HomecareItem[]> {
  if (!items.length) return [];
  const hisids = items.map(({ hisid }) => hisid).join();
  const prices = await sendRequest(getServicePrice, { params: { hisids, ...place } }).catch(
    (): HomecarePrice[] => [],
  );
  return items.map(item => ({
    ...item,
    price: prices.find(({ ServiceId }) => String(ServiceId) === String(item.hisid)),
  }));
}
