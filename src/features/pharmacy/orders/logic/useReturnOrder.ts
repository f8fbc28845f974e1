import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getCustomerParams } from '../../data/customer';
import { createReturnItem } from '../../data/orders';
import type { ReturnParams } from '../params';
import { getReturnedItems } from './groupReturns';
import { getMaxRefund } from './orderMoney';
import { getActiveItems, countUnits } from './packages';
import { readReturns } from './readReturns';
import { returnList, type SelectedReturn } from './returnList';
import { useItemSelection } from './useItemSelection';
import { useOrderChange } from './useOrderChange';

const getReportedFields = (
  { orderDetail: { order_id, order_status, order_status_title } }: ReturnParams,
  selectedReturns: readonly SelectedReturn[],
) => ({
  order_id,
  order_status: order_status_title ?? order_status,
  total_products: selectedReturns.length,
  ...Object.fromEntries(
    selectedReturns.flatMap(({ item, reason }, index) => [
      [`sku_id_${index + 1}`, item.sku_code ?? item.sku_id],
      [`reason_of_return_${index + 1}`, reason.value],
    ]),
  ),
});

export type ReturnField = 'items' | `${number}`;

/** Returns products of an order. Each one needs a reason. */
export function useReturnOrder(params: ReturnParams) {
  const { dispatch, isFocused } = useNavigation();
  const items = params.return_items;
  const selection = useItemSelection(items, (_, index) => `${index}`);
  /** The reasons, by the index of the product in the list. */
  const [reasons, setReasons] = useRestorableState<Record<number, Reason>>('reasons', {});
  const [isSubmitted, setIsSubmitted] = useState(false);

  const { orderDetail } = params;
  const change = useOrderChange<readonly SelectedReturn[]>({
    send(selectedReturns) {
      const body = {
        cartOrderId: orderDetail.order_id,
        customerId: store.getState().userReducer.loggedInUser.userId,
        partialReturn: params.partialReturn || selectedReturns.length < items.length,
        returnList: returnList(selectedReturns),
        ...getCustomerParams(),
      };
      return sendRequest(createReturnItem, { params: { body } });
    },
    // Ask for the returns themselves: a product can be non-returnable for other reasons.
    async isApplied(selectedReturns) {
      const requestedItems = selectedReturns.map(({ item }) => item);
      const returnedItems = getReturnedItems((await readReturns(orderDetail.order_id)) ?? []);
      const previouslyReturned = getActiveItems(orderDetail).map(
        ({ sku_id, qty, returnable_quantity: returnableQuantity = qty }) => ({
          sku_id,
          qty: qty - returnableQuantity,
        }),
      );
      return requestedItems.every(
        ({ sku_id }) =>
          countUnits(returnedItems, sku_id) - countUnits(previouslyReturned, sku_id) >=
          countUnits(requestedItems, sku_id),
      );
    },
  });
  const returning = useMutation(async (request: readonly SelectedReturn[]) => {
    let appliedReturns = request;
    try {
      appliedReturns = await change(request);
    } catch (error) {
      return errorToast(error);
    }
    void createEvent(GA_MY_ORDERS.RETURNS, getReportedFields(params, appliedReturns), {
      to: ['appAnalytics'],
    });
    if (!isFocused()) return successToast(getLocalizedText('OrderDone.returning'));
    const returnedItems = appliedReturns.map(({ item }) => item);
    dispatch(
      StackActions.replace('ReturnOrderConfirmation', {
        items: returnedItems,
        back: getMaxRefund(orderDetail, returnedItems),
        currency: orderDetail.currency,
      }),
    );
  });

  return {
    selection,
    isPending: returning.isPending,
    reasonOf: (index: number) => reasons[index],
    setReason: (index: number, reason: Reason) => setReasons(previous => ({ ...previous, [index]: reason })),
    /** Whether the product at this index is selected, but has no reason yet. */
    isReasonMissing: (index: number) =>
      isSubmitted && !reasons[index] && selection.isSelected(items[index]!, index),
    /**
     * Returns the first missing field, so that the page can scroll to it: the products, or the reason of this index.
     */
    submit(): ReturnField | undefined {
      if (!selection.selected.length) {
        selection.showMissingSelection();
        errorMessageToast(getLocalizedText('ReturnOrder.errorMsg'));
        return 'items';
      }
      setIsSubmitted(true);
      const selectedItems = items.flatMap((item, index) =>
        selection.isSelected(item, index) ? [{ item, reason: reasons[index] }] : [],
      );
      if (selectedItems.every((entry): entry is SelectedReturn => !!entry.reason))
        void returning.mutateAsync(selectedItems);
      const missingIndex = items.findIndex(
        (item, index) => selection.isSelected(item, index) && !reasons[index],
      );
      return missingIndex < 0 ? undefined : `${missingIndex}`;
    },
  };
}
