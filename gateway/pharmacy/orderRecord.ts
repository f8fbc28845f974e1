import { getExtension } from '../../src/base/helpers/fhir.ts';
import { inForce } from '../bookings/medicines.ts';
import type { PatientCall } from '../doors.ts';
import type { DeliveryKind } from '../records.ts';
import type { Words } from '../refusals.ts';
import { written } from '../moments.ts';
import { orderSteps } from '../seed/activities.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import { arrivalOf } from './arrivals.ts';
import type { StandingLine } from './boughtRows.ts';
import { kinds } from './cartLines.ts';
import { cents, sum } from './money.ts';
import { reachedAt, stillOrdered } from './orderState.ts';
import { isCancellable, type ShopOrder } from './orders.ts';
import { pointsIn } from './paidFor.ts';
import { pharmacyOf } from './pharmacyOf.ts';
import { modeName } from './paymentOptions.ts';
import { currencyOf, productItem, titleOf } from './records.ts';
import { keptOf, packageId, returnableOf } from './returns.ts';

export const someAreMissing: Words = { en: 'Products missing', ar: 'منتجات غير متوفرة' };

/** The service's own words for the steps of an order. People read the titles in `orderSteps`. */
const stepNames = ['New', 'Packed', 'Shipped', 'Out for delivery', 'Delivered'];
const cancelled = { status: 'Cancelled', title: { en: 'Cancelled', ar: 'أُلغي' } };
const states: Record<string, { status: string; title: Words }> = {
  PENDING: { status: 'Pending', title: { en: 'Payment pending', ar: 'بانتظار الدفع' } },
  FAILED: cancelled,
  CANCELLED: cancelled,
  RETURNING: { status: 'Return initiated', title: { en: 'On its way back', ar: 'قيد الإرجاع' } },
  RETURNED: { status: 'Returned', title: { en: 'Returned', ar: 'تم الإرجاع' } },
  MISSING: { status: 'Out of Stock', title: someAreMissing },
};

/** The warehouse lacks some of it, and its patient hasn't decided yet what is to become of the rest. */
export const isIncomplete = ({ state }: PatientCall, order: ShopOrder) =>
  order.state === 'PLACED' &&
  order.step < orderSteps.length - 1 &&
  order.bought.some(({ sku }) => order.missing?.includes(sku) && stillOrdered(state, order, sku) > 0);

function nameOf(call: PatientCall, order: ShopOrder) {
  if (isIncomplete(call, order)) return states.MISSING!;
  const { id, state, step, lines } = order;
  const back = call.state.returns.filter(({ orderId }) => orderId === id);
  const isBack = back.length && Object.keys(lines).every(sku => keptOf(call, order, sku) === 0);
  const way = isBack ? (back.every(({ isRefunded }) => isRefunded) ? 'RETURNED' : 'RETURNING') : state;
  return states[way] ?? { status: stepNames[step]!, title: orderSteps[step]!.title };
}

const ways: Record<DeliveryKind, { name: Words; method: string }> = {
  RX: { name: { en: 'On prescription', ar: 'بوصفة طبية' }, method: 'Standard' },
  FLASH: { name: { en: 'Within the hour', ar: 'خلال ساعة' }, method: 'Flash' },
  EXPRESS: { name: { en: 'Same-day delivery', ar: 'التوصيل في اليوم نفسه' }, method: 'Express' },
  STANDARD: { name: { en: 'Standard delivery', ar: 'التوصيل العادي' }, method: 'Standard' },
};

const chargeNames: Record<string, Words> = {
  rxDeliveryCharge: { en: 'Delivery of the prescription', ar: 'توصيل الوصفة' },
  flashDeliveryCharge: { en: 'Delivery within the hour', ar: 'التوصيل خلال ساعة' },
  expressDeliveryCharge: { en: 'Same-day delivery', ar: 'التوصيل في اليوم نفسه' },
  standardDeliveryCharge: { en: 'Delivery', ar: 'التوصيل' },
  cashOnDeliveryFee: { en: 'Cash on delivery fee', ar: 'رسوم الدفع عند الاستلام' },
};

