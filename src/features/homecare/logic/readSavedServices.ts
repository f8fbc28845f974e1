import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getWishHomecareList, getWishListHomecareSkuIDs } from '../data/savedServices';
import type { HomecareItem } from '../data/services';
import { withPrices } from './withPrices';

/** Reads the services at home that the user has saved, as they are offered at this place. */
export async function readSavedServices(place: Coordinates): Promise<HomecareItem[]> {
  const ids = await sendRequest(getWishListHomecareSkuIDs);
  if (!ids.length) return [];
  const params = { ids: ids.join(), ...place, reschedule: true } as const;
  return withPrices(await sendRequest(getWishHomecareList, { params }), place);
}
