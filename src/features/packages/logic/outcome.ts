import type { TextKey } from '@/base/texts/text';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { PackageState } from './packageState';

export interface Outcome {
  text: TextKey;
  /** Something has gone wrong, or isn't over yet. */
  isWarning?: boolean;
}

const outcomes: Record<PackageState, Outcome> = {
  paid: { text: 'packageOrderConfirmation.paid' },
  confirmed: { text: 'packageOrderConfirmation.confirmed' },
  returned: { text: 'Payment.refunded' },
  cancelled: { text: 'packageOrderConfirmation.cancelled' },
  mayGoBack: { text: 'Payment.mayGoBack' },
  owed: { text: 'packageOrderConfirmation.cancelled', isWarning: true },
  atBank: { text: 'Payment.atBank', isWarning: true },
  unknown: { text: 'Payment.unknown', isWarning: true },
  asking: { text: 'Payment.asking', isWarning: true },
  failed: { text: 'packageOrderConfirmation.failed', isWarning: true },
  due: { text: 'packageOrderConfirmation.notPaid', isWarning: true },
};

/** How a package stands, in a sentence. `end` is how its payment has ended on this page. */
export function outcomeOf(state: PackageState, end?: PaymentResult['end']): Outcome {
  if (state === 'due' && end === 'unpaid') return { text: 'packageOrderConfirmation.reserved' };
  // The service has cancelled the booking because its payment failed.
  if (state === 'cancelled' && end === 'failed')
    return { text: 'packageOrderConfirmation.failedForGood', isWarning: true };
  return outcomes[state];
}

/** Whether the end of a payment says it all. What is paid later may be reserved or confirmed: that says the record. */
export const isSaidAtOnce = (end?: PaymentResult['end']) => !!end && end !== 'unpaid';
