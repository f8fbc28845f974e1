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
  open: { title: 'OrderPlaced.unknownTitle', text: 'Payment.atBank' },
  unknown: { title: 'OrderPlaced.unknownTitle', text: 'Payment.unknown' },
  unseen: { title: 'Payment.notPaid', text: 'Payment.unseen' },
  left: { title: 'Payment.notPaid', text: 'OrderPlaced.notPaid' },
  asking: { title: 'Payment.notPaid', text: 'Payment.asking' },
  failed: { title: 'Checkout.paymentFailed', text: 'OrderPlaced.notPaid' },
  lost: { title: 'OrderPlaced.lostTitle', text: 'OrderPlaced.notPaid' },
  gone: { title: 'OrderPlaced.goneTitle', text: 'OrderPlaced.gone' },
  returned: { title: 'OrderPlaced.returnedTitle', text: 'Payment.refunded' },
  owed: { title: 'OrderPlaced.returnedTitle', text: 'OrderPlaced.owed' },
};

/** The texts for a cancelled order, whatever the payment's result was. The order's page says how much is refunded. */
export const cancelledOrderTexts: ResultTexts = { title: 'OrderPlaced.returnedTitle' };

export const isOrderPlaced = (end: PaymentResult['end']) => end === 'paid' || end === 'unpaid';
/** Whether nothing was paid, so that the cart is available again. */
export const isUnpaidResult = (end: PaymentResult['end']) =>
  isPageClosed(end) || ['failed', 'lost'].includes(end);
