/*
 * Picks the message for the end of a package purchase. The booking's status is looked at first,
 * and only if it settles nothing does the end of the payment choose a row of the table. A returned
 * payment skips both status checks, so its refund is told even for a confirmed or cancelled
 * booking.
 */
import type { TextKey } from '@/base/texts/text';
import type { PaymentEnd } from '@/features/payment/shared/purchase';

interface Outcome {
  text: TextKey;
  isWarning?: boolean;
}

const outcomes: Partial<Record<PaymentEnd['end'], Outcome>> = {
  unpaid: { text: 'packageOrderConfirmation.reserved' },
  left: { text: 'packageOrderConfirmation.notPaid', isWarning: true },
  open: { text: 'packageOrderConfirmation.open', isWarning: true },
  unknown: { text: 'packageOrderConfirmation.open', isWarning: true },
  failed: { text: 'packageOrderConfirmation.failed', isWarning: true },
  returned: { text: 'Payment.refunded' },
};

/** What has become of a purchase, as its service and its payment say. */
export function confirmationText(end: PaymentEnd['end'] | undefined, status?: string): Outcome {
  if (status === 'CONFIRMED' && end !== 'returned') return { text: 'packageOrderConfirmation.paid' };
  if (status === 'CANCELLED' && end !== 'returned') return { text: 'packageOrderConfirmation.cancelled' };
  // Without an `end` the purchase counts as unpaid. An end that has no row in the table also gets
  // the reserved text, without a warning.
  return outcomes[end ?? 'unpaid'] ?? { text: 'packageOrderConfirmation.reserved' };
}