/** The products as lists and invoices show them: those that are still ordered, or the cancelled ones. */
export const linesShown = (call: PatientCall, { bought }: Pick<ShopOrder, 'bought'>, areCancelled = false) =>
  bought.flatMap(row => {
    const { sku, price, listPrice } = row;
    const ware = wareCalled(sku)!;
    const qty = areCancelled ? row.gone : row.left;
    if (!qty) return [];
    const image_url = productItem(call, ware).small_image;
    return [{ row, sku, sku_id: sku, name: call.say(titleOf(ware)), qty, price, listPrice, image_url }];
  });

export const isOnPrescription = ({ prescription, bought }: ShopOrder) =>
  !!prescription || bought.some(({ kind }) => kind === 'RX');

export function orderSummary(call: PatientCall, order: ShopOrder) {
  const left = linesShown(call, order);
  return {
    order_id: order.id,
    order_status: nameOf(call, order).status,
    rxOrder: isOnPrescription(order),
    flash: order.method === 'Flash',
    order_date: new Date(order.placedAt).toISOString(),
    // Of an order that was called off bit by bit, all that was in it.
    names: [...new Set((left.length ? left : linesShown(call, order, true)).map(({ name }) => name))],
    payments: paymentsOf(call, order),
    currency: currencyOf(order),
  };
}

/** The pages that somebody has sent for it. */
const filesOf = ({ state, url }: PatientCall, { erxId = '' }: ShopOrder) =>
  (state.paperPrescriptions[erxId]?.files ?? []).map(({ fileId, name, contentType }) => ({
    fileId,
    name,
    type: contentType,
    uri: `${url.origin}/static/prescriptions/${fileId}`,
  }));

/** Products of an order that come together, or those of them that were cancelled. */
function packageOf(
  call: PatientCall,
  order: ShopOrder,
  kind: DeliveryKind,
  bought: StandingLine[],
  areCancelled = false,
) {
  const { say } = call;
  const { name, method } = ways[kind];
  const id = packageId(order, kind);
  const promised = arrivalOf(call, kind, order.placedAt);
  const due = order.step === 4 ? reachedAt(call, order, 4) : promised;
  const { formattedDate, formattedTime } = written(call, due);
  const canCancel = isCancellable(order) && !areCancelled;
  const items = linesShown(call, { ...order, bought }, areCancelled).map(
    ({ row, price, listPrice, ...item }) => ({
      ...item,
      // The price before any reduction, and the one that was paid.
      price: listPrice,
      list_price: price,
      cancellable: canCancel && !row.isFree,
      returnable: !areCancelled && returnableOf(call, order, row) > 0,
    }),
  );
  const isCalledOff = areCancelled || (bought.length > 0 && !items.length);
  const { status, title } = isCalledOff ? cancelled : nameOf(call, { ...order, bought });
  return {
    tracking_id: id,
    track_id: order.state === 'PLACED' && !isCalledOff ? id : '',
    consignmentId: id,
    name: say(name),
    delivery_type: kind,
    deliveryMethod: order.method === 'Flash' ? 'Flash' : method,
    items_count: items.length,
    package_status: status,
    package_status_title: say(title),
    delivery_title: say(
      order.step === 4 ? { en: 'Delivered', ar: 'تم التوصيل' } : { en: 'Expected', ar: 'الموعد المتوقع' },
    ),
    delivery_date: new Date(due).toISOString(),
    formatted_delivery_date: `${formattedDate}-${formattedTime}`,
    // The payment that an order waits for is for all of it. A free pack is known by its own row, so that stays as it is.
    cancellable: canCancel && order.state !== 'PENDING',
    returnable: items.some(({ returnable }) => returnable),
    items,
    prescriptionFiles: kind === 'RX' ? filesOf(call, order) : [],
  };
}

