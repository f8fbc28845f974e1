import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { analyticsViewCart } from '@/base/analytics/events/viewCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import type { AnalyticsContext } from '../../shared/surroundings';
import { initiationSource } from './initiationSource';

/** A cart that is left sooner isn't reported as seen. */
const AFTER_MS = 500;

/** Reports hear of the cart once each time that somebody comes to it. */
export function useViewReport(
  cart: PharmacyCart | undefined,
  hasAddress: boolean,
  page: AnalyticsContext['page'],
) {
  const isSeen = useIsFocused() && !!cart;
  const report = useEffectEvent(() =>
    analyticsViewCart(cart, null, {
      delivery_address_availability: `${hasAddress}`,
      referrer_page: page.referrer_page,
      totalValue: cart?.total,
      initiation_source: initiationSource(),
    }),
  );
  useEffect(() => {
    if (!isSeen) return;
    const timer = setTimeout(() => report(), AFTER_MS);
    return () => clearTimeout(timer);
  }, [isSeen]);
}
