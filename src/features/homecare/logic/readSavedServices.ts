import { sendRequest } from '@/server/network/wrapper';
import type { Coordinates } from '@/platform/position';
import type { HomecareItem } from '../data/services';
import { getWishHomecareList, getWishListHomecareSkuIDs } from '../data/savedServices';
import { withPrices } from './withPrices';

/** What somebody has saved of care at home, as it is offered at this place. */
export async function readSavedServices(place: Coordinates): Promise<HomecareItem[]> {
  const ids = await sendRequest(getWishListHomecareSkuIDs);
  if (!ids.length) return [];
  const params = { ids: ids.join(), ...place, reschedule: true } as const;
  return withPrices(await sendRequest(getWishHomecareList, { params }), place);
}
