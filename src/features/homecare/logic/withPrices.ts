import { isSameId } from '@/base/helpers/ids';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getServicePrice } from '../data/catalogue';
import type { HomecareItem, HomecarePrice } from '../data/services';

/** Some answers contain the sale price "0.00" if there is no reduction. */
export const withoutEmptySalePrice = (price: HomecarePrice): HomecarePrice =>
  Number(price.salesPrice) === 0 ? { ...price, salesPrice: undefined } : price;

/** The services with their prices at this place. A service that isn't offered there has no price. */
export async function withCurrentPrices(
  items: readonly HomecareItem[],
  place: Coordinates,
): Promise<HomecareItem[]> {
  if (!items.length) return [];
  const hisids = items.map(({ hisid }) => hisid).join();
  const prices = await sendRequest(getServicePrice, { params: { hisids, ...place } });
  return items.map(item => {
    const price = prices.find(({ ServiceId }) => isSameId(ServiceId, item.hisid));
    return { ...item, price: price && withoutEmptySalePrice(price) };
  });
}

/** Like `withCurrentPrices`, but if the prices can't be read, those of `lastItems` stay. */
export const withPrices = (
  items: readonly HomecareItem[],
  place: Coordinates,
  lastItems: readonly HomecareItem[] = [],
) =>
  withCurrentPrices(items, place).catch(() =>
    items.map((item): HomecareItem => ({
      ...item,
      price: lastItems.find(({ hisid }) => isSameId(hisid, item.hisid))?.price,
    })),
  );
