import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { analyticsViewCart } from '@/base/analytics/events/viewCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { initiationSource } from './initiationSource';

/** A cart that the user leaves sooner isn't reported. */
const AFTER_MS = 500;

/** Reports the cart once each time that the user opens it. */
export function useReportCartView(
  cart: PharmacyCart | undefined,
  hasAddress: boolean,
  page: AnalyticsContext['page'],
) {
  const isVisible = useIsFocused() && !!cart;
  const report = useEffectEvent(() =>
    analyticsViewCart(cart, null, {
      delivery_address_availability: `${hasAddress}`,
      referrer_page: page.referrer_page,
      totalValue: cart?.total,
      initiation_source: initiationSource(),
    }),
  );
  useEffect(() => {
    if (!isVisible) return;
    const timer = setTimeout(() => report(), AFTER_MS);
    return () => clearTimeout(timer);
  }, [isVisible]);
}
