import { PAYMENT_STATUS } from '@/base/constants/payments';
import { store } from '@/base/store/store';
import { markPaymentDropped, mainPaymentFor, allOpenPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getCustomerParams } from '../../data/customer';
import { ORDER_KIND } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { isPaidOnDelivery } from '../../orders/logic/getPaymentMethodAttributes';
import { readOrder } from '../../orders/logic/readOrder';
import { fetchConfirmation, ifRefused, isConfirmedAsPaid, paymentStateOf } from './fetchConfirmation';
import { toOrderParams, type ShopOrder } from './order';

/** Usually nobody waits for the answer, so no loader covers the screen. */
export const cancelShopOrder = ({ orderId }: ShopOrder, reason: string) =>
  sendRequest(cancelOrder, { params: { orderId, reason, ...getCustomerParams() }, showLoader: false });

/**
 * Whether the buyer has closed the payment page without paying, or has never seen it. Only the shop can say this: the
 * order may have been paid on another phone, or changed to cash.
 */
async function isAbandoned(payment: Payment<ShopOrder>) {
  const { order, paymentOrder, state } = payment;
  if (state !== 'new' && state !== 'left') return false;
  const confirmation = await fetchConfirmation(order, paymentOrder.reference).catch((error: ApiError) => {
    // The shop may not know a payment whose page was never opened.
    if (state === 'left' || isTransientError(error)) throw error;
  });
  const isUnpaid =
    !confirmation ||
    (paymentStateOf(confirmation) === PAYMENT_STATUS.STARTED && !isConfirmedAsPaid(order, confirmation));
  if (!isUnpaid) return false;
  // An order that was changed to cash can have the same status as before. Then only its record says so.
  const record = await readOrder(toOrderParams(order)).catch(ifRefused);
  if (record?.payments.some(isPaidOnDelivery)) return false;
  // The buyer may have returned to the payment page meanwhile.
  return mainPaymentFor(ORDER_KIND, order.orderId) === payment;
}

const everydayCartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Cancels unpaid orders of other carts, since they reserve products and points. An order of the same cart isn't
 * cancelled, since it can still be paid. The products themselves are still in the everyday cart.
 */
export async function cancelAbandonedOrders(cartId = everydayCartId()) {
  const payments = allOpenPayments().filter(({ kind }) => kind === ORDER_KIND) as Payment<ShopOrder>[];
  for (const payment of payments.filter(({ order }) => order.cartId !== cartId)) {
    try {
      if (!(await isAbandoned(payment))) continue;
      await cancelShopOrder(payment.order, 'Left unpaid');
      markPaymentDropped(payment);
    } catch {
      // The shop cancels the order by itself after a while.
    }
  }
}
