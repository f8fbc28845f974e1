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

const NOT_YOURS = 401;

/** An order, read anew whenever somebody comes back to it. That of another person is left at once. */
export function useOrderPage({ order_id, isRxOrder, isFlash, isInstore }: OrderParams) {
  const isFocused = useIsFocused();
  const read = useQuery({ order_id, isRxOrder, isFlash, isInstore }, readOrder);
  useOnReturn(read.refetch);

  const isForeign = Number(read.error?.errorCode) === NOT_YOURS;
  useEffect(() => {
    if (!isForeign || !isFocused) return;
    errorToast(read.error);
    goBackOrHome();
  }, [isForeign, isFocused]);

  const shipment_count = read.data?.package_details.length;
  useEffect(() => {
    if (shipment_count === undefined) return;
    void createEvent(
      GA_MY_ORDERS.ORDER_DETAIL_OVERVIEW,
      { order_id, shipment_count },
      { to: ['appAnalytics'] },
    );
  }, [order_id, shipment_count]);
  return read;
}
