import type { TextKey } from '@/base/texts/text';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { PackageState } from './packageState';

export interface StatusMessage {
  text: TextKey;
  /** Something has gone wrong, or the payment isn't complete yet. */
  isWarning?: boolean;
}

const messages: Record<PackageState, StatusMessage> = {
  paid: { text: 'packageOrderConfirmation.paid' },
  confirmed: { text: 'packageOrderConfirmation.confirmed' },
  refunded: { text: 'Payment.refunded' },
  cancelled: { text: 'packageOrderConfirmation.cancelled' },
  refundPossible: { text: 'Payment.mayGoBack' },
  refundDue: { text: 'packageOrderConfirmation.cancelled', isWarning: true },
  atBank: { text: 'Payment.atBank', isWarning: true },
  unknown: { text: 'Payment.unknown', isWarning: true },
  awaitingConsent: { text: 'Payment.asking', isWarning: true },
  failed: { text: 'packageOrderConfirmation.failed', isWarning: true },
  due: { text: 'packageOrderConfirmation.notPaid', isWarning: true },
};

/** The sentence about the state of a package. `end` is the result of a payment on this screen. */
export function getStatusMessage(state: PackageState, end?: PaymentResult['end']): StatusMessage {
  if (state === 'due' && end === 'unpaid') return { text: 'packageOrderConfirmation.reserved' };
  // The service has cancelled the booking because its payment failed.
  if (state === 'cancelled' && end === 'failed')
    return { text: 'packageOrderConfirmation.failedForGood', isWarning: true };
  return messages[state];
}

/**
 * Whether the result of the payment is enough to choose the message. A package that is paid later may be reserved or
 * confirmed: only its record says which.
 */
export const isKnownFromPayment = (end?: PaymentResult['end']) => !!end && end !== 'unpaid';
