/*
 * Homecare cart events, whose add and remove texts equal the pharmacy's.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

export const GA_HOMECARE = fixedNames({
  ADD_TO_CART: 'add_to_cart',
  REMOVE_FROM_CART: 'remove_from_cart',
  RX_BOTTOM_SHEET: 'rx_bottom_sheet',
});
