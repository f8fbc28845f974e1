import { PAYMENT_STATUS } from '@/base/constants/payments';
import { pharmacyCallback } from '@/base/constants/websites';
import { isSameId } from '@/base/helpers/ids';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { getLocalizedText } from '@/base/texts/text';
import { openPaymentsFor } from '@/features/payment/data/openPayments';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { readIncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { isPageShown } from '@/platform/payments/hostedPage';
import { serverNow } from '@/server/network/clock';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getCartToOrder } from '../../data/cart';
import { createOrder, type PlacedOrder } from '../../data/checkout';
import { getCustomerParams } from '../../data/customer';
import type { CartLine } from '../../data/localCart';
import { ORDER_KIND as KIND, type OrderSummary, type OrderedCart } from '../../data/order';
import type { NewOrder } from '../../data/orderPayload';
import { getMyOrderJson } from '../../data/orders';
import { orderTitle } from '../../logic/orderTitle';
import { isOrderCancelled, isOrderUnpaid } from '../../orders/logic/orderMoney';
import { readOrder } from '../../orders/logic/readOrder';
import { withCustomerAndZone } from '../../shared/cart';
import { cancelAbandonedOrders, cancelShopOrder } from './abandonedOrders';
import { opensApplePayFirst, withApplePayToken } from './applePayToken';
import { fetchConfirmation, ifRefused, isConfirmedAsPaid, paymentStateOf } from './fetchConfirmation';
import { toOrderParams, type ShopOrder } from './order';
import { isCash, selectPaymentMethod } from './paymentModes';
import { showOrderResult } from './showOrderResult';

export interface OrderRequest extends NewOrder {
  cartId: string;
  /** The type of the cart, such as "RX". */
  cartType?: string;
  /** The products in the cart, and their quantities. */
  skus: string[];
  taken: OrderedCart;
}

/**
 * The highest age of an order whose answer was lost. An older order can contain the same products by chance. With a
 * lower limit, the right order could be missed.
 */
const LOST_MS = 24 * 60 * 60_000;

/** Whether at least the wanted quantity of each product is available. */
const containsAll = (available: readonly CartLine[], wanted: readonly CartLine[]) =>
  wanted.every(
    ({ sku, quantity }) =>
      available.reduce((sum, line) => (isSameId(line.sku, sku) ? sum + line.quantity : sum), 0) >= quantity,
  );

type Listed = readonly OrderSummary[];

/**
 * Finds an order whose answer was lost: its cart no longer exists, and it needs no online payment. The order has to be
 * less than a day old and contain the same products, since an older one could be found otherwise. Only the newest order
 * is checked, unless `selectCandidates` selects others.
 */
async function findLostOrder(
  order: ShopOrder,
  cartType = 'AE',
  selectCandidates = (orders: Listed): Listed => orders.slice(0, 1),
): Promise<ShopOrder | undefined> {
  const cart = await sendRequest(getCartToOrder, {
    params: withCustomerAndZone({ cartId: order.cartId, cart_type: cartType, page: 'CHECKOUT' }, false),
  }).catch(ifRefused);
  // After an order the server answers with the next cart, or with a refusal.
  const isStillOpen = cart && cart.cart_id === order.cartId && cart.total_quantity;
  if (isStillOpen) return undefined;
  const { body } = await sendRequest(getMyOrderJson, { params: getCustomerParams(), showLoader: false });
  for (const candidate of selectCandidates(body?.orders ?? [])) {
    // A cancelled order isn't the one that the buyer wants now.
    if (isOrderCancelled(candidate)) continue;
    const { order_id: orderId, rxOrder: isRxOrder, flash: isFlash } = candidate;
    const {
      payments,
      package_details,
      order_date = candidate.order_date,
    } = await readOrder({ order_id: orderId, isRxOrder, isFlash });
    if (isOrderUnpaid({ ...candidate, payments })) continue;
    if (serverNow() - Date.parse(order_date ?? '') > LOST_MS) return undefined;
    const orderedLines = package_details.flatMap(({ items }) =>
      items.map(({ sku_id, qty }) => ({ sku: sku_id, quantity: qty })),
    );
    const { taken } = order;
    if (containsAll(orderedLines, taken.lines))
      return { ...order, orderId, taken: { ...taken, isRxOrder, isFlash } };
  }
  return undefined;
}

/** The order before the shop has created it. */
function toOrder({ cartId, skus, taken, payment_options }: OrderRequest): ShopOrder {
  const [main, points] = payment_options;
  return {
    orderId: '',
    cartId,
    skus,
    taken,
    due: toMinorUnits(main?.amount) ?? 0,
    payments: payment_options.map(({ method, amount }) => ({ method, amount })),
    paymentType: main && selectPaymentMethod({ paymentMode: main.method }, main.amount, points?.amount ?? 0),
  };
}

/** Some shops call an order successful before it is paid: then only the URL of its payment page says so. */
const waitsForPaymentPage = (
  { due, payments: [main] = [] }: ShopOrder,
  { payment_url, payment_processing_url }: PlacedOrder,
) => !!due && !isCash({ paymentMode: main?.method ?? '' }) && !!(payment_url || payment_processing_url);

const shareProduct = ({ skus }: OrderRequest, before: { skus: string[] }) =>
  before.skus.some(sku => skus.includes(sku));

/**
 * Tells the payment engine how orders of the shop are paid. An unpaid order is cancelled by the shop, which makes its
 * cart available again.
 */
