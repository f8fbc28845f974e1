import { useMoney } from '@/features/payment/shared/moneyOf';
import { ORDER_KIND, type Order } from '../../data/order';
import { isCancelled, isPaid } from './orderMoney';

/** How it stands with the money for an order, the same on every page. */
export const useOrderMoney = (order: Order) =>
  useMoney(ORDER_KIND, order.order_id, { isPaid: isPaid(order), isCancelled: isCancelled(order) });
