/*
 * Picks one cancelled shipment at a time from the activities, loads its cancelled and remaining
 * items, and lets the user cancel items or close the question. Either way the order's id joins the
 * settled ones, and the next cancelled shipment takes its place.
 */
import { useState } from 'react';
import { SHIPMENT_TXT } from '@/base/helpers/carousel';
import { deviceEvents } from '@/platform/events';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { cancelOrderItemAPI, getCancelledOrderDetails, type OrderedItem } from '../data/activities';
import { useActivities } from './useActivities';

/** An order of which the warehouse lacks something, until its patient has said what becomes of the rest. */
export function useMissingItems() {
  // The ids live in this component's state, so a closed order can come up again after a remount.
  const [settled, setSettled] = useState<readonly string[]>([]);
  // With cancelled shipments A and B and A settled, this finds B. With both settled it is
  // undefined.
  const orderId: string | undefined = useActivities()
    .filter(({ type, status }) => type === SHIPMENT_TXT && status === 'Cancelled')
    .map(({ orderDetails }) => orderDetails?.id)
    .find(id => id && !settled.includes(id));
  const order = useRead(orderId ?? null, id => ask(getCancelledOrderDetails, { params: { orderId: id } }));

  const close = () => void (orderId && setSettled([...settled, orderId]));
  const { run: cancel, isActing } = useAct(async (given: readonly OrderedItem[]) => {
    const items = given.map(({ sku, quantity }) => ({ sku, quantity }));
    try {
      const { message } = await ask(cancelOrderItemAPI, { params: { orderId: orderId!, items } });
      // Reached only after a successful request. After a failure the order stays open, and the
      // user can try again.
      close();
      successToast(message);
      deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome');
    } catch (error) {
      failureToast(error);
    }
  });
  // Both lists are empty until the details have arrived.
  const { cancelledItems = [], remainingItems = [] } = order.data?.body ?? {};
  return { orderId, cancelledItems, remainingItems, cancel, isActing, close };
}
