import { pharmacyCallback } from '@/base/constants/websites';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { getLocalizedText } from '@/base/texts/text';
import { forgetPayment, openPayments } from '@/features/payment/data/openPayments';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { openedPayment } from '@/features/payment/shared/openedPayment';
import type { Payment, Purchase } from '@/features/payment/shared/purchase';
import { ask } from '@/server/network/wrapper';
import { createOrder, PaymentConfirmationV3, type Confirmation } from '../../data/checkout';
import type { NewOrder } from '../../data/orderPayload';
import { cancelOrder } from '../../data/orders';
import { withCustomer } from '../../shared/cart';
import { isAgreedFirst, withAgreement } from './agreedPayment';
import type { ShopOrder } from './order';
import { selectPaymentMethod } from './paymentModes';
import { tellOrderEnd } from './tellOrderEnd';

const KIND = 'order';
/** Such a payment can still be left for another one. */
const HARMLESS = ['STARTED', 'FAILED', 'REVERSED'];

/** How an order and a payment for it stand. */
async function confirmation({ orderId, transactionId = orderId }: ShopOrder, reference = '') {
  const payment = {
    paymentSignature: '' as const,
    paymentTransactionId: reference === orderId ? '' : reference,
    transactionId,
  };
  const { body, showCod } = await ask(PaymentConfirmationV3, {
    params: userZoneValueSendToAPIs(payment, true),
  });
  if (!body) throw new Error('Nobody knows this payment');
  return { ...body, takesCash: showCod !== 'false' };
}

/** The payment service's own word, which only a payment that hasn't ended well has. */
const stateIn = ({ transactionStatus, niStatus = '' }: Confirmation) =>
  transactionStatus === 'FAILED' ? niStatus : 'CAPTURED';

const isOfShop = (payment: Payment): payment is Payment<ShopOrder> => payment.kind === KIND;

/** The payment of an earlier order of the same cart that may still take money. */
async function undecided(cartId: string): Promise<ShopOrder | undefined> {
  const begun = openPayments()
    .filter(isOfShop)
    .find(({ thing }) => thing.cartId === cartId);
  if (!begun) return undefined;
  const state = stateIn(await confirmation(begun.thing, begun.order.reference));
  return HARMLESS.includes(state) ? undefined : begun.thing;
}

/** Orders of the shop as something that is bought. Without its money an order is lost by itself, and its cart is there again. */
export const shopOrders: Purchase<ShopOrder, NewOrder & { cartId: string }> = {
  kind: KIND,
  async place(order) {
    const { cartId } = order;
    const [main, points] = order.payment_options;
    const due = toMinorUnits(main?.amount) ?? 0;
    const former = await undecided(cartId);
    if (former) return { ...former, due };
    const wanted = { ...(await withAgreement(order)), userId: order.user.user_id };
    const { body } = await ask(createOrder, {
      params: userZoneValueSendToAPIs(withCustomer(wanted, true), true),
    });
    if (!body?.order_id || body.order_status === 'FAILED')
      throw {
        data: { message: body?.errorMessage ?? getLocalizedText('EPharmacyCheckout.PaymentNotProcessed') },
      };
    const { order_id: orderId, transactionId } = body;
    const asked = { value: due, currencyCode: order.cart_currency };
    const payment = openedPayment(orderId, body, asked, isAgreedFirst(main?.method));
    return {
      orderId,
      transactionId,
      cartId,
      due: payment?.amount?.value ?? due,
      paymentType:
        main && selectPaymentMethod({ paymentMode: main.method }, main.amount, points?.amount ?? 0),
      payment,
    };
  },
  idOf: ({ orderId }) => orderId,
  amountOf: ({ due }) => due,
  async look(order) {
    const reference = order.payment?.reference;
    const found = await confirmation(order, reference);
    return {
      thing: order,
      // Another phone can have paid it in another way.
      isPaid: stateIn(found) === 'CAPTURED' || found.order_status === 'SUCCESS',
      isCancelled: found.order_status === 'CANCELLED',
      reference,
    };
  },
  // An order has its payment from the beginning. Where that can't be made any more, it is ordered anew.
  order: () => Promise.reject(new Error('This payment is closed')),
  endings: () => ({ [pharmacyCallback('success')]: 'done', [pharmacyCallback('cancel')]: 'left' }),
  async status(reference, order): Promise<PaymentOrder> {
    const found = await confirmation(order, reference);
    const opened = order.payment?.reference === reference ? order.payment : undefined;
    return {
      reference,
      amount: opened?.amount ?? { value: order.due, currencyCode: '' },
      _links: opened?._links,
      _embedded: {
        payment: [{ state: stateIn(found), ...(opened?.card && { savedCard: { maskedPan: opened.card } }) }],
      },
      takesCash: found.takesCash,
      reason: found.errorMessage || undefined,
    };
  },
  async confirm(order, reference) {
    try {
      const found = await confirmation(order, reference);
      if (found.order_status === 'CANCELLED') return 'cancelled';
      return found.order_status === 'FAILED' && stateIn(found) === 'CAPTURED' ? 'gone' : 'stands';
    } catch {
      return 'unconfirmed';
    }
  },
  callOff: () => Promise.resolve(true),
  giveBack: ({ orderId }) => ask(cancelOrder, { params: { orderId, reason: 'Paid, but not delivered' } }),
  finishUnpaid(order, method) {
    // An earlier attempt by card is over.
    forgetPayment(KIND, order.orderId);
    tellOrderEnd({ end: 'unpaid' }, { thing: order, method });
  },
  tell: tellOrderEnd,
};
