import { useSelector } from 'react-redux';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import type { HeldVisits } from '@/features/appointments/shared/heldVisits';
import { usePendingPayments } from '@/features/payment/shared/usePendingPayments';
import { careCartItems, type CareCartItem } from '../../data/cartRecord';
import { HOLD_MS } from '../../logic/holdEnd';

const MINUTE_MS = 60_000;

/** What of the cart somebody has paid for this patient, while its payment is being checked. */
export function useBeingBooked(patientId?: string) {
  const items = useSelector(careCartItems);
  const now = usePeriodicValue(Date.now, MINUTE_MS);
  const payments = usePendingPayments<HeldVisits & { cartItems: string[] }>('care').filter(
    ({ thing }) => thing.isHeld,
  );
  const isOf = ({ productId }: CareCartItem, { thing }: (typeof payments)[0]) =>
    thing.customerId === patientId && thing.cartItems.includes(String(productId));
  return {
    groups: payments
      .map(payment => ({ payment, items: items.filter(item => isOf(item, payment)) }))
      .filter(group => group.items.length),
    /** What can still be booked. */
    others: items.filter(item => !payments.some(payment => isOf(item, payment))),
    /** Choosing other times would release those that are paid, whoever they are for. */
    mustWait: payments.some(({ begunAt }) => now < begunAt + HOLD_MS),
  };
}
