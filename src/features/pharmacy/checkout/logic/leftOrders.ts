import { PAYMENT_STATUS } from '@/base/constants/payments';
import { store } from '@/base/store/handle';
import { forgetPayment, openPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchase';
import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import { ORDER_KIND } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { confirmation, stateIn } from './confirmation';
import type { ShopOrder } from './order';

/** Mostly nobody waits for it, so no loader covers the screen. */
export const callOff = ({ orderId }: ShopOrder, reason: string) =>
  ask(cancelOrder, { params: { orderId, reason, ...asCustomer() }, showLoader: false });

/** Somebody has closed the page of its payment without paying, or has never seen it. */
async function isLeft({ thing, order, ...payment }: Payment<ShopOrder>) {
  if (payment.isNew) return true;
  if (payment.isUnderway || payment.isUndecided || payment.isAsking) return false;
  return stateIn(await confirmation(thing, order.reference)) === PAYMENT_STATUS.STARTED;
}

const everydayCart = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Cancels unpaid orders of other carts, since they hold products and points. Only an order of the same cart can still
 * be paid. The products themselves are still in the everyday cart.
 */
export async function cancelLeftOrders(cartId = everydayCart()) {
  const begun = openPayments().filter(({ kind }) => kind === ORDER_KIND) as Payment<ShopOrder>[];
  for (const payment of begun.filter(({ thing }) => thing.cartId !== cartId)) {
    try {
      if (!(await isLeft(payment))) continue;
      await callOff(payment.thing, 'Left unpaid');
      forgetPayment(ORDER_KIND, payment.thing.orderId);
    } catch {
      // The shop lets go of it by itself, after a while.
    }
  }
}
