import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getCustomerParams } from '../../data/customer';
import { createReturnItem } from '../../data/orders';
import type { ReturnParams } from '../params';
import { useOrderChange } from './changeOrder';
import { comesBack } from './orderMoney';
import { standing, unitsOf } from './packages';
import { readReturns } from './readReturns';
import { comingBack } from './returnGroups';
import { returnList, type ChosenReturn } from './returnList';
import { useItemSelection } from './useItemSelection';

const reported = (
  { orderDetail: { order_id, order_status, order_status_title } }: ReturnParams,
  chosen: readonly ChosenReturn[],
) => ({
  order_id,
  order_status: order_status_title ?? order_status,
  total_products: chosen.length,
  ...Object.fromEntries(
    chosen.flatMap(({ item, reason }, index) => [
      [`sku_id_${index + 1}`, item.sku_code ?? item.sku_id],
      [`reason_of_return_${index + 1}`, reason.value],
    ]),
  ),
});

export type ReturnField = 'items' | `${number}`;

/** Sends products of an order back, each for a reason of its own. */
export function useReturning(order: ReturnParams) {
  const { dispatch, isFocused } = useNavigation();
  const items = order.return_items;
  const selection = useItemSelection(items, (_, place) => `${place}`);
  /** By the place of the product in the list. */
  const [reasons, setReasons] = useRestorableState<Record<number, Reason>>('reasons', {});
  const [isChecked, setIsChecked] = useState(false);

  const { orderDetail } = order;
  const change = useOrderChange<readonly ChosenReturn[]>({
    send(chosen) {
      const body = {
        cartOrderId: orderDetail.order_id,
        customerId: store.getState().userReducer.loggedInUser.userId,
        partialReturn: order.partialReturn || chosen.length < items.length,
        returnList: returnList(chosen),
        ...getCustomerParams(),
      };
      return sendRequest(createReturnItem, { params: { body } });
    },
    // A product that can't be returned any more isn't necessarily on its way back.
    async hasArrived(chosen) {
      const sent = chosen.map(({ item }) => item);
      const back = comingBack((await readReturns(orderDetail.order_id)) ?? []);
      const before = standing(orderDetail).map(({ sku_id, qty, returnable_quantity: left = qty }) => ({
        sku_id,
        qty: qty - left,
      }));
      return sent.every(
        ({ sku_id }) => unitsOf(back, sku_id) - unitsOf(before, sku_id) >= unitsOf(sent, sku_id),
      );
    },
  });
  const sending = useMutation(async (wanted: readonly ChosenReturn[]) => {
    let chosen = wanted;
    try {
      chosen = await change(wanted);
    } catch (error) {
      return errorToast(error);
    }
    void createEvent(GA_MY_ORDERS.RETURNS, reported(order, chosen), { to: ['appAnalytics'] });
    if (!isFocused()) return successToast(getLocalizedText('OrderDone.returning'));
    const sent = chosen.map(({ item }) => item);
    dispatch(
      StackActions.replace('ReturnOrderConfirmation', {
        items: sent,
        back: comesBack(orderDetail, sent),
        currency: orderDetail.currency,
      }),
    );
  });

  return {
    selection,
    isPending: sending.isPending,
    reasonOf: (place: number) => reasons[place],
    setReason: (place: number, reason: Reason) => setReasons(known => ({ ...known, [place]: reason })),
    /** Whether a selected product still needs a reason. */
    isMissing: (place: number) => isChecked && !reasons[place] && selection.isSelected(items[place]!, place),
    /** Returns what is missing, to lead there: any product, or the reason for the one at this place. */
    submit(): ReturnField | undefined {
      if (!selection.selected.length) {
        selection.refuse();
        errorMessageToast(getLocalizedText('ReturnOrder.errorMsg'));
        return 'items';
      }
      setIsChecked(true);
      const chosen = items.flatMap((item, place) =>
        selection.isSelected(item, place) ? [{ item, reason: reasons[place] }] : [],
      );
      if (chosen.every((entry): entry is ChosenReturn => !!entry.reason)) void sending.mutate(chosen);
      const open = items.findIndex((item, place) => selection.isSelected(item, place) && !reasons[place]);
      return open < 0 ? undefined : `${open}`;
    },
  };
}
