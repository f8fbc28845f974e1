import { sentIn, type PatientCall } from '../doors.ts';
import type { DeliveryKind, ReturnedLine } from '../records.ts';
import { refuse, type Words } from '../refusals.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import type { Quantities, StandingLine } from './boughtRows.ts';
import { kinds } from './cartLines.ts';
import { giveBack } from './giveBack.ts';
import { stillOrdered } from './orderState.ts';
import { isReturnable, orderCalled, ordersOf, type ShopOrder } from './orders.ts';
import { cents } from './money.ts';
import { paidFor } from './paidFor.ts';
import { isTakenBack, productItem } from './records.ts';

const MINUTE = 60_000;

/** How long after the request a return reaches each step. */
const steps: { after: number; title: Words }[] = [
  { after: 0, title: { en: 'Requested', ar: 'تم طلب الإرجاع' } },
  { after: 10 * MINUTE, title: { en: 'Picked up', ar: 'تم الاستلام' } },
  { after: 20 * MINUTE, title: { en: 'Refunded', ar: 'أُعيد المبلغ' } },
];
const REFUNDED = steps.length - 1;

/** How far a return is. Ready-made ones have no time, and are on their way. */
const stepOf = ({ now }: PatientCall, { askedAt, isRefunded }: ReturnedLine) =>
  isRefunded ? REFUNDED : !askedAt ? 1 : steps.findLastIndex(({ after }) => now - askedAt >= after);

/** How many of a product the buyer still has. */
export const keptOf = ({ state }: PatientCall, order: ShopOrder, sku: string) =>
  stillOrdered(state, order, sku) -
  state.returns
    .filter(known => known.orderId === order.id && known.sku === sku)
    .reduce((sum, { quantity }) => sum + quantity, 0);

/** The number of a package. The first one is tracked by the order's own. */
export function packageId({ id, bought }: ShopOrder, kind: DeliveryKind) {
  const place = kinds.filter(known => bought.some(row => row.kind === known)).indexOf(kind);
  return `T${id}${place > 0 ? `-${place + 1}` : ''}`;
}

/** How many of a row can still go back. */
export function returnableOf({ state }: PatientCall, order: ShopOrder, row: StandingLine) {
  if (!isReturnable(order) || row.isFree || !isTakenBack(wareCalled(row.sku)!)) return 0;
  const back = state.returns.filter(
    ({ orderId, sku, kind = row.kind }) => orderId === order.id && sku === row.sku && kind === row.kind,
  );
  return back.reduce((left, { quantity }) => left - quantity, row.left);
}

/** The row from which something goes back. Not everybody knows the number of its package. */
function rowOf(order: ShopOrder, wanted: string, packageNumber?: string) {
  const rows = order.bought.filter(({ sku, isFree }) => sku === wanted && !isFree);
  return rows.find(({ kind }) => packageId(order, kind) === packageNumber) ?? rows[0];
}

interface Sent {
  consignmentId?: string;
  consignmentProducts?: { sku: string; quantity: number; returnReason?: string[] }[];
}

/** Accepts a return, of no more than was delivered and isn't on its way back already. */
export function takeBack(call: PatientCall) {
  const { state, say, now } = call;
  const { cartOrderId, returnList = [] } = sentIn<{ cartOrderId?: string; returnList?: Sent[] }>(call);
  const order = orderCalled(call, cartOrderId);
  const wanted = returnList.flatMap(({ consignmentId, consignmentProducts = [] }) =>
    consignmentProducts.map(product => ({ ...product, row: rowOf(order, product.sku, consignmentId) })),
  );
  const isWrong = wanted.some(
    ({ quantity, row }) => !(quantity > 0) || !row || quantity > returnableOf(call, order, row),
  );
  if (!wanted.length || isWrong)
    throw refuse(409, { en: 'This can’t be sent back any more.', ar: 'لم يعد بالإمكان إرجاع ذلك.' });
  if (wanted.some(({ returnReason = [] }) => !returnReason[0]))
    throw refuse(400, { en: 'Why does it go back?', ar: 'ما سبب الإرجاع؟' });
  for (const { sku, quantity, returnReason, row } of wanted)
    state.returns.push({
      id: `R${order.id}-${state.returns.length}`,
      orderId: order.id,
      sku,
      quantity,
      reason: `${returnReason![0]}`,
      kind: row!.kind,
      askedAt: now,
    });
  return { body: { message: say({ en: 'We’ll collect it.', ar: 'سنستلمه منك.' }) } };
}

/** The products whose money has been given back. Cancelled ones count only if the order was charged online. */
function paidBack({ state }: PatientCall, { id, reference }: ShopOrder) {
  const gone: Quantities = reference ? { ...state.cancelledLines[id] } : {};
  for (const { orderId, sku, quantity, isRefunded } of state.returns)
    if (orderId === id && isRefunded) gone[sku] = (gone[sku] ?? 0) + quantity;
  return gone;
}

/** What has come back to the pharmacy is paid back, once. */
export function settleReturns(call: PatientCall) {
  const due = call.state.returns.filter(line => !line.isRefunded && stepOf(call, line) === REFUNDED);
  for (const line of due) {
    const order = ordersOf(call).find(({ id }) => id === line.orderId);
    if (!order) continue;
    const before = paidFor(order, paidBack(call, order));
    line.isRefunded = true;
    line.givenBack = giveBack(call, order, cents(paidFor(order, paidBack(call, order)) - before));
  }
}

/** The returns of an order, with what they are. */
export function returnsOf(call: PatientCall, orderId?: string) {
  const order = orderCalled(call, orderId);
  settleReturns(call);
  return call.state.returns
    .filter(known => known.orderId === order.id)
    .map(line => {
      const { name, small_image, price } = productItem(call, wareCalled(line.sku)!);
      return {
        id: line.id,
        sku: line.sku,
        quantity: line.quantity,
        status: call.say(steps[stepOf(call, line)]!.title),
        name,
        itemName: name,
        image: small_image,
        originalPrice: price,
        sellingPrice: order.bought.find(({ sku }) => sku === line.sku)?.price ?? price,
        consignmentId: line.kind ? packageId(order, line.kind) : `T${order.id}`,
        given_back: line.givenBack,
      };
    });
}
