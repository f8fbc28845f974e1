import { toMinorUnits } from '@/features/payment/shared/amounts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getPackageAmountList } from '../../data/packages';

interface Wanted {
  PackageIds: string;
  /** Packages of hospitals have a price for each facility. */
  facilityId?: string;
}

async function readPrice(params: Wanted) {
  const [price] = await ask(getPackageAmountList, { params });
  if (!price) throw { errorCode: 'no price', data: {} };
  return toMinorUnits(price.amount);
}

/** What a package costs today, in whole minor units. Whether it costs less to pay online, its booking says. */
export const usePackagePrice = (wanted: Wanted | null) => useRead(wanted, readPrice);
