import { convertToGST } from '@/base/helpers/marketTime';
import type { TrackedDelivery } from '../../shared/OrderTrackingModal';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { isExpress, isFlash } from '../../logic/deliveryMethod';
import type { ReturnableLine } from '../params';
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

/** What is in an order, over all its packages. What was cancelled counts only where nothing else is left. */
export function linesOf({ package_details }: Order) {
  const left = package_details.filter(sent => !isPackageCancelled(sent));
  return (left.length ? left : package_details).flatMap(({ items }) => items);
}

/** The products of an order that can be returned, and whether others stay. */
export function returnableOf(order: Order) {
  const return_items = order.package_details
    .filter(({ returnable }) => getBoolianValue(returnable))
    .flatMap(({ consignmentId, items }) =>
      items
        .filter(({ returnable }) => getBoolianValue(returnable))
        .map((item): ReturnableLine => ({
          ...item,
          qty: item.returnable_quantity ?? item.qty,
          consignmentId,
        }))
        .filter(({ qty }) => qty > 0),
    );
  const count = (items: readonly OrderLine[]) => items.reduce((sum, { qty }) => sum + qty, 0);
  return { return_items, partialReturn: count(return_items) < count(linesOf(order)) };
}
