import type { PlacedOrder } from '../records.ts';
import type { VisitorCall } from '../routers.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { stableRandom } from '../seed/pharmacy/stableRandom.ts';
import { isActive, getRemainingQuantity } from './orderState.ts';
import { getZones } from './zones.ts';

/** The initial stock: always the same number for the same product. */
function seedStock({ sku, digits, supply }: Product) {
  const number = Number(digits ?? sku);
  return supply === 'out' ? 0 : supply === 'low' ? 2 + (number % 3) : 12 + (number % 40);
}

/** Some products are missing in some zones. The first few hundred products are available everywhere. */
const isMissingIn = (zone: string, { sku }: Product) =>
  sku.length > 5 && stableRandom(`${zone} ${sku}`, 24) === 0;

/** The stock that active orders use. The order from the same cart doesn't count, so that the cart can be ordered again. */
const getTakenStock = ({ state, now }: VisitorCall, sku: string, cartId?: string) =>
  state.placedOrders
    .filter((order: PlacedOrder) => sku in order.lines && isActive(state, order, now))
    .filter(order => order.cartId !== cartId)
    .reduce((total, order) => total + getRemainingQuantity(state, order, sku), 0);

/** How many packs of a product are available in the zones of the request. */
export function getStock(call: VisitorCall, product: Product, cartId?: string) {
  const { stock = seedStock(product) } = call.state.productChanges[product.sku] ?? {};
  const zones = getZones(call);
  if (!stock || (zones.length && zones.every(zone => isMissingIn(zone, product)))) return 0;
  return Math.max(0, stock - getTakenStock(call, product.sku, cartId));
}
