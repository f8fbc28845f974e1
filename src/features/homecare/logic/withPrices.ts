import { isSameId } from '@/base/helpers/ids';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getServicePrice } from '../data/catalogue';
import type { HomecareItem, HomecarePrice } from '../data/services';

/** Some answers contain the sale price "0.00" if there is no reduction. */
export const withoutEmptySalePrice = (price: HomecarePrice): HomecarePrice =>
  Number(price.salesPrice) === 0 ? { ...price, salesPrice: undefined } : price;

/**
 * The services with their prices at this place. A service without a price is shown without one. If the prices can't be
 * read, those of `lastItems` stay.
 */
export async function withPrices(
  items: HomecareItem[],
  place: Coordinates,
  lastItems: readonly HomecareItem[] = [],
): Promise<HomecareItem[]> {
  if (!items.length) return [];
  const hisids = items.map(({ hisid }) => hisid).join();
  const prices = await sendRequest(getServicePrice, { params: { hisids, ...place } }).then(
    answer => answer.map(withoutEmptySalePrice),
    () => lastItems.flatMap(({ price }) => price ?? []),
  );
  return items.map(item => ({
    ...item,
    price: prices.find(({ ServiceId }) => isSameId(ServiceId, item.hisid)),
  }));
}
