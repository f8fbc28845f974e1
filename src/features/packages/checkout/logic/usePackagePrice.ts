import { toMinorUnits } from '@/features/payment/shared/amounts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getPackageAmountList } from '../../data/packages';

interface Wanted {
  PackageIds: string;
  /** A hospital has prices of its own in each of its houses. */
  facilityId?: string;
}

async function readPrice(params: Wanted) {
  const [price] = await ask(getPackageAmountList, { params });
  if (!price) throw { errorCode: 'no price', data: {} };
  return toMinorUnits(price.amount);
}

/** What a package costs today, in whole minor units. Whether it costs less to pay online, its booking says. */
export const usePackagePrice = (wanted: Wanted | null) => useRead(wanted, readPrice);
