import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getCustomerParams } from '../../data/customer';
import type { Order, OrderLine } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { useOrderChange } from './changeOrder';
import { comesBack, isOrderCancelled } from './orderMoney';
import { linesOf, standing, unitsOf, type Units } from './packages';
import { readOrder } from './readOrder';
import { useCancelReasons } from './reasons';

/** What has to be chosen before anything is called off. */
export type CancelField = 'items' | 'reason';

export interface Cancellation {
  reason: string;
  /** Left out for the whole order. */
  items?: readonly (OrderLine & Units)[];
}

/** How many of each product, whose rows in one package are called off together. */
const soldIn = (items: readonly Units[]) =>
  [...new Set(items.map(({ sku_id }) => sku_id))].map(sku => ({ sku, quantity: unitsOf(items, sku) }));

/** Calls off an order or some of it, for a reason. */
export function useCancelOrder(order: Order) {
  const { dispatch, isFocused } = useNavigation();
  const reasons = useCancelReasons();
  const [chosen, setChosen] = useRestorableState<Reason>('reason');
  const [isMissing, setIsMissing] = useState(false);

  const change = useOrderChange<Cancellation>({
    send({ reason, items }) {
      const some = items && { items: soldIn(items) };
      return sendRequest(cancelOrder, {
        params: { orderId: order.order_id, reason, ...some, ...getCustomerParams() },
      });
    },
    async hasArrived({ items }) {
      const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
      const now = await readOrder({ order_id, isRxOrder, isFlash });
      if (isOrderCancelled(now)) return true;
      const [before, left] = [standing(order), standing(now)];
      const isLess = ({ sku_id }: Units) =>
        unitsOf(before, sku_id) - unitsOf(left, sku_id) >= unitsOf(items ?? [], sku_id);
      return !!items && now.package_details.length > 0 && items.every(isLess);
    },
  });
  const sending = useMutation(async (wanted: Cancellation) => {
    let items: Cancellation['items'];
    try {
      ({ items } = await change(wanted));
    } catch (error) {
      return errorToast(
        error,
        getLocalizedText(wanted.items ? 'MyOrderDetails.cancelItems' : 'MyOrderDetails.CancelOrder'),
      );
    }
    if (!isFocused()) return successToast(getLocalizedText('OrderDone.cancelled'));
    // Replaces this page, so that going back leads to the order.
    dispatch(
      StackActions.replace('CancellationConfirmation', {
        items: items ?? linesOf(order),
        back: comesBack(order, items),
        currency: order.currency,
      }),
    );
  });

  return {
    field: { ...reasons, chosen, onSelect: setChosen, isMissing },
    isPending: sending.isPending,
    /**
     * Without `items` the whole order is cancelled. With an empty list nothing is sent. Returns what is missing, to lead
     * there.
     */
    submit(items?: Cancellation['items']): CancelField | undefined {
      setIsMissing(!chosen);
      if (chosen && items?.length !== 0) void sending.mutate({ reason: chosen.value, items });
      return items?.length === 0 ? 'items' : chosen ? undefined : 'reason';
    },
  };
}
