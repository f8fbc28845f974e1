import type { TextKey } from '@/base/texts/text';
import { isOrderCancelled, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { pendingTexts } from '@/features/payment/shared/pendingTexts';

interface Known {
  money: PaymentStatus;
  /** As the service writes it, once the booking has been read. */
  status?: string;
  end?: PaymentResult['end'];
  /** The times were held, not booked, when they were paid. */
  wasHeld?: boolean;
}

/** States in which money may still be taken, so that no other payment is offered. */
const undecided: readonly PaymentStatus[] = ['unknown', 'atBank', 'mayGoBack'];

/** What the page says after a payment for visits, even if the booking can't be read. */
export function confirmationState({ money, status, end, wasHeld }: Known) {
  const isPaid = money === 'paid';
  const isCancelled = isOrderCancelled(money) || money === 'returned';
  const isBooked = isPaid || (!isCancelled && (!wasHeld || end === 'unpaid' || status === 'BOOKED'));
  const isWaiting = undecided.includes(money);
  const hasFailed = money === 'failed';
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
    mayGoBack: 'Payment.mayGoBack',
    returned: 'Payment.refunded',
  };
  return {
    title,
    text: texts[money] ?? (isPaid || isCancelled ? undefined : due),
    isBooked,
    /** The booking's number is known only once the times are booked. */
    hasNumber: isBooked && (!wasHeld || status === 'BOOKED'),
    isSettled: isBooked && !isWaiting,
    canPay: !isPaid && !isCancelled && !isWaiting,
  } as const;
}
