import type { TextKey } from '@/base/texts/text';
import type { Money } from '@/features/payment/shared/moneyOf';
import type { PaymentEnd } from '@/features/payment/shared/purchase';

interface Known {
  money: Money;
  /** As the service writes it, once the booking has been read. */
  status?: string;
  end?: PaymentEnd['end'];
  /** Their times were only kept when they were paid. */
  wasHeld?: boolean;
}

/** While money may still be taken, nothing else is paid. */
const undecided: Partial<Record<Money, TextKey>> = {
  unknown: 'Payment.unknown',
  atBank: 'CareConfirmation.atBank',
};

/** What is to be said of visits after their payment, whether they can be read or not. */
export function confirmationState({ money, status, end, wasHeld }: Known) {
  const isPaid = money === 'paid';
  const isCancelled = money === 'cancelled' || money === 'returned';
  const isBooked = isPaid || (!isCancelled && (!wasHeld || end === 'unpaid' || status === 'BOOKED'));
  const waiting = undecided[money];
  const title: TextKey<'count'> = isCancelled
    ? 'CareConfirmation.cancelled'
    : isPaid
      ? 'CareConfirmation.confirmed'
      : isBooked
        ? 'CareConfirmation.booked'
        : waiting
          ? 'CareConfirmation.waiting'
          : 'HomecareCheckout.OrderFailedmessage';
  const due: TextKey = isBooked ? 'OrderConfirmation.pendingPaymentMsg' : 'HomecareCheckout.TryAgainmessage';
  return {
    title,
    text: money === 'returned' ? 'Payment.refunded' : (waiting ?? (isPaid || isCancelled ? undefined : due)),
    isBooked,
    /** Until its times are booked, the number of their booking isn't known. */
    hasNumber: isBooked && (!wasHeld || status === 'BOOKED'),
    isSettled: isBooked && !waiting,
    canPay: !isPaid && !isCancelled && !waiting,
  } as const;
}
