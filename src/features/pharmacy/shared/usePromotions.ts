import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import { listOfCouponCode } from '../data/checkout';
import { contactOf } from './contactOf';

/** What banks and others give somebody who buys from the pharmacy; nothing when that can't be had. */
export function usePromotions() {
  const user = useSelector(signedInAccount);
  const params = {
    ...contactOf(user),
    moduleName: 'EPHARMACY',
    userId: user.userId,
    promoBannerType: ['bank_offers', 'others'],
  };
  const read = useOptionalQuery(params, wanted =>
    sendRequest(listOfCouponCode, { params: wanted, showLoader: false }),
  );
  return read.data?.body?.promoBanners ?? [];
}
