import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { isShownAsPaid, type Payment } from './purchaseAdapter';

/** The payments for orders of a kind that are still being checked, or whose order isn't confirmed yet. */
export function usePendingPayments<Order extends object>(kind: string) {
  const payments = useSelector(({ unsettledPayments }: RootState) => unsettledPayments);
  return Object.values(payments).filter(
    (payment): payment is Payment<Order> => payment.kind === kind && isShownAsPaid(payment.state),
  );
}
