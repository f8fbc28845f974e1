import { openInHome } from '@/base/navigation/home';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import type { OrderPlacedParams, ShopOrder } from './order';

/** Opens the result of an order in the home tab and closes the checkout, so that the buyer can't return to it. */
export const showOrderResult: PurchaseAdapter<ShopOrder>['showResult'] = (result, { order, method }) => {
  // If the order is placed without an answer for this payment, it may have been changed to cash in another window.
  const end = result.end === 'paid' && !result.answer ? 'unpaid' : result.end;
  const params: OrderPlacedParams = { order, end, method };
  openInHome('OrderPlaced', params);
};
