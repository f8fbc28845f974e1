import { useSelector } from 'react-redux';
import { isSameId } from '@/base/helpers/ids';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import type { StoredHomeVisits } from '@/features/appointments/shared/storedHomeVisits';
import { usePendingPayments } from '@/features/payment/shared/usePendingPayments';
import { careCartItems, type CareCartItem } from '../../data/cartRecord';
import { HOLD_MS } from '../../logic/holdEnd';

const MINUTE_MS = 60_000;

/**
 * The services in the cart that are paid for this patient, and aren't booked yet, since the payment is being checked.
 */
export function useServicesBeingBooked(patientId?: string) {
  const items = useSelector(careCartItems);
  const now = usePeriodicValue(Date.now, MINUTE_MS);
  const payments = usePendingPayments<StoredHomeVisits & { cartItems: string[] }>('care').filter(
    ({ order }) => order.isHeld,
  );
  const isPaidBy = ({ productId }: CareCartItem, { order }: (typeof payments)[0]) =>
    isSameId(order.customerId, patientId) && order.cartItems.includes(String(productId));
  return {
    groups: payments
      .map(payment => ({ payment, items: items.filter(item => isPaidBy(item, payment)) }))
      .filter(group => group.items.length),
    /** The services that can still be booked. */
    others: items.filter(item => !payments.some(payment => isPaidBy(item, payment))),
    /** Holding other times would release the paid ones, for whichever patient they are. */
    mustWait: payments.some(({ begunAt }) => now < begunAt + HOLD_MS),
  };
}
