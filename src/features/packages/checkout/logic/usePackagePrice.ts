import { toMinorUnits } from '@/features/payment/shared/amounts';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPackageAmountList } from '../../data/packages';

interface Wanted {
  PackageIds: string;
  /** Packages of hospitals have a price for each facility. */
  facilityId?: string;
}

async function readPrice(params: Wanted) {
  const [price] = await sendRequest(getPackageAmountList, { params });
  if (!price) throw { errorCode: 'no price', data: {} };
  const whole = toMinorUnits(price.amount);
  const online = toMinorUnits(price.onlineAmount) ?? whole;
  return { whole, online, discount: price.onlineDiscountPercentage ?? 0 };
}

/** What a package costs today, at the clinic and online, in whole minor units, and the online discount in percent. */
export const usePackagePrice = (wanted: Wanted | null) => useQuery(wanted, readPrice);
