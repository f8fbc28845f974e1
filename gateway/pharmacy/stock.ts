import type { VisitorCall } from '../doors.ts';
import type { PlacedOrder } from '../records.ts';
import { chance } from '../seed/pharmacy/chance.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { isAlive, stillOrdered } from './orderState.ts';
import { zonesOf } from './zones.ts';

/** What the warehouse began with: always the same number for the same thing. */
function seedStock({ sku, digits, supply }: Ware) {
  const number = Number(digits ?? sku);
  return supply === 'out' ? 0 : supply === 'low' ? 2 + (number % 3) : 12 + (number % 40);
}

/** Here and there something is missing that other places have. The first few hundred things are kept everywhere. */
const isMissingIn = (zone: string, { sku }: Ware) => sku.length > 5 && chance(`${zone} ${sku}`, 24) === 0;

/** What is taken by orders that stand. A cart may have what its own unpaid order holds for it. */
const taken = ({ state, now }: VisitorCall, sku: string, cartId?: string) =>
  state.placedOrders
    .filter((order: PlacedOrder) => sku in order.lines && isAlive(state, order, now))
    .filter(order => order.cartId !== cartId)
    .reduce((total, order) => total + stillOrdered(state, order, sku), 0);

/** How many can be had where somebody is. */
export function stockOf(call: VisitorCall, ware: Ware, cartId?: string) {
  const { stock = seedStock(ware) } = call.state.wareChanges[ware.sku] ?? {};
  const zones = zonesOf(call);
  if (!stock || (zones.length && zones.every(zone => isMissingIn(zone, ware)))) return 0;
  return Math.max(0, stock - taken(call, ware.sku, cartId));
}
