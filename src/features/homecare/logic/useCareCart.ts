import { useSelector } from 'react-redux';
import { analyticsAddtoCartEvent, analyticsRemoveFromCartEvent } from '@/base/analytics/events/homecare';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isInCareCart } from '../data/cartRecord';
import type { HomecareItem } from '../data/services';
import { addToCareCart, removeFromCareCart } from '../shared/careCart';

/** Where a service is shown, for analytics. */
export interface CareAnalyticsContext {
  screenName?: string;
  sectionName?: string;
  pageType?: string;
}

/** Whether a service is in the cart, and a function that adds or removes it. */
export function useCareCart(item: HomecareItem, analyticsContext: CareAnalyticsContext) {
  const t = useText();
  const isInCart = useSelector(isInCareCart(item.hisid));
  const canBeBooked = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.HC_APP_HOMECARE,
    keys: [FLAG_KEYS.HOMECARE_ENABLED],
  });

  const changeCart = useMutation(async () => {
    try {
      await (isInCart ? removeFromCareCart([item.hisid]) : addToCareCart(item));
    } catch (error) {
      return errorToast(error);
    }
    successToast(t(isInCart ? 'ServiceAndPackage.removeMsg' : 'ServiceAndPackage.addedMsg'));
    const report = isInCart ? analyticsRemoveFromCartEvent : analyticsAddtoCartEvent;
    report({ item, ...analyticsContext });
  });
  return {
    isInCart,
    /** Each market can switch off all bookings of care at home. */
    canBeBooked: canBeBooked === true,
    isChanging: changeCart.isPending,
    change: () => void changeCart.mutateAsync(),
  };
}
