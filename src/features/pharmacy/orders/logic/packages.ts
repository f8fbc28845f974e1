import { convertToGST } from '@/base/helpers/marketTime';
import type { TrackedDelivery } from '../../shared/OrderTrackingModal';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { isExpress, isFlash } from '../../logic/deliveryMethod';
import type { PackedLine } from '../params';
import { getBoolianValue, ORDER_STATUS_TYPE, statusKey } from './orderStatus';

const { CANCELLED, DELIVERED, OUT_FOR_DELIVERY } = ORDER_STATUS_TYPE;

type Underway = Pick<OrderPackage, 'package_status' | 'package_status_title' | 'deliveryMethod'>;

/** The service's name of the state can be in either field. */
const isAt = ({ package_status, package_status_title }: Underway, state: string) =>
  [package_status, package_status_title].some(name => statusKey(name) === state);
export const isPackageCancelled = (sent: Underway) => isAt(sent, CANCELLED);
export const isDelivered = (sent: Underway) => isAt(sent, DELIVERED);
/** Whether its buyer has had it, even if it is on its way back by now. */
export const hasArrived = (sent: Underway) =>
  isDelivered(sent) || statusKey(sent.package_status).startsWith('return');

/** Whether the package has a rider who can be followed and called. */
export const hasRider = (sent: Underway) =>
  (isExpress(sent) || isFlash(sent)) && (isAt(sent, OUT_FOR_DELIVERY) || isDelivered(sent));

/** The day and the time at which it comes, or has come. */
function arrivalOf({ formatted_delivery_date: written = '' }: OrderPackage) {
  const [day = '', time = '', more] = written.split('-').map(part => part.trim());
  // A text with more hyphens is shown as it is.
  return more === undefined ? { day, time } : { day: written, time: '' };
}

/** Whether it comes on this day of the market. */
const isOfToday = ({ delivery_date: date }: OrderPackage) =>
  !!date && convertToGST({ timeString: date }) === convertToGST({ timeString: new Date() });

/** The arrival of a package. For a fast delivery of today only the time is shown. */
export function arrival(sent: OrderPackage, isFlashEnabled: boolean) {
  const { day, time } = arrivalOf(sent);
  const isToday = !!time && !isDelivered(sent) && isOfToday(sent);
  if (isToday && isExpress(sent)) return { way: 'express', time } as const;
  if (isToday && isFlashEnabled && isFlash(sent)) return { way: 'flash', time } as const;
  return { way: undefined, time: [day, time].filter(Boolean).join(' - ') };
}

/** How many products are in it, however many of each. */
export const productsIn = ({ items, items_count = 0 }: OrderPackage) => items.length || items_count;

/** The number for tracking a package. A prescription has its own. */
export const trackReference = ({ track_id }: OrderPackage, { erx_id }: Order) => track_id || erx_id || '';

export const expressFirst = (packages: readonly OrderPackage[]) =>
  [...packages].sort((a, b) => Number(isExpress(b)) - Number(isExpress(a)));

/** A package with the fields for following it. */
export interface TrackedPackage extends TrackedDelivery {
  payments: Order['payments'];
  currency?: string;
}

export function trackedPackage(order: Order, sent: OrderPackage): TrackedPackage {
  const { day: formattedDate, time: formattedTime } = arrivalOf(sent);
  return {
    id: order.order_id,
    trackId: trackReference(sent, order),
    status: sent.package_status,
    deliveryTitle: sent.package_status_title,
    deliveryMethod: sent.deliveryMethod,
    rxOrder: order.rxOrder,
    count: productsIn(sent),
    formattedDate,
    formattedTime,
    orderDetails: { deliveryDetails: { address: order.delivery_details?.address } },
    payments: order.payments,
    currency: order.currency,
  };
}

/** What is in the packages that weren't cancelled. */
export const standing = ({ package_details }: Pick<Order, 'package_details'>) =>
  package_details.filter(sent => !isPackageCancelled(sent)).flatMap(({ items }) => items);

/** What is in an order, over all its packages. What was cancelled counts only where nothing else is left. */
export const linesOf = (order: Order) =>
  order.package_details.every(isPackageCancelled)
    ? order.package_details.flatMap(({ items }) => items)
    : standing(order);

/** Units of a product, and the package that they are in: by its id, or else by its name. */
export interface Units extends Pick<OrderLine, 'sku_id' | 'qty'> {
  consignmentId?: string;
  section?: string;
}

/** How many units of a product are in some rows. */
export const unitsOf = (rows: readonly Units[], sku: string) =>
  rows.reduce((sum, { sku_id, qty }) => (sku_id === sku ? sum + qty : sum), 0);

/** A pack that came along with what was bought: it costs nothing, and isn't called off by itself. */
export const isFree = ({ list_price, cancellable }: OrderLine) =>
  Number(list_price) === 0 && !getBoolianValue(cancellable);

/**
 * Packages without some units. A product can stand in several rows, so they are taken off one row after the other, those
 * of their own package first, and free packs last. Rows of which nothing is left stay, with a quantity of 0.
 */
export function withoutUnits(packages: readonly OrderPackage[], units: readonly Units[]) {
  const left = packages.map(sent => ({ ...sent, items: sent.items.map(item => ({ ...item })) }));
  const there = left.filter(sent => !isPackageCancelled(sent));
  for (const { sku_id, qty, consignmentId, section } of units) {
    const own =
      there.find(sent => !!consignmentId && sent.consignmentId === consignmentId) ??
      there.find(sent => !!section && sent.name === section);
    const rows = [...(own?.items ?? []), ...standing({ package_details: left })].filter(
      row => row.sku_id === sku_id,
    );
    let open = qty;
    for (const row of [...rows.filter(one => !isFree(one)), ...rows.filter(isFree)]) {
      const taken = Math.min(row.qty, open);
      row.qty -= taken;
      open -= taken;
    }
  }
  return left;
}

const count = (items: readonly OrderLine[]) => items.reduce((sum, { qty }) => sum + qty, 0);

/** The products of an order that can be returned, and whether others stay. */
export function returnableOf({ package_details }: Order) {
  const return_items = package_details
    .filter(({ returnable }) => getBoolianValue(returnable))
    .flatMap(({ consignmentId, items }) =>
      items
        .filter(({ returnable }) => getBoolianValue(returnable))
        .map((item): PackedLine => ({
          ...item,
          qty: item.returnable_quantity ?? item.qty,
          consignmentId,
        }))
        .filter(({ qty }) => qty > 0),
    );
  // What was cancelled stays with the pharmacy, and counts as well.
  const all = package_details.flatMap(({ items }) => items);
  return { return_items, partialReturn: count(return_items) < count(all) };
}

/**
 * The products that came, but can't be returned. Neither what is on its way back already is among them, nor free packs,
 * which go back with what was bought.
 */
export const notReturnable = ({ package_details }: Order) =>
  package_details
    .filter(sent => hasArrived(sent) || getBoolianValue(sent.returnable))
    .flatMap(({ items }) => items)
    .filter(item => !getBoolianValue(item.returnable) && item.returnable_quantity !== 0 && !isFree(item));
