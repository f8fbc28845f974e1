import type { DeliveryKind, ReturnedLine } from '../records.ts';
import { refuse, type LocalizedText } from '../refusals.ts';
import { getBody, type PatientCall } from '../routers.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import { deliveryKinds } from './cartLines.ts';
import { getPaidAmount } from './getPaidAmount.ts';
import { roundToCents } from './money.ts';
import type { Quantities, OrderRow } from './orderRows.ts';
import { isReturnable, getOrder, ordersOf, type ShopOrder } from './orders.ts';
import { getRemainingQuantity } from './orderState.ts';
import { canBeReturned, productItem } from './records.ts';
import { refundOrder } from './refundOrder.ts';

const MINUTE = 60_000;

/** The steps of a return, each with the time after the request. */
const steps: { after: number; title: LocalizedText }[] = [
  { after: 0, title: { en: 'Requested', ar: 'تم طلب الإرجاع' } },
  { after: 10 * MINUTE, title: { en: 'Picked up', ar: 'تم الاستلام' } },
  { after: 20 * MINUTE, title: { en: 'Refunded', ar: 'أُعيد المبلغ' } },
];
const REFUNDED = steps.length - 1;

/** The step that a return has reached. Returns from the seed data have no time, and are at the step "Picked up". */
const getStep = ({ now }: PatientCall, { askedAt, isRefunded }: ReturnedLine) =>
  isRefunded ? REFUNDED : !askedAt ? 1 : steps.findLastIndex(({ after }) => now - askedAt >= after);

/** How many packs of a product the buyer still has. */
export const getKeptQuantity = ({ state }: PatientCall, order: ShopOrder, sku: string) =>
  getRemainingQuantity(state, order, sku) -
  state.returns
    .filter(returnedLine => returnedLine.orderId === order.id && returnedLine.sku === sku)
    .reduce((sum, { quantity }) => sum + quantity, 0);

/** The number of a package. The first package has the number of the order. */
export function packageId({ id, bought }: ShopOrder, kind: DeliveryKind) {
  const index = deliveryKinds.filter(candidate => bought.some(row => row.kind === candidate)).indexOf(kind);
  return `T${id}${index > 0 ? `-${index + 1}` : ''}`;
}

/** How many packs of a row can still be returned. */
export function getReturnableQuantity({ state }: PatientCall, order: ShopOrder, row: OrderRow) {
  if (!isReturnable(order) || row.isFree || !canBeReturned(getProductBySku(row.sku)!)) return 0;
  const returnedLines = state.returns.filter(
    ({ orderId, sku, kind = row.kind }) => orderId === order.id && sku === row.sku && kind === row.kind,
  );
  return returnedLines.reduce((remaining, { quantity }) => remaining - quantity, row.remainingCount);
}

/** The row to which a returned product belongs. Some requests don't contain the number of its package. */
function findRow(order: ShopOrder, returnedSku: string, packageNumber?: string) {
  const rows = order.bought.filter(({ sku, isFree }) => sku === returnedSku && !isFree);
  return rows.find(({ kind }) => packageId(order, kind) === packageNumber) ?? rows[0];
}

interface ReturnRequest {
  consignmentId?: string;
  consignmentProducts?: { sku: string; quantity: number; returnReason?: string[] }[];
}

/** Accepts a return of products that were delivered and aren't being returned already. */
export function acceptReturn(call: PatientCall) {
  const { state, translate, now } = call;
  const { cartOrderId, returnList = [] } = getBody<{ cartOrderId?: string; returnList?: ReturnRequest[] }>(
    call,
  );
  const order = getOrder(call, cartOrderId);
  const returnedProducts = returnList.flatMap(({ consignmentId, consignmentProducts = [] }) =>
    consignmentProducts.map(product => ({ ...product, row: findRow(order, product.sku, consignmentId) })),
  );
  const isInvalid = returnedProducts.some(
    ({ quantity, row }) => !(quantity > 0) || !row || quantity > getReturnableQuantity(call, order, row),
  );
  if (!returnedProducts.length || isInvalid)
    throw refuse(409, { en: 'This can’t be sent back any more.', ar: 'لم يعد بالإمكان إرجاع ذلك.' });
  if (returnedProducts.some(({ returnReason = [] }) => !returnReason[0]))
    throw refuse(400, { en: 'Why does it go back?', ar: 'ما سبب الإرجاع؟' });
  for (const { sku, quantity, returnReason, row } of returnedProducts)
    state.returns.push({
      id: `R${order.id}-${state.returns.length}`,
      orderId: order.id,
      sku,
      quantity,
      reason: `${returnReason![0]}`,
      kind: row!.kind,
      askedAt: now,
    });
  return { body: { message: translate({ en: 'We’ll collect it.', ar: 'سنستلمه منك.' }) } };
}

/** The products that were refunded. Cancelled products count only if the order was charged online. */
function getRefundedProducts({ state }: PatientCall, { id, reference }: ShopOrder) {
  const quantities: Quantities = reference ? { ...state.cancelledLines[id] } : {};
  for (const { orderId, sku, quantity, isRefunded } of state.returns)
    if (orderId === id && isRefunded) quantities[sku] = (quantities[sku] ?? 0) + quantity;
  return quantities;
}

/** Refunds the returns that have arrived at the pharmacy, each once. */
export function refundReturns(call: PatientCall) {
  const dueLines = call.state.returns.filter(line => !line.isRefunded && getStep(call, line) === REFUNDED);
  for (const line of dueLines) {
    const order = ordersOf(call).find(({ id }) => id === line.orderId);
    if (!order) continue;
    const refundedBefore = getPaidAmount(order, getRefundedProducts(call, order));
    line.isRefunded = true;
    line.givenBack = refundOrder(
      call,
      order,
      roundToCents(getPaidAmount(order, getRefundedProducts(call, order)) - refundedBefore),
    );
  }
}

/** The returns of an order, with the details of their products. */
export function getReturns(call: PatientCall, orderId?: string) {
  const order = getOrder(call, orderId);
  refundReturns(call);
  return call.state.returns
    .filter(line => line.orderId === order.id)
    .map(line => {
      const { name, small_image, price } = productItem(call, getProductBySku(line.sku)!);
      return {
        id: line.id,
        sku: line.sku,
        quantity: line.quantity,
        status: call.translate(steps[getStep(call, line)]!.title),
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
