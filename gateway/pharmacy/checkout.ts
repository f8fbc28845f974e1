import { randomUUID } from 'node:crypto';
import { amountCalled } from '../counted.ts';
import type { PatientCall } from '../doors.ts';
import type { Cart, PlacedOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import { zonesAt } from '../seed/places.ts';
import { pointsOf } from '../services/loyalty/loyalty.ts';
import { savedCardsOf } from '../bookings/keptCards.ts';
import { cash, priced, type Priced } from './cartLines.ts';
import { cartCalled, emptyCart, isWaiting, orderOfCart } from './carts.ts';
import { couponFault } from './coupons.ts';
import { rememberFriendsCode } from './invitations.ts';
import { cents, sum } from './money.ts';
import { isGone, stateOf } from './orderState.ts';
import { paymentModes } from './paymentOptions.ts';
import { heldPoints } from './points.ts';
import { currencyOf, titleOf } from './records.ts';
import { whereTo } from './whereTo.ts';

/** As the application sends an order. Amounts may be texts. */
interface Wanted {
  total_cart_amount?: number | string;
  merge_shipment?: boolean;
  payment_options?: { method: string; amount: number | string; token?: unknown }[];
  card_id?: string;
  erx_id?: string;
  convert_to_cod?: boolean;
  shipping_address?: Record<string, string | undefined>;
  delivery_instructions?: PlacedOrder['instructions'];
}

const no = (en: string, ar: string, status = 409) => refuse(status, { en, ar });

/** Refuses an order of products that have sold out, or at another total than the cart's present one. */
function checkCart(call: PatientCall, cart: Cart, { lines, reducible, total }: Priced, wanted: Wanted) {
  if (!lines.length) throw no('Your cart is empty.', 'سلتك فارغة.');
  for (const { ware, item, quantity, isThere } of lines.filter(({ isFree }) => !isFree)) {
    const { en: name, ar: arabic } = titleOf(ware);
    const left = isThere ? item.availableStock : 0;
    if (!left) throw no(`${name} has just sold out.`, `نفدت للتو: ${arabic}.`);
    if (left < quantity) throw no(`Only ${left} left of ${name}.`, `الكمية المتبقية من ${arabic}: ${left}.`);
  }
  if (Math.abs(Number(wanted.total_cart_amount) - total) < 0.01) return;
  const fault = cart.coupon && couponFault(call, cart, cart.coupon, reducible);
  if (fault) {
    delete cart.coupon;
    throw refuse(409, fault);
  }
  const cost = amountCalled(total, currencyOf(call));
  throw no(
    `Your cart costs ${cost.en} now. Please have another look at it.`,
    `أصبحت قيمة سلتك ${cost.ar}. يرجى مراجعتها مرة أخرى.`,
  );
}

function checkPrescription({ state, account }: PatientCall, cart: Cart, { lines }: Priced, erxId = '') {
  const isMissing = lines.some(({ ware }) => ware.needsPrescription && !cart.prescribed?.includes(ware.sku));
  const paper = Object.hasOwn(state.paperPrescriptions, erxId) ? state.paperPrescriptions[erxId] : undefined;
  // A prescription that a guest has begun has no account yet. It belongs to whoever signs in and knows its id.
  const isOwn = !!paper?.files.length && [account.id, ''].includes(paper.accountId);
  if (isMissing && !isOwn) throw no('We need your prescription first.', 'نحتاج إلى وصفتك الطبية أولًا.');
}

function checkAddress({ country }: PatientCall, { shipping_address: place = {} }: Wanted) {
  const { latitude, longitude, address_line1, phone_number } = place;
  if (!address_line1 || !phone_number) throw no('Where should we bring it?', 'إلى أين نوصل طلبك؟', 400);
  if (!zonesAt(country, Number(latitude), Number(longitude)).length)
    throw no('We don’t deliver there yet.', 'لا نوصل إلى هذا العنوان بعد.');
}

/** How the order is paid: with points, and the rest in one way. Together they have to be the total. */
function paymentIn(call: PatientCall, cart: Cart, total: number, wanted: Wanted) {
  const { state, account, now } = call;
  const [main, ...others] = wanted.payment_options ?? [];
  const points = cents(sum(others.map(({ amount }) => Number(amount))));
  const mode = main?.method ?? '';
  const isCash = mode === 'COD';
  const toPay = cents(total + (isCash ? cash.fee : 0));
  if (!paymentModes.includes(mode) || others.some(({ method }) => method !== 'LOYALTY'))
    throw no(
      'This way to pay isn’t available. Please choose another.',
      'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
      400,
    );
  const most = amountCalled(cash.most, currencyOf(call));
  if (isCash && total > cash.most)
    throw no(`We take up to ${most.en} in cash.`, `الحد الأقصى للدفع نقدًا هو ${most.ar}.`);
  if (Math.abs(Number(main!.amount) + points - toPay) >= 0.01)
    throw no('These amounts don’t make the whole.', 'المبالغ لا تساوي الإجمالي.', 400);
  const balance =
    pointsOf(call, [account.patientId]).amount - heldPoints(state, account.patientId, now, cart.id);
  if (points > 0 && points > balance + 0.001)
    throw no('You don’t have enough points.', 'رصيد نقاطك غير كافٍ.');
  const card = savedCardsOf(state, account, now).find(({ cardToken }) => cardToken === wanted.card_id);
  if (mode === 'SAVED_CARD' && (!card || card.isExpired))
    throw no('This card can’t be used.', 'لا يمكن استخدام هذه البطاقة.');
  const toCharge = cents(toPay - points);
  return {
    mode,
    points,
    toPay,
    toCharge,
    card: mode === 'SAVED_CARD' ? card : undefined,
    isCash,
    isAgreed: mode === 'APPLE_PAY' && !!main!.token,
  };
}

/** Opens an order at the payment gateway, whose page leads back to the website. */
function openPayment(
  call: PatientCall,
  id: string,
  { toCharge, card, isAgreed }: ReturnType<typeof paymentIn>,
) {
  const { state, account, url, country } = call;
  const reference = randomUUID();
  const ending = `${url.origin}/website/${country.toLowerCase()}/online-pharmacy/payment/`;
  state.orders[reference] = {
    reference,
    appointmentId: id,
    userId: account.patientId,
    amount: Math.round(toCharge * 100),
    currency: currencyOf(call),
    state: 'STARTED',
    redirectUrl: `${ending}success`,
    cancelUrl: `${ending}cancel`,
    card,
    isAgreed,
  };
  return reference;
}

const isSame = (
  { state }: PatientCall,
  order: PlacedOrder,
  { lines }: Cart,
  { mode, points, toPay, card }: ReturnType<typeof paymentIn>,
) =>
  order.paymentMode === mode &&
  (!card || state.orders[order.reference ?? '']?.card?.cardToken === card.cardToken) &&
  order.points === points &&
  order.total === toPay &&
  JSON.stringify(order.lines) === JSON.stringify(lines);

/**
 * Makes an order of a cart, once. The same request again gives the same order. As long as that isn't paid, it can be
 * paid in another way, which closes the former payment.
 */
export function placeOrder(call: PatientCall, cartId: string, wanted: Wanted): PlacedOrder {
  const { state, account, now } = call;
  const last = orderOfCart(call, cartId);
  // While the bank checks the payment of an order, that order stays: a changed cart becomes another one.
  const isAtBank =
    state.orders[last?.reference ?? '']?.state === 'AWAIT_3DS' &&
    JSON.stringify(last!.lines) !== JSON.stringify(state.carts[cartId]?.lines);
  const former = last && !isGone(state, last) && !isAtBank ? last : undefined;
  if (former && stateOf(state, former, now) === 'PLACED') return former;
  const cart = cartCalled(call, cartId);
  const cost = priced(call, cart, wanted.merge_shipment);
  checkCart(call, cart, cost, wanted);
  checkPrescription(call, cart, cost, wanted.erx_id);
  checkAddress(call, wanted);
  const payment = paymentIn(call, cart, cost.total, wanted);
  // A payment that was begun stays if products and amounts are the same. Address and time can still change.
  const begun =
    isWaiting(call, former) && isSame(call, former!, cart, payment) ? former!.reference : undefined;
  if (former?.reference && !begun) state.orders[former.reference]!.state = 'FAILED';
  state.placedOrders = state.placedOrders.filter(order => order !== former);
  const id = former?.id ?? `${710_000 + state.placedOrders.length}`;
  const { flat_number, building_name, address_line1, first_name, last_name } = wanted.shipping_address!;
  const kinds = new Set(cost.lines.map(({ kind }) => kind));
  const order: PlacedOrder = {
    id,
    cartId: cart.id,
    owner: cart.owner,
    patientId: account.patientId,
    method: kinds.has('FLASH') ? 'Flash' : kinds.has('EXPRESS') ? 'Express' : 'Standard',
    placedAt: now,
    country: call.country,
    ...whereTo({
      userName: [first_name, last_name].join(' ').trim(),
      flatNumber: flat_number,
      buildingName: building_name,
      formattedAddress: address_line1,
    }),
    lines: { ...cart.lines },
    bought: cost.lines
      .filter(({ isThere }) => isThere)
      .map(({ ware, quantity, price, listPrice, kind, isFree }) => ({
        sku: ware.sku,
        quantity,
        price,
        listPrice,
        kind,
        isFree,
      })),
    charges: [
      ...cost.charges.map(({ code, value }) => ({ code, value })),
      ...(payment.isCash ? [{ code: 'cashOnDeliveryFee', value: cash.fee }] : []),
    ],
    coupon: cost.coupon ? { code: cart.coupon!, value: cost.coupon } : undefined,
    points: payment.points,
    total: payment.toPay,
    paymentMode: payment.mode,
    reference: payment.isCash || !payment.toCharge ? undefined : (begun ?? openPayment(call, id, payment)),
    erxId: wanted.erx_id,
    instructions: wanted.delivery_instructions ?? [],
  };
  state.placedOrders.push(order);
  rememberFriendsCode(call, account.patientId, order.coupon?.code);
  if (!order.reference) emptyCart(state, order);
  return order;
}
