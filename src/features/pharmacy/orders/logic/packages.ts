import { isSameId } from '@/base/helpers/ids';
import { convertToGST } from '@/base/helpers/marketTime';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { isExpress, isFlash } from '../../logic/deliveryMethod';
import type { TrackedDelivery } from '../../shared/OrderTrackingModal';
import type { PackageItem } from '../params';
import { getBoolianValue, ORDER_STATUS_TYPE, statusKey } from './orderStatus';

const { CANCELLED, DELIVERED, OUT_FOR_DELIVERY } = ORDER_STATUS_TYPE;

type WithStatus = Pick<OrderPackage, 'package_status' | 'package_status_title' | 'deliveryMethod'>;

/** The service reports the state in either of the two fields. */
const hasStatus = ({ package_status, package_status_title }: WithStatus, state: string) =>
  [package_status, package_status_title].some(name => statusKey(name) === state);
export const isPackageCancelled = (orderPackage: WithStatus) => hasStatus(orderPackage, CANCELLED);
export const isDelivered = (orderPackage: WithStatus) => hasStatus(orderPackage, DELIVERED);
/** Whether the buyer has received the package, even if it is being returned now. */
export const hasArrived = (orderPackage: WithStatus) =>
  isDelivered(orderPackage) || statusKey(orderPackage.package_status).startsWith('return');

/** Whether the package has a rider whom the buyer can track and call. */
export const hasRider = (orderPackage: WithStatus) =>
  (isExpress(orderPackage) || isFlash(orderPackage)) &&
  (hasStatus(orderPackage, OUT_FOR_DELIVERY) || isDelivered(orderPackage));

/** The day and the time of the delivery, planned or past. */
function parseArrival({ formatted_delivery_date: text = '' }: OrderPackage) {
  const [day = '', time = '', extraPart] = text.split('-').map(part => part.trim());
  // A text with more hyphens is shown as it is.
  return extraPart === undefined ? { day, time } : { day: text, time: '' };
}

/** Whether the delivery date is today, in the market's time zone. */
const arrivesToday = ({ delivery_date: date }: OrderPackage) =>
  !!date && convertToGST({ timeString: date }) === convertToGST({ timeString: new Date() });

/** The arrival of a package. For a fast delivery today, this is only the time. */
export function getArrival(orderPackage: OrderPackage, isFlashEnabled: boolean) {
  const { day, time } = parseArrival(orderPackage);
  const isToday = !!time && !isDelivered(orderPackage) && arrivesToday(orderPackage);
  if (isToday && isExpress(orderPackage)) return { fastMethod: 'express', time } as const;
  if (isToday && isFlashEnabled && isFlash(orderPackage)) return { fastMethod: 'flash', time } as const;
  return { fastMethod: undefined, time: [day, time].filter(Boolean).join(' - ') };
}

/** The number of different products in a package. */
export const countProducts = ({ items, items_count = 0 }: OrderPackage) => items.length || items_count;

/** The number for tracking a package. For a prescription, this can be the number of the prescription. */
export const getTrackingNumber = ({ track_id }: OrderPackage, { erx_id }: Order) => track_id || erx_id || '';

export const sortExpressFirst = (packages: readonly OrderPackage[]) =>
  [...packages].sort((a, b) => Number(isExpress(b)) - Number(isExpress(a)));

/** A package with the fields that tracking needs. */
export interface TrackedPackage extends TrackedDelivery {
  payments: Order['payments'];
  currency?: string;
}

export function toTrackedPackage(order: Order, orderPackage: OrderPackage): TrackedPackage {
  const { day: formattedDate, time: formattedTime } = parseArrival(orderPackage);
  return {
    id: order.order_id,
    trackId: getTrackingNumber(orderPackage, order),
    status: orderPackage.package_status,
    deliveryTitle: orderPackage.package_status_title,
    deliveryMethod: orderPackage.deliveryMethod,
    rxOrder: order.rxOrder,
    count: countProducts(orderPackage),
    formattedDate,
    formattedTime,
    orderDetails: { deliveryDetails: { address: order.delivery_details?.address } },
    payments: order.payments,
    currency: order.currency,
  };
}

