import { useEffect } from 'react';
import { Analytics } from '@/base/analytics/appAnalytics';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { failureToast } from '@/server/network/toasts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { asCustomer } from '../../data/customer';
import type { Order } from '../../data/order';
import { getInStoreOrderDetails, getOrderDetails } from '../../data/orders';
import type { OrderParams } from '../params';
import { isYes } from './orderStatus';

const NOT_YOURS = 401;

async function readOrder({ order_id, ...kind }: OrderParams): Promise<Order | undefined> {
  if (isYes(kind.isInstore)) return ask(getInStoreOrderDetails, { params: order_id, showLoader: false });
  const flags = { isRxOrder: isYes(kind.isRxOrder), isFlash: isYes(kind.isFlash) };
  const params = { orderId: order_id, ...flags, ...asCustomer() };
  const { body } = await ask(getOrderDetails, { params, showLoader: false });
  return body?.orders;
}

/** An order, read anew whenever somebody comes back to it. That of another person is left at once. */
export function useOrderPage({ order_id, isRxOrder, isFlash, isInstore }: OrderParams) {
  const read = useRead({ order_id, isRxOrder, isFlash, isInstore }, async wanted => {
    const order = await readOrder(wanted);
    if (!order) throw { errorCode: 404 };
    return order;
  });
  useOnReturn(read.readAgain);

  const isForeign = Number(read.error?.errorCode) === NOT_YOURS;
  useEffect(() => {
    if (!isForeign) return;
    failureToast(read.error);
    goBackOrHome();
  }, [isForeign]);

  const shipment_count = read.data?.package_details.length;
  useEffect(() => {
    if (shipment_count === undefined) return;
    void Analytics.logEvent(GA_MY_ORDERS.ORDER_DETAIL_OVERVIEW, { order_id, shipment_count });
  }, [order_id, shipment_count]);
  return read;
}
