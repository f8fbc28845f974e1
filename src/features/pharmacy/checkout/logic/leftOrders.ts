import { PAYMENT_STATUS } from '@/base/constants/payments';
import { store } from '@/base/store/handle';
import { markPaymentDropped, mainPaymentFor, allOpenPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import { ORDER_KIND } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { confirmation, stateIn } from './confirmation';
import type { ShopOrder } from './order';

/** Mostly nobody waits for it, so no loader covers the screen. */
export const callOff = ({ orderId }: ShopOrder, reason: string) =>
  sendRequest(cancelOrder, { params: { orderId, reason, ...asCustomer() }, showLoader: false });

/**
 * Somebody has closed the page of its payment without paying, or nobody has seen it. That is for the shop to say: on another
 * phone it can be paid, or ordered for cash, by now.
 */
async function isLeft(payment: Payment<ShopOrder>) {
  const { thing, order, state } = payment;
  if (state !== 'new' && state !== 'left') return false;
  const found = await confirmation(thing, order.reference).catch((error: ApiError) => {
    // The shop needn't know of a payment before its page was seen.
    if (state === 'left' || isTransientError(error)) throw error;
  });
  const isUnpaid = !found || (stateIn(found) === PAYMENT_STATUS.STARTED && found.order_status !== 'SUCCESS');
  // Its buyer can have gone back to its page meanwhile.
  return isUnpaid && mainPaymentFor(ORDER_KIND, thing.orderId) === payment;
}

const everydayCart = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Cancels unpaid orders of other carts, since they hold products and points. Only an order of the same cart can still
 * be paid. The products themselves are still in the everyday cart.
 */
export async function cancelLeftOrders(cartId = everydayCart()) {
  const begun = allOpenPayments().filter(({ kind }) => kind === ORDER_KIND) as Payment<ShopOrder>[];
  for (const payment of begun.filter(({ thing }) => thing.cartId !== cartId)) {
    try {
      if (!(await isLeft(payment))) continue;
      await callOff(payment.thing, 'Left unpaid');
      markPaymentDropped(payment);
    } catch {
      // The shop lets go of it by itself, after a while.
    }
  }
}
