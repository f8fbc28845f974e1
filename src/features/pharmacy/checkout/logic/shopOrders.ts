import { PAYMENT_STATUS } from '@/base/constants/payments';
import { pharmacyCallback } from '@/base/constants/websites';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { getLocalizedText } from '@/base/texts/text';
import { openPaymentsFor } from '@/features/payment/data/openPayments';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { readIncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { isTransientError, NO_ANSWER_ERROR, type ApiError } from '@/server/network/send';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/wrapper';
import { getCartToOrder } from '../../data/cart';
import { createOrder, type PlacedOrder } from '../../data/checkout';
import { asCustomer } from '../../data/customer';
import { ORDER_KIND as KIND, type OrderSummary, type TakenAlong } from '../../data/order';
import type { CartLine } from '../../data/localCart';
import type { NewOrder } from '../../data/orderPayload';
import { getMyOrderJson } from '../../data/orders';
import { isOrderCancelled, isOrderUnpaid } from '../../orders/logic/orderMoney';
import { readOrder } from '../../orders/logic/readOrder';
import { withCustomer } from '../../shared/cart';
import { orderTitle } from '../../logic/orderTitle';
import { isAgreedFirst, withAgreement } from './agreedPayment';
import { confirmation, stateIn } from './confirmation';
import { callOff, cancelLeftOrders } from './leftOrders';
import type { ShopOrder } from './order';
import { selectPaymentMethod } from './paymentModes';
import { tellOrderEnd } from './tellOrderEnd';

export interface OrderRequest extends NewOrder {
  cartId: string;
  /** The type of the cart, such as "RX". */
  cartType?: string;
  /** What is in the cart, and how much of each. */
  skus: string[];
  taken: TakenAlong;
}

/** Turns a refusal into undefined: the thing doesn't exist. A lost answer stays an error. */
function ifRefused(error: ApiError): undefined {
  if (isTransientError(error)) throw error;
}

/** An order of before can have the same products. A shorter time would miss the right one. */
const LOST_MS = 24 * 60 * 60_000;

/** Whether there are at least as many of each product. */
const holdsAll = (held: readonly CartLine[], wanted: readonly CartLine[]) =>
  wanted.every(
    ({ sku, quantity }) =>
      held.reduce((sum, line) => (line.sku === sku ? sum + line.quantity : sum), 0) >= quantity,
  );

type Listed = readonly OrderSummary[];

/**
 * Finds an order whose answer was lost: its cart is gone, and it needs no payment. It has to be of today and to have the same
 * products, since it can be an earlier one. It is the newest, unless others have been ordered since.
 */
async function findLostOrder(
  order: ShopOrder,
  cartType = 'AE',
  among = (orders: Listed): Listed => orders.slice(0, 1),
): Promise<ShopOrder | undefined> {
  const cart = await sendRequest(getCartToOrder, {
    params: withCustomer({ cartId: order.cartId, cart_type: cartType, page: 'CHECKOUT' }, false),
  }).catch(ifRefused);
  // After an order the server answers with the next cart, or with a refusal.
  const isStillOpen = cart && cart.cart_id === order.cartId && cart.total_quantity;
  if (isStillOpen) return undefined;
  const { body } = await sendRequest(getMyOrderJson, { params: asCustomer(), showLoader: false });
  for (const one of among(body?.orders ?? [])) {
    // One that was called off since isn't what is wanted now.
    if (isOrderCancelled(one) || isOrderUnpaid(one)) continue;
    const { package_details, order_date = one.order_date } = await readOrder({ order_id: one.order_id });
    if (serverNow() - Date.parse(order_date ?? '') > LOST_MS) return undefined;
    const held = package_details.flatMap(({ items }) =>
      items.map(({ sku_id, qty }) => ({ sku: sku_id, quantity: qty })),
    );
    if (holdsAll(held, order.taken?.lines ?? [])) return { ...order, orderId: one.order_id };
  }
  return undefined;
}

/** What was wanted, before there is an order. */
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

const shareProduct = ({ skus }: OrderRequest, before: { skus?: string[] }) =>
  !!before.skus?.some(sku => skus.includes(sku));

/**
 * Tells the payment engine how orders of the shop are paid. An unpaid order is cancelled by the shop, which makes its
 * cart available again.
 */
export const shopOrders: PurchaseAdapter<ShopOrder, OrderRequest> = {
  kind: KIND,
  contentOf: ({ payment_options: [, ...points], taken, ...request }) => ({
    ...request,
    lines: taken.lines,
    // They pay a part of it, so they aren't only another way.
    points,
    card_id: undefined,
    convert_to_cod: undefined,
    user: undefined,
  }),
  replaces: shareProduct,
  replacesUnanswered: shareProduct,
  covers: (order, { skus, taken }) =>
    order.taken ? holdsAll(order.taken.lines, taken.lines) : skus.every(sku => order.skus?.includes(sku)),
  updatesUnpaidOrder: true,
  // What was ordered since with the same cart shows that the first has never arrived.
  findUnansweredOrder: async (request, next) =>
    next?.cartId === request.cartId
      ? undefined
      : findLostOrder(toOrder(request), request.cartType, orders =>
          orders.filter(({ order_id }) => order_id !== next?.orderId),
        ),
  async placeOrder(request) {
    const { skus: _, cartType, taken: _taken, ...order } = request;
    const [main] = order.payment_options;
    const thing = toOrder(request);
    const { due } = thing;
    await cancelLeftOrders(order.cartId);
    const wanted = { ...(await withAgreement(order)), userId: order.user.user_id };
    const params = userZoneValueSendToAPIs(withCustomer(wanted, true), true);
    let placed: PlacedOrder | undefined;
    try {
      placed = (await sendRequest(createOrder, { params }))?.body;
      if (!placed) throw NO_ANSWER_ERROR;
    } catch (error) {
      const found = isTransientError(error as ApiError)
        ? await findLostOrder(thing, cartType).catch(() => undefined)
        : undefined;
      if (found) return found;
      throw error;
    }
    const payment =
      placed && placed.order_status !== 'SUCCESS'
        ? readIncludedPayment(
            placed.order_id,
            placed,
            { value: due, currencyCode: order.cart_currency },
            isAgreedFirst(main?.method),
          )
        : undefined;
    // Without an online payment, only the status "SUCCESS" means that the order is placed.
    const isOrdered =
      placed?.order_id && (payment ? placed.order_status !== 'FAILED' : placed.order_status === 'SUCCESS');
    if (!isOrdered)
      throw {
        data: { message: placed?.errorMessage ?? getLocalizedText('EPharmacyCheckout.PaymentNotProcessed') },
      };
    const { order_id: orderId, transactionId } = placed!;
    return { ...thing, orderId, transactionId, due: payment?.amount?.value ?? due, payment };
  },
  idOf: ({ orderId }) => orderId,
  amountOf: ({ due }) => due,
  includedPayment: ({ payment }) => payment,
  async fetchStatus(order) {
    // An order without an online payment exists only once it is placed.
    if (!order.payment) return { thing: order, isPaid: true, isCancelled: false };
    const { reference } = order.payment;
    // Until the payment page was opened, the service has no state of the payment.
    const isNew = openPaymentsFor(KIND, order.orderId).some(
      known => known.order.reference === reference && known.state === 'new',
    );
    const found = isNew ? undefined : await confirmation(order, reference).catch(ifRefused);
    if (!found) {
      // An unpaid order may have no record yet.
      const record = await readOrder({ order_id: order.orderId }).catch(ifRefused);
      return { thing: order, isPaid: false, isCancelled: !!record && isOrderCancelled(record) };
    }
    return {
      thing: order,
      // Another phone can have paid it in another way.
      isPaid: stateIn(found) === PAYMENT_STATUS.CAPTURED || found.order_status === 'SUCCESS',
      isCancelled: found.order_status === 'CANCELLED',
    };
  },
  // The payment is opened with the order, and can't be opened again. If it is closed, the cart is ordered anew.
  createPayment: () => Promise.reject(new Error('This payment is closed')),
  endings: () => ({ [pharmacyCallback('success')]: 'done', [pharmacyCallback('cancel')]: 'left' }),
  async fetchPaymentStatus(reference, order): Promise<PaymentOrder> {
    const found = await confirmation(order, reference);
    return {
      reference,
      _embedded: { payment: [{ state: stateIn(found) }] },
      takesCash: found.takesCash,
      reason: found.errorMessage || undefined,
    };
  },
  async confirm(order, reference) {
    try {
      const found = await confirmation(order, reference);
      if (found.order_status === 'CANCELLED') return 'cancelled';
      return found.order_status === 'FAILED' && stateIn(found) === PAYMENT_STATUS.CAPTURED
        ? 'gone'
        : 'stands';
    } catch {
      return 'unconfirmed';
    }
  },
  cancelUnpaid: () => Promise.resolve(true),
  refund: (order, reason = 'Paid, but not delivered') => callOff(order, reason),
  completeUnpaid: (thing, method, show) =>
    void show(() => tellOrderEnd({ end: 'unpaid' }, { thing, method })),
  // The cart is still full.
  abandonedText: 'OrderPlaced.notPaid',
  resultScreens: ['OrderPlaced'],
  showResult: tellOrderEnd,
  showAlert: ({ orderId }, end) => showPaymentAlert(orderTitle(getLocalizedText, orderId), end),
};
