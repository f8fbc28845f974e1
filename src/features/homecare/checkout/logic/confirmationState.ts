import type { TextKey } from '@/base/texts/text';
import { isOrderCancelled, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { pendingTexts } from '@/features/payment/shared/pendingTexts';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';

interface VisitsState {
  paymentStatus: PaymentStatus;
  /** The status from the server, once the booking has been read. */
  status?: string;
  end?: PaymentResult['end'];
  /** The times were only held, and not booked yet, when they were paid. */
  wasHeld?: boolean;
}

/** With these statuses money may still be taken, so that no other payment is offered. */
const undecided: readonly PaymentStatus[] = ['unknown', 'atBank', 'refundPossible'];

/** What the screen says after a payment for visits, even if the booking can't be read. */
export function confirmationState({ paymentStatus, status, end, wasHeld }: VisitsState) {
  const isPaid = paymentStatus === 'paid';
  const isCancelled = isOrderCancelled(paymentStatus) || paymentStatus === 'refunded';
  const isBooked = isPaid || (!isCancelled && (!wasHeld || end === 'unpaid' || status === 'BOOKED'));
  const isWaiting = undecided.includes(paymentStatus);
  const hasFailed = paymentStatus === 'failed';
  const unpaid = hasFailed ? 'HomecareCheckout.OrderFailedmessage' : 'Payment.notPaid';
  const title: TextKey<'count'> = isCancelled
    ? 'CareConfirmation.cancelled'
    : isPaid
      ? 'CareConfirmation.confirmed'
      : isBooked
        ? 'CareConfirmation.booked'
        : isWaiting
          ? 'CareConfirmation.waiting'
          : unpaid;
  const due: TextKey = isBooked
    ? 'OrderConfirmation.pendingPaymentMsg'
    : hasFailed
      ? 'HomecareCheckout.TryAgainmessage'
      : 'Payment.nothingCharged';
  const texts: Partial<Record<PaymentStatus, TextKey>> = {
    ...pendingTexts,
    refundPossible: 'Payment.mayGoBack',
    refunded: 'Payment.refunded',
  };
  return {
    title,
    text: texts[paymentStatus] ?? (isPaid || isCancelled ? undefined : due),
    isBooked,
    /** The booking's number is known only once the times are booked. */
    hasNumber: isBooked && (!wasHeld || status === 'BOOKED'),
    isSettled: isBooked && !isWaiting,
    canPay: !isPaid && !isCancelled && !isWaiting,
  } as const;
}