/** For a cancelled order no cash is due, and a refused card has paid nothing. Its points are back. */
const isForNothing = ({ state: { books } }: PatientCall, { id, state }: ShopOrder) =>
  ['CANCELLED', 'FAILED'].includes(state) && !books.charges.some(({ appointmentId }) => appointmentId === id);

const pointsPaid = (call: PatientCall, order: ShopOrder) => (isForNothing(call, order) ? 0 : pointsIn(order));

function paymentsOf(call: PatientCall, order: ShopOrder) {
  const { paymentMode, total } = order;
  const points = pointsPaid(call, order);
  const payment = (method: string, amount: number) => ({
    method,
    amount,
    paymentDisplayText: modeName(call, method),
  });
  const rest = cents(total - points);
  const due = isForNothing(call, order) ? 0 : rest;
  return [
    ...(rest > 0 || !points ? [payment(paymentMode, due)] : []),
    ...(points ? [payment('LOYALTY', points)] : []),
  ];
}

/** Only the programme's medicines are ordered each month: from the record of the visit where they were last prescribed. */
function encounterOf(call: PatientCall, { erxId }: ShopOrder) {
  const visit = Object.values(call.state.appointments).find(({ id }) => erxId === `ERX${id}`);
  return visit && getExtension(visit.extension, 'isCDP') ? `E${inForce(call, visit).id}` : undefined;
}

/** All there is to say about an order. */
export function orderDetails(visitor: PatientCall, order: ShopOrder) {
  // Its pharmacy and its times are those of the country in which it was placed.
  const call = { ...visitor, country: order.country };
  const { say, state } = call;
  const sent = kinds
    .map(kind => ({ kind, bought: order.bought.filter(line => line.kind === kind) }))
    // An order by a paper prescription has no products yet while the pharmacists read it, but one package.
    .filter(({ kind, bought }) => bought.length || (kind === 'RX' && !order.bought.length));
  const draw = (areCancelled: boolean) =>
    sent.map(({ kind, bought }) => packageOf(call, order, kind, bought, areCancelled));
  // What was cancelled after it had been paid stays on the bill, so it is named too.
  const packages = order.reference
    ? [...draw(false), ...draw(true)].filter(({ items }) => items.length)
    : draw(false);
  const value = (amount: 'price' | 'listPrice') =>
    sum(order.bought.map(line => line[amount] * line.quantity));
  const name = state.patients[order.patientId]?.name?.[0]?.text;
  const isReturned = state.returns.some(({ orderId }) => orderId === order.id);
  const coupon = order.coupon?.value ?? 0;
  return {
    ...orderSummary(call, order),
    order_status_title: say(nameOf(call, order).title),
    order_items: linesShown(call, order).length,
    customer_name: name,
    package_details: packages,
    delivery_details: {
      delivery_name: order.recipient ?? name,
      address: say(order.address),
      delivery_type: order.method,
    },
    delivery_instructions: order.instructions.map(({ id = '', instructions, delivery_notes = '' }) => ({
      id,
      name: instructions,
      message: delivery_notes,
    })),
    order_summary: {
      list_order_value: value('listPrice'),
      order_value: value('price'),
      total_saving: cents(value('listPrice') - value('price') + coupon),
      paid_by_points: Math.round(pointsPaid(call, order) * 10),
      paid_by_points_price: pointsPaid(call, order),
      coupon_name: order.coupon?.code ?? '',
      coupon_discount: coupon,
      charges: order.charges.map(({ code, value: amount }) => ({
        code,
        name: say(chargeNames[code] ?? chargeNames.standardDeliveryCharge!),
        value: amount,
      })),
    },
    discounts: order.coupon ? [{ coupon_code: order.coupon.code, value: coupon }] : [],
    given_back: state.givenBack[order.id] ?? { money: 0, points: 0 },
    ...(order.erxId && {
      erx_id: order.erxId,
      encounterId: encounterOf(call, order),
      pharmacy_details: pharmacyOf(call),
    }),
    cancel_order: isCancellable(order),
    return_flag: packages.some(({ returnable }) => returnable),
    return_order_status: isReturned,
  };
}
