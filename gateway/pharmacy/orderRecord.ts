import { getExtension } from '../../src/base/helpers/fhir.ts';
import { getCurrentConsultation } from '../bookings/medicines.ts';
import { formatDateTime } from '../formatDateTime.ts';
import type { DeliveryKind } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { orderSteps } from '../seed/activities.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import { getArrivalTime } from './arrivals.ts';
import { deliveryKinds } from './cartLines.ts';
import { getUsedPoints } from './getPaidAmount.ts';
import { getPharmacy } from './getPharmacy.ts';
import { roundToCents, sum } from './money.ts';
import type { OrderRow } from './orderRows.ts';
import { isCancellable, type ShopOrder } from './orders.ts';
import { getStepTime, getRemainingQuantity } from './orderState.ts';
import { getPaymentModeName } from './paymentOptions.ts';
import { currencyOf, productItem, getTitle } from './records.ts';
import { getKeptQuantity, packageId, getReturnableQuantity } from './returns.ts';

export const productsMissingText: LocalizedText = { en: 'Products missing', ar: 'منتجات غير متوفرة' };

/** The service's own names for the steps of an order. Screens show the titles of `orderSteps`. */
const stepNames = ['New', 'Packed', 'Shipped', 'Out for delivery', 'Delivered'];
const cancelled = { status: 'Cancelled', title: { en: 'Cancelled', ar: 'أُلغي' } };
const statuses: Record<string, { status: string; title: LocalizedText }> = {
  PENDING: { status: 'Pending', title: { en: 'Payment pending', ar: 'بانتظار الدفع' } },
  FAILED: cancelled,
  CANCELLED: cancelled,
  RETURNING: { status: 'Return initiated', title: { en: 'On its way back', ar: 'قيد الإرجاع' } },
  RETURNED: { status: 'Returned', title: { en: 'Returned', ar: 'تم الإرجاع' } },
  MISSING: { status: 'Out of Stock', title: productsMissingText },
};

/** Whether products of an order are out of stock, and the patient hasn't yet decided about the rest. */
export const isIncomplete = ({ state }: PatientCall, order: ShopOrder) =>
  order.state === 'PLACED' &&
  order.step < orderSteps.length - 1 &&
  order.bought.some(({ sku }) => order.missing?.includes(sku) && getRemainingQuantity(state, order, sku) > 0);

function getStatus(call: PatientCall, order: ShopOrder) {
  if (isIncomplete(call, order)) return statuses.MISSING!;
  const { id, state, step, lines } = order;
  const returns = call.state.returns.filter(({ orderId }) => orderId === id);
  const isReturned =
    returns.length && Object.keys(lines).every(sku => getKeptQuantity(call, order, sku) === 0);
  const statusKey = isReturned
    ? returns.every(({ isRefunded }) => isRefunded)
      ? 'RETURNED'
      : 'RETURNING'
    : state;
  return statuses[statusKey] ?? { status: stepNames[step]!, title: orderSteps[step]!.title };
}

const deliveryMethods: Record<DeliveryKind, { name: LocalizedText; method: string }> = {
  RX: { name: { en: 'On prescription', ar: 'بوصفة طبية' }, method: 'Standard' },
  FLASH: { name: { en: 'Within the hour', ar: 'خلال ساعة' }, method: 'Flash' },
  EXPRESS: { name: { en: 'Same-day delivery', ar: 'التوصيل في اليوم نفسه' }, method: 'Express' },
  STANDARD: { name: { en: 'Standard delivery', ar: 'التوصيل العادي' }, method: 'Standard' },
};

const chargeNames: Record<string, LocalizedText> = {
  rxDeliveryCharge: { en: 'Delivery of the prescription', ar: 'توصيل الوصفة' },
  flashDeliveryCharge: { en: 'Delivery within the hour', ar: 'التوصيل خلال ساعة' },
  expressDeliveryCharge: { en: 'Same-day delivery', ar: 'التوصيل في اليوم نفسه' },
  standardDeliveryCharge: { en: 'Delivery', ar: 'التوصيل' },
  cashOnDeliveryFee: { en: 'Cash on delivery fee', ar: 'رسوم الدفع عند الاستلام' },
};

