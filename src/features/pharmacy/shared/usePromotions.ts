import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { listOfCouponCode } from '../data/checkout';
import { contactOf } from './contactOf';

/** Offers of banks and partners to the pharmacy's buyers; an empty list if they can't be read. */
export function usePromotions() {
  const user = useSelector(signedInAccount);
  const params = {
    ...contactOf(user),
    moduleName: 'EPHARMACY',
    userId: user.userId,
    promoBannerType: ['bank_offers', 'others'],
  };
  const query = useOptionalQuery(params, request =>
    sendRequest(listOfCouponCode, { params: request, showLoader: false }),
  );
  return query.data?.body?.promoBanners ?? [];
}
