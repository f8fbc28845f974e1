import type { TextKey } from '@/base/texts/text';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isHomecarePaid } from '../../logic/bookedServices';

/** While money may still be taken, nothing else is paid. */
const undecided: Partial<Record<PaymentEnd['end'], TextKey>> = {
  unknown: 'Payment.unknown',
  open: 'CareConfirmation.atBank',
};

/** What is to be said of a booking after its payment, once it has been read. The server's word counts, not that of whoever has opened it. */
export function confirmationState(booking?: HomecareBooking, end?: PaymentEnd['end']) {
  const status = booking?.status?.toUpperCase();
  const isPaid = !!booking && isHomecarePaid(booking);
  const isBooked = isPaid || (!!booking && status !== 'HELD' && status !== 'CANCELLED');
  const waiting = isPaid ? undefined : end && undecided[end];
  const title: TextKey =
    status === 'CANCELLED'
      ? 'CareConfirmation.cancelled'
      : isBooked
        ? 'CareConfirmation.confirmed'
        : waiting
          ? 'CareConfirmation.waiting'
          : 'HomecareCheckout.OrderFailedmessage';
  const due: TextKey | undefined =
    isPaid || status === 'CANCELLED'
      ? undefined
      : isBooked
        ? 'OrderConfirmation.pendingPaymentMsg'
        : 'HomecareCheckout.TryAgainmessage';
  return {
    title,
    text: waiting ?? due,
    isBooked,
    isSettled: isBooked && !waiting,
    canPay: !!booking && !isPaid && !waiting && status !== 'CANCELLED',
  };
}