export const shopOrders: PurchaseAdapter<ShopOrder, OrderRequest> = {
  kind: KIND,
  contentOf: ({ payment_options: [, ...points], taken, ...request }) => ({
    ...request,
    lines: taken.lines,
    // Points pay for a part of the order, so they aren't only another payment method.
    points,
    card_id: undefined,
    convert_to_cod: undefined,
    user: undefined,
  }),
  replaces: shareProduct,
  replacesUnanswered: shareProduct,
  covers: (order, { taken }) => containsAll(order.taken.lines, taken.lines),
  updatesUnpaidOrder: true,
  // If the same cart was ordered again since, the shop has never received the first order.
  findUnansweredOrder: async (request, nextOrder) =>
    nextOrder?.cartId === request.cartId
      ? undefined
      : findLostOrder(toOrder(request), request.cartType, orders =>
          orders.filter(({ order_id }) => order_id !== nextOrder?.orderId),
        ),
  async placeOrder(request) {
    const { skus: _, cartType, taken: _taken, ...order } = request;
    const [main] = order.payment_options;
    const newOrder = toOrder(request);
    const { due } = newOrder;
    await cancelAbandonedOrders(order.cartId);
    const orderParams = { ...(await withApplePayToken(order)), userId: order.user.user_id };
    const params = userZoneValueSendToAPIs(withCustomerAndZone(orderParams, true), true);
    let placedOrder: PlacedOrder | undefined;
    try {
      placedOrder = (await sendRequest(createOrder, { params }))?.body;
      if (!placedOrder) throw NO_ANSWER_ERROR;
    } catch (error) {
      const lostOrder = isTransientError(error as ApiError)
        ? await findLostOrder(newOrder, cartType).catch(() => undefined)
        : undefined;
      if (lostOrder) return lostOrder;
      throw error;
    }
    const { order_id: orderId, transactionId, order_status: initialStatus } = placedOrder;
    const isAgreed = opensApplePayFirst(main?.method);
    const payment =
      initialStatus !== 'SUCCESS' || (!isAgreed && waitsForPaymentPage(newOrder, placedOrder))
        ? readIncludedPayment(
            orderId,
            placedOrder,
            { value: due, currencyCode: order.cart_currency },
            isAgreed,
          )
        : undefined;
    // Without an online payment, only the status "SUCCESS" means that the order is placed.
    const isOrdered = orderId && (payment ? initialStatus !== 'FAILED' : initialStatus === 'SUCCESS');
    if (!isOrdered) {
      // After another status than "FAILED" the order may exist, and the buyer would place it a second time.
      const lostOrder =
        initialStatus === 'FAILED' ? undefined : await findLostOrder(newOrder, cartType).catch(ifRefused);
      if (lostOrder) return lostOrder;
      throw {
        data: {
          message: placedOrder.errorMessage ?? getLocalizedText('EPharmacyCheckout.PaymentNotProcessed'),
        },
      };
    }
    return {
      ...newOrder,
      orderId,
      transactionId,
      initialStatus,
      due: payment?.amount?.value ?? due,
      payment,
    };
  },
  idOf: ({ orderId }) => orderId,
  amountOf: ({ due }) => due,
  includedPayment: ({ payment }) => payment,
  async fetchStatus(order) {
    // An order without an online payment exists only once it is placed.
    if (!order.payment) return { order, isPaid: true, isCancelled: false };
    const { reference } = order.payment;
    const state = openPaymentsFor(KIND, order.orderId).find(
      ({ paymentOrder }) => paymentOrder.reference === reference,
    )?.state;
    // The service doesn't know the payment until its page was opened. While the page is open, it accepts another card
    // after a refused one, but asking the shop could end the order.
    const isUndecided = state === 'new' || (state === 'opened' && isPageShown());
    const confirmation = isUndecided ? undefined : await fetchConfirmation(order, reference).catch(ifRefused);
    if (!confirmation) {
      // An unpaid order may have no record yet.
      const record = await readOrder(toOrderParams(order)).catch(ifRefused);
      return { order, isPaid: false, isCancelled: !!record && isOrderCancelled(record) };
    }
    return {
      order,
      isPaid: isConfirmedAsPaid(order, confirmation),
      isCancelled: confirmation.order_status === 'CANCELLED',
    };
  },
  // The payment is created with the order, and only once. If it is closed, the buyer orders the cart again.
  createPayment: () => Promise.reject(new Error('This payment is closed')),
  endings: () => ({ [pharmacyCallback('success')]: 'done', [pharmacyCallback('cancel')]: 'left' }),
  async fetchPaymentStatus(reference, order): Promise<PaymentOrder> {
    const confirmation = await fetchConfirmation(order, reference);
    return {
      reference,
      _embedded: { payment: [{ state: paymentStateOf(confirmation) }] },
      takesCash: confirmation.takesCash,
      reason: confirmation.errorMessage || undefined,
    };
  },
  async confirm(order, reference) {
    try {
      const confirmation = await fetchConfirmation(order, reference);
      if (confirmation.order_status === 'CANCELLED') return 'cancelled';
      return confirmation.order_status === 'FAILED' &&
        paymentStateOf(confirmation) === PAYMENT_STATUS.CAPTURED
        ? 'paidOrderGone'
        : 'exists';
    } catch {
      return 'unconfirmed';
    }
  },
  cancelUnpaid: () => Promise.resolve(true),
  refund: (order, reason = 'Paid, but not delivered') => cancelShopOrder(order, reason),
  completeUnpaid: (order, method, show) =>
    void show(() => showOrderResult({ end: 'unpaid' }, { order, method })),
  // The products are still in the cart.
  abandonedText: 'OrderPlaced.notPaid',
  resultScreens: ['OrderPlaced'],
  showResult: showOrderResult,
  showAlert: ({ orderId }, end) => showPaymentAlert(orderTitle(getLocalizedText, orderId), end),
};
