import { openInHome } from '@/base/navigation/home';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import type { OrderPlacedParams, ShopOrder } from './order';

/** Opens the result of an order in the home tab and closes the checkout, so that nobody gets back to it. */
export const tellOrderEnd: PurchaseAdapter<ShopOrder>['showResult'] = (ended, { thing: order, method }) => {
  // The order is placed though this payment has no answer: it may have been changed to cash in another window.
  const end = ended.end === 'paid' && !ended.answer ? 'unpaid' : ended.end;
  const params: OrderPlacedParams = { order, end, method };
  openInHome('OrderPlaced', params);
};
