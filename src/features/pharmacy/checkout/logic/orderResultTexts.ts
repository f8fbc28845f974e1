import type { TextKey } from '@/base/texts/text';
import { isPageClosed, type PaymentResult } from '@/features/payment/shared/purchaseAdapter';

interface ResultTexts {
  title: TextKey;
  text?: TextKey;
}

/** The texts for payment results that have a screen. The checkout shows the other results itself. */
export const orderResultTexts: Partial<Record<PaymentResult['end'], ResultTexts>> = {
  paid: { title: 'OrderSuccess.OrderPlaced', text: 'OrderPlaced.paid' },
  unpaid: { title: 'OrderSuccess.OrderPlaced', text: 'OrderPlaced.packing' },
  atBank: { title: 'OrderPlaced.unknownTitle', text: 'Payment.atBank' },
  unknown: { title: 'OrderPlaced.unknownTitle', text: 'Payment.unknown' },
  notFound: { title: 'Payment.notPaid', text: 'Payment.unseen' },
  left: { title: 'Payment.notPaid', text: 'OrderPlaced.notPaid' },
  awaitingConsent: { title: 'Payment.notPaid', text: 'Payment.asking' },
  failed: { title: 'Checkout.paymentFailed', text: 'OrderPlaced.notPaid' },
  unpaidOrderGone: { title: 'OrderPlaced.lostTitle', text: 'OrderPlaced.notPaid' },
  paidOrderGone: { title: 'OrderPlaced.goneTitle', text: 'OrderPlaced.gone' },
  refunded: { title: 'OrderPlaced.returnedTitle', text: 'Payment.refunded' },
  refundDue: { title: 'OrderPlaced.returnedTitle', text: 'OrderPlaced.owed' },
};

/** The texts for a cancelled order, whatever the payment's result was. The order's page says how much is refunded. */
export const cancelledOrderTexts: ResultTexts = { title: 'OrderPlaced.returnedTitle' };

export const isOrderPlaced = (end: PaymentResult['end']) => end === 'paid' || end === 'unpaid';
/** Whether nothing was paid, so that the cart is available again. */
export const isUnpaidResult = (end: PaymentResult['end']) =>
  isPageClosed(end) || ['failed', 'unpaidOrderGone'].includes(end);
