import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useKept } from '@/base/navigation/useKept';
import { getLocalizedText } from '@/base/texts/text';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order, OrderLine } from '../../data/order';
import { cancelOrder } from '../../data/orders';
import { changeOrder } from './changeOrder';
import { comesBack, isOrderCancelled } from './orderMoney';
import { linesOf } from './packages';
import { readOrder } from './readOrder';
import { useCancelReasons } from './reasons';

/** What has to be chosen before anything is called off. */
export type CancelField = 'items' | 'reason';

/** Calls off an order or some of it, for a reason. */
export function useCancelOrder(order: Order) {
  const { dispatch, isFocused } = useNavigation();
  const reasons = useCancelReasons();
  const [chosen, setChosen] = useKept<Reason>('reason');
  const [isMissing, setIsMissing] = useState(false);

  const sending = useAct(async (reason: string, items?: readonly OrderLine[]) => {
    const some = items && { items: items.map(({ sku_id, qty }) => ({ sku: sku_id, quantity: qty })) };
    const gone = items ?? linesOf(order);
    async function isGone() {
      const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
      const now = await readOrder({ order_id, isRxOrder, isFlash });
      if (isOrderCancelled(now)) return true;
      const left = linesOf(now);
      return (
        !!items && left.length > 0 && !left.some(line => items.some(item => item.sku_id === line.sku_id))
      );
    }
    try {
      const params = { orderId: order.order_id, reason, ...some, ...asCustomer() };
      await changeOrder(() => ask(cancelOrder, { params }), isGone);
    } catch (error) {
      return errorToast(error);
    }
    if (!isFocused()) return successToast(getLocalizedText('OrderDone.cancelled'));
    // Replaces this page, so that going back leads to the order.
    dispatch(
      StackActions.replace('CancellationConfirmation', {
        items: gone,
        back: comesBack(order, items),
      }),
    );
  });

  return {
    field: { ...reasons, chosen, onSelect: setChosen, isMissing },
    isActing: sending.isActing,
    /**
     * Without `items` the whole order is cancelled. With an empty list nothing is sent. Returns what is missing, to lead
     * there.
     */
    submit(items?: readonly OrderLine[]): CancelField | undefined {
      setIsMissing(!chosen);
      if (chosen && items?.length !== 0) void sending.run(chosen.value, items);
      return items?.length === 0 ? 'items' : chosen ? undefined : 'reason';
    },
  };
}
