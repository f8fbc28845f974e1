import { randomUUID } from 'node:crypto';
import { savedCardsOf } from '../bookings/savedCards.ts';
import { formatAmount } from '../formatAmount.ts';
import type { Cart, PlacedOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { findDeliveryZones } from '../seed/places.ts';
import { pointsOf } from '../services/loyalty/loyalty.ts';
import { cashPayment, priceCart, type CartPrice } from './cartLines.ts';
import { getCart, emptyCart, isPaymentPending, findOrderOfCart } from './carts.ts';
import { getCouponFault } from './coupons.ts';
import { getDeliveryAddress } from './getDeliveryAddress.ts';
import { saveFriendsCode } from './invitations.ts';
import { roundToCents, sum } from './money.ts';
import { isCancelledOrLost, stateOf } from './orderState.ts';
import { paymentModes } from './paymentOptions.ts';
import { getHeldPoints } from './points.ts';
import { currencyOf, getTitle } from './records.ts';

/** The body of an order request. Amounts may be texts. */
interface OrderRequest {
  total_cart_amount?: number | string;
  merge_shipment?: boolean;
  payment_options?: { method: string; amount: number | string; token?: unknown }[];
  card_id?: string;
  erx_id?: string;
  convert_to_cod?: boolean;
  shipping_address?: Record<string, string | undefined>;
  delivery_instructions?: PlacedOrder['instructions'];
}

const refusal = (en: string, ar: string, status = 409) => refuse(status, { en, ar });

/** Refuses the order if products have sold out, or if its total isn't the present price of the cart. */
function checkCart(
  call: PatientCall,
  cart: Cart,
  { lines, discountable, total }: CartPrice,
  request: OrderRequest,
) {
  if (!lines.length) throw refusal('Your cart is empty.', 'سلتك فارغة.');
  for (const { product, item, quantity, isAvailable } of lines.filter(({ isFree }) => !isFree)) {
    const { en: name, ar: arabic } = getTitle(product);
    const available = isAvailable ? item.availableStock : 0;
    if (!available) throw refusal(`${name} has just sold out.`, `نفدت للتو: ${arabic}.`);
    if (available < quantity)
      throw refusal(`Only ${available} left of ${name}.`, `الكمية المتبقية من ${arabic}: ${available}.`);
  }
  if (Math.abs(Number(request.total_cart_amount) - total) < 0.01) return;
  const fault = cart.coupon && getCouponFault(call, cart, cart.coupon, discountable);
  if (fault) {
    delete cart.coupon;
    throw refuse(409, fault);
  }
  const cost = formatAmount(total, currencyOf(call));
  throw refusal(
    `Your cart costs ${cost.en} now. Please have another look at it.`,
    `أصبحت قيمة سلتك ${cost.ar}. يرجى مراجعتها مرة أخرى.`,
  );
}

function checkPrescription({ state, account }: PatientCall, cart: Cart, { lines }: CartPrice, erxId = '') {
  const isMissing = lines.some(
    ({ product }) => product.needsPrescription && !cart.prescribed?.includes(product.sku),
  );
  const paper = Object.hasOwn(state.paperPrescriptions, erxId) ? state.paperPrescriptions[erxId] : undefined;
  // A prescription that a guest has uploaded has no account yet. It belongs to the person who signs in and knows its id.
  const isOwn = !!paper?.files.length && [account.id, ''].includes(paper.accountId);
  if (isMissing && !isOwn) throw refusal('We need your prescription first.', 'نحتاج إلى وصفتك الطبية أولًا.');
}

function checkAddress({ country }: PatientCall, { shipping_address: address = {} }: OrderRequest) {
  const { latitude, longitude, address_line1, phone_number } = address;
  if (!address_line1 || !phone_number) throw refusal('Where should we bring it?', 'إلى أين نوصل طلبك؟', 400);
  if (!findDeliveryZones(country, Number(latitude), Number(longitude)).length)
    throw refusal('We don’t deliver there yet.', 'لا نوصل إلى هذا العنوان بعد.');
}

/** Checks the payment options of a request: points and one other option, which together have to cover the total. */
function getPayment(call: PatientCall, cart: Cart, total: number, request: OrderRequest) {
  const { state, account, now } = call;
  const [mainOption, ...otherOptions] = request.payment_options ?? [];
  const points = roundToCents(sum(otherOptions.map(({ amount }) => Number(amount))));
  const mode = mainOption?.method ?? '';
  const isCash = mode === 'COD';
  const amountDue = roundToCents(total + (isCash ? cashPayment.fee : 0));
  if (!paymentModes.includes(mode) || otherOptions.some(({ method }) => method !== 'LOYALTY'))
    throw refusal(
      'This way to pay isn’t available. Please choose another.',
      'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
      400,
    );
  const maxTotal = formatAmount(cashPayment.maxTotal, currencyOf(call));
  if (isCash && total > cashPayment.maxTotal)
    throw refusal(`We take up to ${maxTotal.en} in cash.`, `الحد الأقصى للدفع نقدًا هو ${maxTotal.ar}.`);
  if (Math.abs(Number(mainOption!.amount) + points - amountDue) >= 0.01)
    throw refusal('These amounts don’t make the whole.', 'المبالغ لا تساوي الإجمالي.', 400);
  const balance =
    pointsOf(call, [account.patientId]).amount - getHeldPoints(state, account.patientId, now, cart.id);
  if (points > 0 && points > balance + 0.001)
    throw refusal('You don’t have enough points.', 'رصيد نقاطك غير كافٍ.');
  const card = savedCardsOf(state, account, now).find(({ cardToken }) => cardToken === request.card_id);
  if (mode === 'SAVED_CARD' ? !card || card.isExpired : request.card_id)
    throw refusal('This card can’t be used.', 'لا يمكن استخدام هذه البطاقة.');
  const onlineAmount = roundToCents(amountDue - points);
  return {
    mode,
    points,
    amountDue,
    onlineAmount,
    card: mode === 'SAVED_CARD' ? card : undefined,
    isCash,
    isAgreed: mode === 'APPLE_PAY' && !!mainOption!.token,
  };
}

/** Creates a payment order, whose page returns to the website. */
function createPaymentOrder(
  call: PatientCall,
  id: string,
  { onlineAmount, card, isAgreed }: ReturnType<typeof getPayment>,
) {
  const { state, account, url, country } = call;
  const reference = randomUUID();
  const returnUrl = `${url.origin}/website/${country.toLowerCase()}/online-pharmacy/payment/`;
  state.orders[reference] = {
    reference,
    appointmentId: id,
    userId: account.patientId,
    amount: Math.round(onlineAmount * 100),
    currency: currencyOf(call),
    state: 'STARTED',
    redirectUrl: `${returnUrl}success`,
    cancelUrl: `${returnUrl}cancel`,
    card,
    isAgreed,
  };
  return reference;
}

const isSamePayment = (
  { state }: PatientCall,
  order: PlacedOrder,
  { lines }: Cart,
  { mode, points, amountDue, card }: ReturnType<typeof getPayment>,
) =>
  order.paymentMode === mode &&
  (!card || state.orders[order.reference ?? '']?.card?.cardToken === card.cardToken) &&
  order.points === points &&
  order.total === amountDue &&
  JSON.stringify(order.lines) === JSON.stringify(lines);

/**
 * Places the order for a cart, but only once: the same request again returns the same order. As long as that isn't paid, the
 * buyer can choose another payment option, which closes the earlier payment.
 */
export function placeOrder(call: PatientCall, cartId: string, request: OrderRequest): PlacedOrder {
  const { state, account, now } = call;
  const lastOrder = findOrderOfCart(call, cartId);
  // While the bank checks the payment of an order, the order stays as it is: a changed cart becomes another order.
  const isAtBank =
    state.orders[lastOrder?.reference ?? '']?.state === 'AWAIT_3DS' &&
    JSON.stringify(lastOrder!.lines) !== JSON.stringify(state.carts[cartId]?.lines);
  const existingOrder =
    lastOrder && !isCancelledOrLost(state, lastOrder) && !isAtBank ? lastOrder : undefined;
  if (existingOrder && stateOf(state, existingOrder, now) === 'PLACED') return existingOrder;
  const cart = getCart(call, cartId);
  const cartPrice = priceCart(call, cart, request.merge_shipment);
  checkCart(call, cart, cartPrice, request);
  checkPrescription(call, cart, cartPrice, request.erx_id);
  checkAddress(call, request);
  const payment = getPayment(call, cart, cartPrice.total, request);
  // Keep a started payment if products and amounts are the same. The address and the delivery time may have changed.
  const openReference =
    isPaymentPending(call, existingOrder) && isSamePayment(call, existingOrder!, cart, payment)
      ? existingOrder!.reference
      : undefined;
  if (existingOrder?.reference && !openReference) state.orders[existingOrder.reference]!.state = 'FAILED';
  state.placedOrders = state.placedOrders.filter(order => order !== existingOrder);
  const id = existingOrder?.id ?? `${710_000 + state.placedOrders.length}`;
  const { flat_number, building_name, address_line1, first_name, last_name } = request.shipping_address!;
  const kinds = new Set(cartPrice.lines.map(({ kind }) => kind));
  const order: PlacedOrder = {
    id,
    cartId: cart.id,
    owner: cart.owner,
    patientId: account.patientId,
    method: kinds.has('FLASH') ? 'Flash' : kinds.has('EXPRESS') ? 'Express' : 'Standard',
    placedAt: now,
    country: call.country,
    ...getDeliveryAddress({
      userName: [first_name, last_name].join(' ').trim(),
      flatNumber: flat_number,
      buildingName: building_name,
      formattedAddress: address_line1,
    }),
    lines: { ...cart.lines },
    bought: cartPrice.lines
      .filter(({ isAvailable }) => isAvailable)
      .map(({ product, quantity, price, listPrice, kind, isFree }) => ({
        sku: product.sku,
        quantity,
        price,
        listPrice,
        kind,
        isFree,
      })),
    charges: [
      ...cartPrice.charges.map(({ code, value }) => ({ code, value })),
      ...(payment.isCash ? [{ code: 'cashOnDeliveryFee', value: cashPayment.fee }] : []),
    ],
    coupon: cartPrice.coupon ? { code: cart.coupon!, value: cartPrice.coupon } : undefined,
    points: payment.points,
    total: payment.amountDue,
    paymentMode: payment.mode,
    reference:
      payment.isCash || !payment.onlineAmount
        ? undefined
        : (openReference ?? createPaymentOrder(call, id, payment)),
    erxId: request.erx_id,
    instructions: request.delivery_instructions ?? [],
  };
  state.placedOrders.push(order);
  saveFriendsCode(call, account.patientId, order.coupon?.code);
  if (!order.reference) emptyCart(state, order);
  return order;
}
