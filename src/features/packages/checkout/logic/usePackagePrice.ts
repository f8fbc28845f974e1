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
  const whole = toMinorUnits(price.amount);
  const online = toMinorUnits(price.onlineAmount) ?? whole;
  return {
    /** What it costs there, and in the application: whole minor units. */
    whole,
    online,
    /** In percent. */
    discount: online === whole ? 0 : (price.onlineDiscountPercentage ?? 0),
  };
}

/** What a package costs today. */
export const usePackagePrice = (wanted: Wanted | null) => useRead(wanted, readPrice);
