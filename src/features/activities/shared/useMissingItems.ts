import { useEffect, useState } from 'react';
import { SHIPMENT_TXT } from '../logic/activityTypes';
import { store } from '@/base/store/handle';
import { deviceEvents } from '@/platform/events';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import {
  cancelledOrderSelector,
  cancelOrderItemAPI,
  getCancelledOrderDetails,
  type OrderedItem,
} from '@/features/pharmacy/data/tracking';
import type { ActivityItem } from '../data/banners';
import { useActivities } from './useActivities';

const ASK = 'askAboutMissingItems';

const heldUpOrder = ({ type, status, orderDetails }: ActivityItem): string | undefined =>
  type === SHIPMENT_TXT && status === 'Cancelled' ? orderDetails?.id : undefined;

/** Asks once more, if something of this order is missing. False for any other. */
export function askAboutMissingItems(item: ActivityItem) {
  const known = cancelledOrderSelector(store.getState());
  const isMeant = !!known?.cancelledItems.length && known.orderId === heldUpOrder(item);
  if (isMeant) deviceEvents.emit(ASK, known.orderId);
  return isMeant;
}

/** An order of which the warehouse lacks something, until its patient has said what becomes of the rest. */
export function useMissingItems() {
  const [settled, setSettled] = useState<readonly string[]>([]);
  const orderId = useActivities()
    .map(heldUpOrder)
    .find(id => id && !settled.includes(id));
  const order = useRead(orderId ?? null, id =>
    ask(getCancelledOrderDetails, { params: { orderId: id }, showLoader: false }),
  );
  useEffect(() => deviceEvents.on(ASK, asked => setSettled(ids => ids.filter(id => id !== asked))), []);

  const close = () => void (orderId && setSettled([...settled, orderId]));
  const { run: cancel, isActing } = useAct(async (given: readonly OrderedItem[]) => {
    const items = given.map(({ sku, quantity }) => ({ sku, quantity }));
    try {
      const { message } = await ask(cancelOrderItemAPI, {
        params: { orderId: orderId!, items },
        showLoader: false,
      });
      close();
      successToast(message);
      deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome');
    } catch (error) {
      errorToast(error);
    }
  });
  const { cancelledItems = [], remainingItems = [] } = order.data?.body ?? {};
  return { orderId, cancelledItems, remainingItems, cancel, isActing, close };
}
