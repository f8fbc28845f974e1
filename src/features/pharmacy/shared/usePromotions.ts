import { useSelector } from 'react-redux';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { listOfCouponCode } from '../data/checkout';

/** What banks and others give somebody who buys from the pharmacy; nothing when that can't be had. */
export function usePromotions() {
  const { userId, mobileNumber: userMobile, userProfileList } = useSelector(loggedInUserSelector());
  const own = userProfileList.find(({ resource }) => String(resource.id) === String(userId));
  const params = {
    userEmail: own?.resource.telecom?.find(({ system }) => system === 'email')?.value ?? '',
    userMobile,
    moduleName: 'EPHARMACY',
    userId,
    promoBannerType: ['bank_offers', 'others'],
  };
  const read = useRead(params, wanted => ask(listOfCouponCode, { params: wanted }));
  return read.data?.body?.promoBanners ?? [];
}
