import type { TextKey } from '@/base/texts/text';
import { isCalledOff, type Money } from '@/features/payment/shared/moneyOf';
import type { PaymentEnd } from '@/features/payment/shared/purchase';

interface Known {
  money: Money;
  /** As the service writes it, once the booking has been read. */
  status?: string;
  end?: PaymentEnd['end'];
  /** The times were held, not booked, when they were paid. */
  wasHeld?: boolean;
}

/** States in which money may still be taken, so that no other payment is offered. */
const undecided: Partial<Record<Money, TextKey>> = {
  unknown: 'Payment.unknown',
  atBank: 'CareConfirmation.atBank',
  mayGoBack: 'Payment.mayGoBack',
};

/** What the page says after a payment for visits, even if the booking can't be read. */
export function confirmationState({ money, status, end, wasHeld }: Known) {
  const isPaid = money === 'paid';
  const isCancelled = isCalledOff(money) || money === 'returned';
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
    /** The booking's number is known only once the times are booked. */
    hasNumber: isBooked && (!wasHeld || status === 'BOOKED'),
    isSettled: isBooked && !waiting,
    canPay: !isPaid && !isCancelled && !waiting,
  } as const;
}
