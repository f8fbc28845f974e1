import { toMinorUnits } from '@/features/payment/shared/amounts';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPackageAmountList } from '../../data/packages';

interface PriceRequest {
  PackageIds: string;
  /** Packages of hospitals have a price for each facility. */
  facilityId?: string;
}

async function readPrice(params: PriceRequest) {
  const [price] = await sendRequest(getPackageAmountList, { params });
  if (!price) throw { errorCode: 'no price', data: {} };
  const fullPrice = toMinorUnits(price.amount);
  // An online price of 0 means that there is none.
  const onlinePrice = toMinorUnits(price.onlineAmount) || fullPrice;
  return { fullPrice, onlinePrice, discount: price.onlineDiscountPercentage ?? 0 };
}

/**
 * Reads the current price of a package, at the clinic and online, in whole minor units, and the online discount in
 * percent.
 */
export const usePackagePrice = (request: PriceRequest | null) => useQuery(request, readPrice);
