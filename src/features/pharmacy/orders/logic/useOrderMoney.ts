import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { ORDER_KIND, type OrderSummary } from '../../data/order';
import { isOrderCancelled, isOrderPaid } from './orderMoney';

/** How it stands with the money for an order, the same on every page. */
export const useOrderMoney = (order: Pick<OrderSummary, 'order_id' | 'order_status'>) =>
  usePaymentStatus(ORDER_KIND, order.order_id, {
    isPaid: isOrderPaid(order),
    isCancelled: isOrderCancelled(order),
  });
