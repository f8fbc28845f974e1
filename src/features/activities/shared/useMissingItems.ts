import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { SHIPMENT_TXT } from '@/base/helpers/activityTypes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { SettledOrder } from '@/base/store/slices/preferences/shopping';
import type { RootState } from '@/base/store/state';
import { deviceEvents } from '@/platform/events';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import {
  cancelOrderItemAPI,
  getCancelledOrderDetails,
  type OrderedItem,
} from '@/features/pharmacy/data/tracking';
import { isSettled, withSettled } from '@/features/pharmacy/data/settledOrders';
import type { ActivityItem } from '../data/banners';
import { useActivities } from './useActivities';

/** The order of a shipment that doesn't go out, whoever has stopped it. */
const stoppedOrder = ({ type, status, orderDetails }: ActivityItem): string | undefined =>
  type === SHIPMENT_TXT && status === 'Cancelled' ? orderDetails?.id : undefined;

/** What the warehouse lacks of an order, and what it can still send. Nothing to ask about if either is nothing. */
async function readQuestion(orderId: string) {
  const { body } = await sendRequest(getCancelledOrderDetails, { params: { orderId }, showLoader: false });
  const { cancelledItems = [], remainingItems = [] } = body ?? {};
  return cancelledItems.length && remainingItems.length ? [{ orderId, cancelledItems, remainingItems }] : [];
}
const none: Awaited<ReturnType<typeof readQuestion>> = [];

/** Orders that the warehouse holds up until their patient has said what becomes of the rest. */
function useHeldUpOrders() {
  const stopped = useActivities().flatMap(item => stoppedOrder(item) ?? []);
  const read = useQuery(stopped.length ? stopped : null, async ids =>
    (await Promise.all(ids.map(id => readQuestion(id).catch(() => none)))).flat(),
  );
  // An order that is held up already may lack more by now.
  useOnReturn(read.refetch);
  return read.data ?? none;
}

/** Gives a function that asks once more about an order, if something of it is missing. False for any other. */
export function useAskAgain() {
  const heldUp = useHeldUpOrders();
  return (item: ActivityItem) => {
    const meant = heldUp.find(({ orderId }) => orderId === stoppedOrder(item));
    if (meant) deviceEvents.emit('askAboutMissingItems', meant.orderId);
    return !!meant;
  };
}

/** The order about which its patient is asked: one that they have pressed, or that lacks what they haven't heard of. */
export function useMissingItems() {
  const heldUp = useHeldUpOrders();
  const settled = useSelector(({ userReducer }: RootState) => userReducer.settledOrders);
  const [closed, setClosed] = useState<readonly SettledOrder[]>([]);
  const [pressed, setPressed] = useState<string>();
  useEffect(() => deviceEvents.on('askAboutMissingItems', setPressed), []);
  const order =
    heldUp.find(({ orderId }) => orderId === pressed) ??
    heldUp.find(({ orderId, cancelledItems }) =>
      cancelledItems.some(({ sku }) => ![settled, closed].some(known => isSettled(known, orderId, sku))),
    );

  function close() {
    setPressed(undefined);
    if (!order) return;
    const skus = order.cancelledItems.map(({ sku }) => sku);
    setClosed(withSettled(closed, order.orderId, skus));
  }
  const { mutate: cancel, isPending } = useMutation(async (given: readonly OrderedItem[]) => {
    const items = given.map(({ sku, quantity }) => ({ sku, quantity }));
    try {
      const params = { orderId: order!.orderId, items };
      const { message } = await sendRequest(cancelOrderItemAPI, { params, showLoader: false });
      close();
      successToast(message);
      deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome');
    } catch (error) {
      errorToast(error);
    }
  });
  return { order, cancel, isPending, close };
}
