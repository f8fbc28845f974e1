import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getCustomerParams } from '../../data/customer';
import type { Order, OrderLine } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { getMaxRefund, isOrderCancelled } from './orderMoney';
import { getOrderItems, getActiveItems, countUnits, type ProductUnits } from './packages';
import { readOrder } from './readOrder';
import { useCancelReasons } from './reasons';
import { useOrderChange } from './useOrderChange';

/** The fields that the buyer has to fill in before a cancellation. */
export type CancelField = 'items' | 'reason';

export interface Cancellation {
  reason: string;
  /** Leave this out to cancel the whole order. */
  items?: readonly (OrderLine & ProductUnits)[];
}

/** The quantity of each product. All its rows in one package are cancelled together. */
const sumQuantities = (items: readonly ProductUnits[]) =>
  [...new Set(items.map(({ sku_id }) => sku_id))].map(sku => ({ sku, quantity: countUnits(items, sku) }));

/** Cancels an order or some of its products, for a reason that the buyer selects. */
export function useCancelOrder(order: Order) {
  const { dispatch, isFocused } = useNavigation();
  const reasons = useCancelReasons();
  const [selectedReason, setSelectedReason] = useRestorableState<Reason>('reason');
  const [isReasonMissing, setIsReasonMissing] = useState(false);

  const change = useOrderChange<Cancellation>({
    send({ reason, items }) {
      const cancelledItems = items && { items: sumQuantities(items) };
      return sendRequest(cancelOrder, {
        params: { orderId: order.order_id, reason, ...cancelledItems, ...getCustomerParams() },
      });
    },
    async isApplied({ items }) {
      const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
      const currentOrder = await readOrder({ order_id, isRxOrder, isFlash });
      if (isOrderCancelled(currentOrder)) return true;
      const [previousItems, remainingItems] = [getActiveItems(order), getActiveItems(currentOrder)];
      const isCancelled = ({ sku_id }: ProductUnits) =>
        countUnits(previousItems, sku_id) - countUnits(remainingItems, sku_id) >=
        countUnits(items ?? [], sku_id);
      return !!items && currentOrder.package_details.length > 0 && items.every(isCancelled);
    },
  });
  const cancellation = useMutation(async (request: Cancellation) => {
    let items: Cancellation['items'];
    try {
      ({ items } = await change(request));
    } catch (error) {
      return errorToast(
        error,
        getLocalizedText(request.items ? 'MyOrderDetails.cancelItems' : 'MyOrderDetails.CancelOrder'),
      );
    }
    if (!isFocused()) return successToast(getLocalizedText('OrderDone.cancelled'));
    // Replaces this page, so that the back button leads to the order.
    dispatch(
      StackActions.replace('CancellationConfirmation', {
        items: items ?? getOrderItems(order),
        back: getMaxRefund(order, items),
        currency: order.currency,
      }),
    );
  });

  return {
    field: { ...reasons, selectedReason, onSelect: setSelectedReason, isReasonMissing },
    isPending: cancellation.isPending,
    /**
     * Without `items`, the whole order is cancelled. With an empty list, nothing is sent. Returns the first missing
     * field, so that the page can scroll to it.
     */
    submit(items?: Cancellation['items']): CancelField | undefined {
      setIsReasonMissing(!selectedReason);
      if (selectedReason && items?.length !== 0)
        void cancellation.mutateAsync({ reason: selectedReason.value, items });
      return items?.length === 0 ? 'items' : selectedReason ? undefined : 'reason';
    },
  };
}