/** The products as lists and invoices show them: those that are still ordered, or the cancelled ones. */
export const getOrderLines = (
  call: PatientCall,
  { bought }: Pick<ShopOrder, 'bought'>,
  areCancelled = false,
) =>
  bought.flatMap(row => {
    const { sku, price, listPrice } = row;
    const product = getProductBySku(sku)!;
    const qty = areCancelled ? row.cancelledCount : row.remainingCount;
    if (!qty) return [];
    const image_url = productItem(call, product).small_image;
    return [
      { row, sku, sku_id: sku, name: call.translate(getTitle(product)), qty, price, listPrice, image_url },
    ];
  });

export const isOnPrescription = ({ prescription, bought }: ShopOrder) =>
  !!prescription || bought.some(({ kind }) => kind === 'RX');

export function orderSummary(call: PatientCall, order: ShopOrder) {
  const remainingLines = getOrderLines(call, order);
  return {
    order_id: order.id,
    order_status: getStatus(call, order).status,
    rxOrder: isOnPrescription(order),
    flash: order.method === 'Flash',
    order_date: new Date(order.placedAt).toISOString(),
    // If all products were cancelled one after the other, list all of them.
    names: [
      ...new Set(
        (remainingLines.length ? remainingLines : getOrderLines(call, order, true)).map(({ name }) => name),
      ),
    ],
    payments: paymentsOf(call, order),
    currency: currencyOf(order),
  };
}

/** The pages of the order's prescription. */
const filesOf = ({ state, url }: PatientCall, { erxId = '' }: ShopOrder) =>
  (state.paperPrescriptions[erxId]?.files ?? []).map(({ fileId, name, contentType }) => ({
    fileId,
    name,
    type: contentType,
    uri: `${url.origin}/static/prescriptions/${fileId}`,
  }));

/** The products of an order that arrive together, or the cancelled ones among them. */
function toPackage(
  call: PatientCall,
  order: ShopOrder,
  kind: DeliveryKind,
  bought: OrderRow[],
  areCancelled = false,
) {
  const { translate } = call;
  const { name, method } = deliveryMethods[kind];
  const id = packageId(order, kind);
  const promisedTime = getArrivalTime(call, kind, order.placedAt);
  const arrivalTime = order.step === 4 ? getStepTime(call, order, 4) : promisedTime;
  const { formattedDate, formattedTime } = formatDateTime(call, arrivalTime);
  const canCancel = isCancellable(order) && !areCancelled;
  const items = getOrderLines(call, { ...order, bought }, areCancelled).map(
    ({ row, price, listPrice, ...item }) => ({
      ...item,
      // `price` is the list price, `list_price` the price that was paid.
      price: listPrice,
      list_price: price,
      cancellable: canCancel && !row.isFree,
      returnable: !areCancelled && getReturnableQuantity(call, order, row) > 0,
    }),
  );
  const isCancelled = areCancelled || (bought.length > 0 && !items.length);
  const { status, title } = isCancelled ? cancelled : getStatus(call, { ...order, bought });
  return {
    tracking_id: id,
    track_id: order.state === 'PLACED' && !isCancelled ? id : '',
    consignmentId: id,
    name: translate(name),
    delivery_type: kind,
    deliveryMethod: order.method === 'Flash' ? 'Flash' : method,
    items_count: items.length,
    package_status: status,
    package_status_title: translate(title),
    delivery_title: translate(
      order.step === 4 ? { en: 'Delivered', ar: 'تم التوصيل' } : { en: 'Expected', ar: 'الموعد المتوقع' },
    ),
    delivery_date: new Date(arrivalTime).toISOString(),
    formatted_delivery_date: `${formattedDate}-${formattedTime}`,
    // The payment of an unpaid order is for the whole order, so that no single package can be cancelled. The items keep their
    // own `cancellable`, by which the app recognises free packs.
    cancellable: canCancel && order.state !== 'PENDING',
    returnable: items.some(({ returnable }) => returnable),
    items,
    prescriptionFiles: kind === 'RX' ? filesOf(call, order) : [],
  };
}

