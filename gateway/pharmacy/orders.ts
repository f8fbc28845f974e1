import { randomUUID } from 'node:crypto';
import { patientIdsOf } from '../accounts.ts';
import type { PatientCall } from '../doors.ts';
import type { PlacedOrder } from '../records.ts';
import { refuse, type Words } from '../refusals.ts';
import { orders, orderSteps, prescriptionPharmacy, type Order } from '../seed/activities.ts';
import { orderLines } from '../seed/pharmacy/orderLines.ts';
import { wares } from '../seed/pharmacy/catalogue.ts';
import { cartCalled, cartRecord } from './carts.ts';
import { currencyOf, priceOf, productItem, titleOf } from './records.ts';

const HOUR = 60 * 60_000;

type Lines = PlacedOrder['lines'];

interface ShopOrder extends Order {
  lines: Lines;
  isCancelled: boolean;
  isUnpaid: boolean;
}

/** All orders of a family, the last first. */
export function ordersOf({ account, state, now }: PatientCall): ShopOrder[] {
  const placed = state.placedOrders.map(({ placedAt, reference, ...order }) => ({
    ...order,
    hoursAgo: (now - placedAt) / HOUR,
    isUnpaid: !!reference && state.orders[reference]?.state !== 'CAPTURED',
  }));
  const ready = orders.map(order => ({ ...order, lines: orderLines[order.id] ?? {}, isUnpaid: false }));
  return [...placed, ...ready]
    .filter(({ patientId }) => patientIdsOf(account).includes(patientId))
    .map(order => ({ ...order, isCancelled: state.cancelledOrders.includes(order.id) }))
    .sort((a, b) => a.hoursAgo - b.hoursAgo);
}

/** Those that are on their way, or have come. */
export const currentOrdersOf = (call: PatientCall) =>
  ordersOf(call).filter(({ isCancelled, isUnpaid }) => !isCancelled && !isUnpaid);

export function orderCalled(call: PatientCall, id?: string) {
  const order = ordersOf(call).find(known => known.id === id);
  if (!order) throw refuse(404, { en: 'There is no such order.', ar: 'هذا الطلب غير موجود.' });
  return order;
}

/** The lines as the catalogue has them now. */
export const linesShown = (call: PatientCall, lines: Lines) =>
  wares
    .filter(({ sku }) => sku in lines)
    .map(ware => ({
      sku: ware.sku,
      name: call.say(titleOf(ware)),
      qty: lines[ware.sku]!,
      price: priceOf(call, ware),
      image_url: productItem(call, ware).small_image,
    }));

export const sumOf = (lines: { price: number; qty: number }[]) =>
  Math.round(lines.reduce((sum, { price, qty }) => sum + price * qty, 0) * 100) / 100;

const states: Record<string, Words> = {
  Cancelled: { en: 'Cancelled', ar: 'أُلغي' },
  Unpaid: { en: 'Waiting for the payment', ar: 'بانتظار الدفع' },
};

export function orderSummary(call: PatientCall, order: ShopOrder) {
  const { status, title } = orderSteps[order.step]!;
  const state = order.isCancelled ? 'Cancelled' : order.isUnpaid ? 'Unpaid' : undefined;
  return {
    order_id: order.id,
    order_status: state ?? status,
    display_status: call.say(state ? states[state]! : title),
    rxOrder: !!order.prescription,
    flash: order.method === 'Flash',
    created_at: new Date(call.now - order.hoursAgo * HOUR).toISOString(),
    total: sumOf(linesShown(call, order.lines)),
    currency: currencyOf(call),
  };
}

const isDelivered = ({ step }: Order) => step === orderSteps.length - 1;
/** As long as nothing has left the pharmacy. */
export const isCancellable = (order: ShopOrder) => !order.isCancelled && order.step < 2;
export const isReturnable = (order: ShopOrder) => !order.isCancelled && isDelivered(order);

export const orderDetails = (call: PatientCall, order: ShopOrder) => ({
  ...orderSummary(call, order),
  package_details: [
    {
      tracking_id: `T${order.id}`,
      delivery_type: order.method.toUpperCase(),
      items: linesShown(call, order.lines),
    },
  ],
  payments: [
    {
      method: call.say({ en: 'On delivery', ar: 'عند الاستلام' }),
      amount: sumOf(linesShown(call, order.lines)),
    },
  ],
  delivery_details: { address: call.say(order.address) },
  ...(order.prescription && {
    erx_id: `ERX${order.id}`,
    pharmacy_details: { ...prescriptionPharmacy, address: call.say(prescriptionPharmacy.address) },
  }),
  is_cancellable: isCancellable(order),
  is_returnable: isReturnable(order),
});

/** Makes an order of a cart, which is empty afterwards. */
export function placeOrder(call: PatientCall, cartId: string, paymentMode: string) {
  const { state, account, now } = call;
  const cart = cartCalled(call, cartId);
  if (!Object.keys(cart.lines).length) throw refuse(409, { en: 'Your cart is empty.', ar: 'سلتك فارغة.' });
  const place = state.addresses[account.patientId]?.find(({ selected }) => selected);
  const address = [place?.flatNumber, place?.buildingName, place?.street, place?.cityName]
    .filter(Boolean)
    .join(', ');
  const total = cartRecord(call, cart).body.total;
  const id = `${710_000 + state.placedOrders.length}`;
  const order: PlacedOrder = {
    id,
    patientId: account.patientId,
    method: 'Standard',
    step: 0,
    placedAt: now,
    items: wares.filter(({ sku }) => sku in cart.lines).map(titleOf),
    address: { en: address, ar: address },
    lines: { ...cart.lines },
    total,
  };
  if (paymentMode !== 'COD') {
    order.reference = randomUUID();
    state.orders[order.reference] = {
      reference: order.reference,
      appointmentId: id,
      userId: account.patientId,
      amount: Math.round(total * 100),
      currency: currencyOf(call),
      state: 'STARTED',
      redirectUrl: '',
      cancelUrl: '',
    };
  }
  state.placedOrders.push(order);
  cart.lines = {};
  return order;
}
