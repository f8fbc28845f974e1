import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { ORDER_KIND, type OrderSummary } from '../../data/order';
import { isOrderCancelled, isOrderPaid } from './orderMoney';

/** The payment status of an order, which is the same on all pages. */
export const useOrderPaymentStatus = (order: Pick<OrderSummary, 'order_id' | 'order_status' | 'payments'>) =>
  usePaymentStatus(ORDER_KIND, order.order_id, {
    isPaid: isOrderPaid(order),
    isCancelled: isOrderCancelled(order),
  });
