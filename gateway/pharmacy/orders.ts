import { patientIdsOf } from '../accounts.ts';
import type { PatientCall, VisitorCall } from '../doors.ts';
import type { BoughtLine, DeliveryKind, PlacedOrder } from '../records.ts';
import { refuse } from '../refusals.ts';
import { orders, orderSteps, type Order } from '../seed/activities.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import { orderLines } from '../seed/pharmacy/orderLines.ts';
import { standing, type StandingLine } from './boughtRows.ts';
import { sum } from './money.ts';
import { orderWantedAhead } from './orderMedicines.ts';
import { stateOf, stepOf, type OrderState } from './orderState.ts';
import { withoutCancelled } from './paidFor.ts';
import { listPrice, priceOf } from './records.ts';

const HOUR = 60 * 60_000;

type SignedIn = VisitorCall & Pick<PatientCall, 'account'>;

/** An order as it stands now, whether it was placed here or was there from the beginning. */
export interface ShopOrder extends Order, Omit<PlacedOrder, 'method' | 'owner' | 'cartId'> {
  state: OrderState;
  bought: StandingLine[];
}

/** Where a ready-made order was placed: where its patient's number is from. */
const countryOf = ({ patientId }: Order) => (patientId.startsWith('966') ? 'SA' : 'AE');

/** The lines of a ready-made order, at today's prices. */
function linesOf(call: SignedIn, { id, method, prescription }: Order): BoughtLine[] {
  const kind: DeliveryKind = prescription ? 'RX' : method === 'Express' ? 'EXPRESS' : 'STANDARD';
  return Object.entries(orderLines[id] ?? {}).map(([sku, quantity]) => {
    const ware = wareCalled(sku)!;
    return { sku, quantity, price: priceOf(call, ware), listPrice: listPrice(call, ware), kind };
  });
}

function readyOrder(call: SignedIn, order: Order): ShopOrder {
  const { state, now } = call;
  const country = countryOf(order);
  const bought = standing(linesOf({ ...call, country }, order), state.cancelledLines[order.id]);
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

const placedOrder = ({ state, now }: SignedIn, order: PlacedOrder): ShopOrder => ({
  ...order,
  bought: standing(order.bought, state.cancelledLines[order.id]),
  step: stepOf(state, order, now),
  hoursAgo: (now - order.placedAt) / HOUR,
  state: stateOf(state, order, now),
});

function everyOrder(call: SignedIn) {
  orderWantedAhead(call);
  return [
    ...call.state.placedOrders.map(order => placedOrder(call, order)),
    ...orders.map(order => readyOrder(call, order)),
  ].map(order =>
    // Cancelled products are taken off the bill, unless the order was charged online: then their money is given back.
    order.reference ? order : withoutCancelled(call.state, order),
  );
}

/** All orders of a family, the last first. */
export const ordersOf = (call: SignedIn): ShopOrder[] =>
  everyOrder(call)
    .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
    .sort((a, b) => a.hoursAgo - b.hoursAgo);

/** The orders that are on their way, or have come. */
export const currentOrdersOf = (call: SignedIn) => ordersOf(call).filter(({ state }) => state === 'PLACED');

export function orderCalled(call: SignedIn, id?: string) {
  const order = everyOrder(call).find(known => known.id === id);
  if (!order) throw refuse(404, { en: 'There is no such order.', ar: 'هذا الطلب غير موجود.' });
  if (!patientIdsOf(call.account).includes(order.patientId))
    throw refuse(401, { en: 'This is not your order.', ar: 'هذا الطلب لا يخصك.' });
  return order;
}

const isDelivered = ({ step }: Order) => step === orderSteps.length - 1;
/** Whether an order can be cancelled: nothing has left the pharmacy yet. */
export const isCancellable = (order: ShopOrder) =>
  ['PLACED', 'PENDING'].includes(order.state) && order.step < 2;
/** For how long products can be sent back, as their pages say. */
const RETURNS_HOURS = 14 * 24;
export const isReturnable = (order: ShopOrder) =>
  order.state === 'PLACED' && isDelivered(order) && order.hoursAgo < RETURNS_HOURS;