/** Whether nothing was paid: a cancelled order without a charge costs nothing, and its points were returned. */
const isNothingPaid = ({ state: { books } }: PatientCall, { id, state }: ShopOrder) =>
  ['CANCELLED', 'FAILED'].includes(state) && !books.charges.some(({ appointmentId }) => appointmentId === id);

const getPaidPoints = (call: PatientCall, order: ShopOrder) =>
  isNothingPaid(call, order) ? 0 : getUsedPoints(order);

function paymentsOf(call: PatientCall, order: ShopOrder) {
  const { paymentMode, total } = order;
  const points = getPaidPoints(call, order);
  const payment = (method: string, amount: number) => ({
    method,
    amount,
    paymentDisplayText: getPaymentModeName(call, method),
  });
  const amountDue = roundToCents(total - points);
  const visibleAmount = isNothingPaid(call, order) ? 0 : amountDue;
  return [
    ...(amountDue > 0 || !points ? [payment(paymentMode, visibleAmount)] : []),
    ...(points ? [payment('LOYALTY', points)] : []),
  ];
}

/** The visit from which these medicines can be ordered again. Only those of the programme are ordered each month. */
function getEncounterId(call: PatientCall, { erxId }: ShopOrder) {
  const visit = Object.values(call.state.appointments).find(({ id }) => erxId === `ERX${id}`);
  return visit && getExtension(visit.extension, 'isCDP')
    ? `E${getCurrentConsultation(call, visit).id}`
    : undefined;
}

/** An order with all its details. */
export function orderDetails(patientCall: PatientCall, order: ShopOrder) {
  // The pharmacy and the times depend on the country in which the order was placed.
  const call = { ...patientCall, country: order.country };
  const { translate, state } = call;
  const shipments = deliveryKinds
    .map(kind => ({ kind, bought: order.bought.filter(line => line.kind === kind) }))
    // An order for a prescription on paper has no products until the pharmacists have read it, but it has one package.
    .filter(({ kind, bought }) => bought.length || (kind === 'RX' && !order.bought.length));
  const toPackages = (areCancelled: boolean) =>
    shipments.map(({ kind, bought }) => toPackage(call, order, kind, bought, areCancelled));
  // Products that were cancelled after an online payment stay on the bill, so they are listed, too.
  const packages = order.reference
    ? [...toPackages(false), ...toPackages(true)].filter(({ items }) => items.length)
    : toPackages(false);
  const totalOf = (amount: 'price' | 'listPrice') =>
    sum(order.bought.map(line => line[amount] * line.quantity));
  const name = state.patients[order.patientId]?.name?.[0]?.text;
  const isReturned = state.returns.some(({ orderId }) => orderId === order.id);
  const coupon = order.coupon?.value ?? 0;
  return {
    ...orderSummary(call, order),
    order_status_title: translate(getStatus(call, order).title),
    order_items: getOrderLines(call, order).length,
    customer_name: name,
    package_details: packages,
    delivery_details: {
      delivery_name: order.recipient ?? name,
      address: translate(order.address),
      delivery_type: order.method,
    },
    delivery_instructions: order.instructions.map(({ id = '', instructions, delivery_notes = '' }) => ({
      id,
      name: instructions,
      message: delivery_notes,
    })),
    order_summary: {
      list_order_value: totalOf('listPrice'),
      order_value: totalOf('price'),
      total_saving: roundToCents(totalOf('listPrice') - totalOf('price') + coupon),
      paid_by_points: Math.round(getPaidPoints(call, order) * 10),
      paid_by_points_price: getPaidPoints(call, order),
      coupon_name: order.coupon?.code ?? '',
      coupon_discount: coupon,
      charges: order.charges.map(({ code, value: amount }) => ({
        code,
        name: translate(chargeNames[code] ?? chargeNames.standardDeliveryCharge!),
        value: amount,
      })),
    },
    discounts: order.coupon ? [{ coupon_code: order.coupon.code, value: coupon }] : [],
    given_back: state.givenBack[order.id] ?? { money: 0, points: 0 },
    ...(order.erxId && {
      erx_id: order.erxId,
      encounterId: getEncounterId(call, order),
      pharmacy_details: getPharmacy(call),
    }),
    cancel_order: isCancellable(order),
    return_flag: packages.some(({ returnable }) => returnable),
    return_order_status: isReturned,
  };
}
