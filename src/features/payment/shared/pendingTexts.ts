import type { TextKey } from '@/base/texts/text';
import type { PaymentStatusOrConfirmed } from './paymentStatusOf';

/** The texts while a payment waits for the buyer or the bank. They are the same for all kinds of orders. */
export const pendingTexts: Partial<Record<PaymentStatusOrConfirmed, TextKey>> = {
  atBank: 'Payment.atBank',
  unknown: 'Payment.unknown',
  awaitingConsent: 'Payment.asking',
};
