import type { TextKey } from '@/base/texts/text';
import type { PaymentStatusOrConfirmed } from './paymentStatusOf';

/** What is said while a payment waits for its buyer, or for its bank: the same words for all that is sold. */
export const pendingTexts: Partial<Record<PaymentStatusOrConfirmed, TextKey>> = {
  atBank: 'Payment.atBank',
  unknown: 'Payment.unknown',
  asking: 'Payment.asking',
};
