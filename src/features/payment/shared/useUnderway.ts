import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import type { Payment, PaymentState } from './purchase';

/** In these states its buyer believes that it is paid, and the thing's own server may not know of it yet. */
const underway: readonly PaymentState[] = ['atBank', 'paid'];

/** The payments for things of a kind that are still being checked, or passed on. */
export function useUnderway<Thing extends object>(kind: string) {
  const payments = useSelector(({ unsettledPayments }: RootState) => unsettledPayments);
  return Object.values(payments).filter(
    (payment): payment is Payment<Thing> => payment.kind === kind && underway.includes(payment.state),
  );
}
