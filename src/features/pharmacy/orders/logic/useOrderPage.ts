import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import type { OrderParams } from '../params';
import { readOrder } from './readOrder';

const NOT_OWN_ORDER = 401;

/** Reads an order, and reads it again when the user returns to the page. The page of another person's order closes. */
export function useOrderPage({ order_id, isRxOrder, isFlash, isInstore }: OrderParams) {
  const isFocused = useIsFocused();
  const query = useQuery({ order_id, isRxOrder, isFlash, isInstore }, readOrder);
  useOnReturn(query.refetch);

  const isOthersOrder = Number(query.error?.errorCode) === NOT_OWN_ORDER;
  useEffect(() => {
    if (!isOthersOrder || !isFocused) return;
    errorToast(query.error);
    goBackOrHome();
  }, [isOthersOrder, isFocused]);

  const shipment_count = query.data?.package_details.length;
  useEffect(() => {
    if (shipment_count === undefined) return;
    void createEvent(
      GA_MY_ORDERS.ORDER_DETAIL_OVERVIEW,
      { order_id, shipment_count },
      { to: ['appAnalytics'] },
    );
  }, [order_id, shipment_count]);
  return query;
}
