import { ensureDeliveryAddress } from '@/features/places/shared/ensureDeliveryAddress';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getServiceCategoryDetail } from '../../data/catalogue';
import type { HomecareDetails } from '../../data/services';
import { withoutEmptySalePrice, withPrices } from '../../logic/withPrices';

interface ServiceQuery {
  HISId: string;
  place: Coordinates;
  /** The service was found by the global search. */
  isFound: boolean;
}

/** A service with its price at this place, or with its general price if the place has none. */
export async function readService(
  { HISId, place, isFound }: ServiceQuery,
  last?: HomecareDetails,
): Promise<HomecareDetails> {
  const queryParam = { ...place, ...(isFound && { isFromRecentSearch: true }) };
  const [service] = await sendRequest(getServiceCategoryDetail, { params: { HISId, queryParam } });
  if (!service) throw { errorCode: 404, data: {} };
  if (!service.serviceable) await ensureDeliveryAddress();
  const [pricedService] = await withPrices([service], place, last && [last]);
  const price = pricedService?.price ?? service.price;
  return { ...service, price: price && withoutEmptySalePrice(price) };
}