/** The items of all packages that weren't cancelled. */
export const getActiveItems = ({ package_details }: Pick<Order, 'package_details'>) =>
  package_details.filter(orderPackage => !isPackageCancelled(orderPackage)).flatMap(({ items }) => items);

/** The items of an order. Cancelled ones are included only if the whole order was cancelled. */
export const getOrderItems = (order: Order) =>
  order.package_details.every(isPackageCancelled)
    ? order.package_details.flatMap(({ items }) => items)
    : getActiveItems(order);

/** Units of a product, with the id or the name of their package. */
export interface ProductUnits extends Pick<OrderLine, 'sku_id' | 'qty'> {
  consignmentId?: string;
  section?: string;
}

/** The number of units of a product in some rows. */
export const countUnits = (rows: readonly ProductUnits[], sku: string) =>
  rows.reduce((sum, { sku_id, qty }) => (isSameId(sku_id, sku) ? sum + qty : sum), 0);

/** Whether this is a free pack, which came with a purchase. It can't be cancelled separately. */
export const isFreePack = ({ list_price, cancellable }: OrderLine) =>
  Number(list_price) === 0 && !getBoolianValue(cancellable);

/**
 * Returns the packages without some units. Since a product can have several rows, the units are removed from one row
 * after the other: first from those of their own package, and last from free packs. Empty rows stay, with a quantity of
 * 0.
 */
export function withoutUnits(packages: readonly OrderPackage[], units: readonly ProductUnits[]) {
  const remaining = packages.map(orderPackage => ({
    ...orderPackage,
    items: orderPackage.items.map(item => ({ ...item })),
  }));
  const activePackages = remaining.filter(orderPackage => !isPackageCancelled(orderPackage));
  for (const { sku_id, qty, consignmentId, section } of units) {
    const ownPackage =
      activePackages.find(
        orderPackage => !!consignmentId && isSameId(orderPackage.consignmentId, consignmentId),
      ) ?? activePackages.find(orderPackage => !!section && orderPackage.name === section);
    const rows = [...(ownPackage?.items ?? []), ...getActiveItems({ package_details: remaining })].filter(
      row => isSameId(row.sku_id, sku_id),
    );
    let unitsToRemove = qty;
    for (const row of [...rows.filter(item => !isFreePack(item)), ...rows.filter(isFreePack)]) {
      const removedUnits = Math.min(row.qty, unitsToRemove);
      row.qty -= removedUnits;
      unitsToRemove -= removedUnits;
    }
  }
  return remaining;
}

const countItems = (items: readonly OrderLine[]) => items.reduce((sum, { qty }) => sum + qty, 0);

/** The items of an order that can be returned, and whether other items can't. */
export function getReturnableItems({ package_details }: Order) {
  const return_items = package_details
    .filter(({ returnable }) => getBoolianValue(returnable))
    .flatMap(({ consignmentId, items }) =>
      items
        .filter(({ returnable }) => getBoolianValue(returnable))
        .map((item): PackageItem => ({
          ...item,
          qty: item.returnable_quantity ?? item.qty,
          consignmentId,
        }))
        .filter(({ qty }) => qty > 0),
    );
  // Cancelled items count as well, since they aren't returned.
  const all = package_details.flatMap(({ items }) => items);
  return { return_items, partialReturn: countItems(return_items) < countItems(all) };
}

/**
 * The delivered items that can't be returned. Items that are being returned already aren't included, and neither are
 * free packs, which are returned with the purchase.
 */
export const getNonReturnableItems = ({ package_details }: Order) =>
  package_details
    .filter(orderPackage => hasArrived(orderPackage) || getBoolianValue(orderPackage.returnable))
    .flatMap(({ items }) => items)
    .filter(item => !getBoolianValue(item.returnable) && item.returnable_quantity !== 0 && !isFreePack(item));
