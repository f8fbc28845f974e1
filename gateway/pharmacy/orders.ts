import { patientIdsOf } from '../accounts.ts';
import type { BoughtLine, DeliveryKind, PlacedOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { PatientCall, VisitorCall } from '../routers.ts';
import { orders, orderSteps, type Order } from '../seed/activities.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import { orderLines } from '../seed/pharmacy/orderLines.ts';
import { withoutCancelled } from './getPaidAmount.ts';
import { sum } from './money.ts';
import { placePreorders } from './orderMedicines.ts';
import { withRemainingCounts, type OrderRow } from './orderRows.ts';
import { stateOf, stepOf, type OrderState } from './orderState.ts';
import { listPrice, priceOf } from './records.ts';

const HOUR = 60 * 60_000;

type AccountCall = VisitorCall & Pick<PatientCall, 'account'>;

/** An order in its present state, either placed here or from the seed data. */
export interface ShopOrder extends Order, Omit<PlacedOrder, 'method' | 'owner' | 'cartId'> {
  state: OrderState;
  bought: OrderRow[];
}

/** The country of an order from the seed data: that of its patient's phone number. */
const getCountry = ({ patientId }: Order) => (patientId.startsWith('966') ? 'SA' : 'AE');

/** The lines of an order from the seed data, at the present prices. */
function getSeedLines(call: AccountCall, { id, method, prescription }: Order): BoughtLine[] {
  const kind: DeliveryKind = prescription ? 'RX' : method === 'Express' ? 'EXPRESS' : 'STANDARD';
  return Object.entries(orderLines[id] ?? {}).map(([sku, quantity]) => {
    const product = getProductBySku(sku)!;
    return { sku, quantity, price: priceOf(call, product), listPrice: listPrice(call, product), kind };
  });
}

function toSeedOrder(call: AccountCall, order: Order): ShopOrder {
  const { state, now } = call;
  const country = getCountry(order);
  const bought = withRemainingCounts(
    getSeedLines({ ...call, country }, order),
    state.cancelledLines[order.id],
  );
  const placedAt = state.begunAt - order.hoursAgo * HOUR;
  return {
    ...order,
    hoursAgo: (now - placedAt) / HOUR,
    step: state.orderSteps[order.id] ?? order.step,
    placedAt,
    country,
    lines: orderLines[order.id] ?? {},
    bought,
    charges: [],
    points: 0,
    total: sum(bought.map(({ price, quantity }) => price * quantity)),
    paymentMode: 'COD',
    erxId: order.prescription && `ERX${order.id}`,
    instructions: [],
    state: state.cancelledOrders.includes(order.id) ? 'CANCELLED' : 'PLACED',
  };
}

const toPlacedOrder = ({ state, now }: AccountCall, order: PlacedOrder): ShopOrder => ({
  ...order,
  bought: withRemainingCounts(order.bought, state.cancelledLines[order.id]),
  step: stepOf(state, order, now),
  hoursAgo: (now - order.placedAt) / HOUR,
  state: stateOf(state, order, now),
});

function getAllOrders(call: AccountCall) {
  placePreorders(call);
  return [
    ...call.state.placedOrders.map(order => toPlacedOrder(call, order)),
    ...orders.map(order => toSeedOrder(call, order)),
  ].map(order =>
    // Remove cancelled products from the bill, unless the order was charged online: then the buyer gets a refund.
    order.reference ? order : withoutCancelled(call.state, order),
  );
}

/** All orders of a family, the newest first. */
export const ordersOf = (call: AccountCall): ShopOrder[] =>
  getAllOrders(call)
    .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
    .sort((a, b) => a.hoursAgo - b.hoursAgo);

/** The orders that were neither cancelled nor lost, and don't wait for a payment. */
export const getPlacedOrdersOf = (call: AccountCall) =>
  ordersOf(call).filter(({ state }) => state === 'PLACED');

export const noSuchOrder = () => refuse(404, { en: 'There is no such order.', ar: 'هذا الطلب غير موجود.' });

export function getOrder(call: AccountCall, id?: string) {
  const order = getAllOrders(call).find(candidate => candidate.id === id);
  if (!order) throw noSuchOrder();
  if (!patientIdsOf(call.account).includes(order.patientId))
    throw refuse(401, { en: 'This is not your order.', ar: 'هذا الطلب لا يخصك.' });
  return order;
}

const isDelivered = ({ step }: Order) => step === orderSteps.length - 1;
/** Whether an order can be cancelled: nothing has left the pharmacy yet. */
export const isCancellable = (order: ShopOrder) =>
  ['PLACED', 'PENDING'].includes(order.state) && order.step < 2;
/** How long products can be returned, as their pages say. */
const RETURN_HOURS = 14 * 24;
export const isReturnable = (order: ShopOrder) =>
  order.state === 'PLACED' && isDelivered(order) && order.hoursAgo < RETURN_HOURS;
