/*
 * Reports a view of the cart as soon as the screen has the focus and the cart is there, whichever
 * comes last.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { analyticsViewCart } from '@/base/analytics/events/viewCart';
import type { PharmacyCart } from '../../data/pharmacyCart';
import type { Surroundings } from '../../shared/surroundings';
import { initiationSource } from './initiationSource';

/** Says once for each visit that somebody looks at their cart. */
export function useCartReport(
  cart: PharmacyCart | undefined,
  hasAddress: boolean,
  page: Surroundings['page'],
) {
  const isSeen = useIsFocused() && !!cart;
  // Depends on isSeen alone, so a new price or address during a visit sends nothing more. Leaving
  // the screen makes it false, and returning reports again.
  useEffect(() => {
    if (!isSeen) return;
    analyticsViewCart(cart, null, {
      referrer_page: page.referrer_page,
      delivery_address_availability: `${hasAddress}`,
      initiation_source: initiationSource(),
      totalValue: cart.total,
    });
  }, [isSeen]);
}
