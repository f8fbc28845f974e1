import { useMoney } from '@/features/payment/shared/moneyOf';
import { ORDER_KIND, type OrderSummary } from '../../data/order';
import { isCancelled, isPaid } from './orderMoney';

/** How it stands with the money for an order, the same on every page. */
export const useOrderMoney = (order: Pick<OrderSummary, 'order_id' | 'order_status'>) =>
  useMoney(ORDER_KIND, order.order_id, { isPaid: isPaid(order), isCancelled: isCancelled(order) });
