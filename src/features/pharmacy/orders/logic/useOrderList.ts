import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_MY_ORDERS } from '@/base/analytics/names/pharmacyEvents';
import { getSeparatedPhoneNumber } from '@/base/helpers/contactDetails';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE, useInfiniteQuery, type InfiniteQuery } from '@/server/network/useInfiniteQuery';
import { useQuery } from '@/server/network/useQuery';
import { getCustomerParams } from '../../data/customer';
import type { OrderSummary } from '../../data/order';
import { getMyInStoreOrder, getMyOrderJson } from '../../data/orders';
import { getPeriod, filterOrders, isInStore, type OrderFilter } from './orderFilters';
import { isOrderUnpaid } from './orderMoney';
import { getBoolianValue } from './orderStatus';
import { readOrder } from './readOrder';

export type ListedOrder = OrderSummary & { id: string; names: readonly string[] };
const toListedOrders = (orders: readonly OrderSummary[] = []): ListedOrder[] =>
  orders.map(order => ({
    ...order,
    id: order.order_id,
    names: order.names ?? [],
    rxOrder: getBoolianValue(order.rxOrder),
    flash: getBoolianValue(order.flash),
  }));

/**
 * Adds the payments if the list lacks them. Without them, a pending order seems to be unpaid, although it may be paid on
 * delivery or by the insurance.
 */
async function withPayments(order: OrderSummary): Promise<OrderSummary> {
  if (order.payments?.length || !isOrderUnpaid(order)) return order;
  const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
  try {
    const reading = readOrder({ order_id, isRxOrder, isFlash });
    const { payments, order_date, currency } = await withTimeout(SHORT_TIMEOUT_MS, reading);
    return { order_date, currency, ...order, payments };
  } catch {
    return order;
  }
}

async function readOrders() {
  const { body } = await sendRequest(getMyOrderJson, { params: getCustomerParams(), showLoader: false });
  void createEvent(GA_MY_ORDERS.ALL_ORDER, undefined, { to: ['appAnalytics'] });
  return Promise.all((body?.orders ?? []).map(withPayments));
}

/** The buyer's orders: all orders from the app with one request, and purchases in a pharmacy page by page. */
export function useOrderList() {
  const [filter, setFilter] = useState<OrderFilter>('allOrder');
  const { userId, mobileNumber } = useSelector(signedInAccount);
  const isGuest = !userId;
  const inStore = isInStore(filter);

  const onlineQuery = useQuery(isGuest ? null : 'orders', readOrders);
  const inStoreQuery = useInfiniteQuery(
    inStore ? filter : null,
    async (period, page) => {
      if (!period) return [];
      const { countryCode, phoneNumber } = getSeparatedPhoneNumber(mobileNumber);
      const mobile = countryCode + phoneNumber;
      const params = { ...getPeriod(period), mobile, page: page + 1, pageSize: PAGE_SIZE };
      return (await sendRequest(getMyInStoreOrder, { params, showLoader: false })).data?.orders ?? [];
    },
    toListedOrders,
  );
  // The buyer may have cancelled an order on another page.
  useOnReturn(onlineQuery.refetch);

  const onlinePages: InfiniteQuery<unknown, ListedOrder> = {
    ...onlineQuery,
    data: onlineQuery.data && {
      items: toListedOrders(filterOrders(onlineQuery.data, filter)),
      answer: onlineQuery.data,
    },
    hasNextPage: false,
    isFetchingNextPage: false,
    fetchNextPage: () => {},
  };
  return { isGuest, filter, setFilter, inStore, pages: inStore ? inStoreQuery : onlinePages };
}
