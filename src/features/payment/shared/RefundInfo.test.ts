/*
 * Pins down the order of the checks in refundText, where an early rule hides the later ones.
 */
import { refundText } from './RefundInfo';

// A payment at the bank has amount 0 here and still gets a text, because its state is checked
// before the amount. A cancelled order without an amount gets 'Payment.comesBack', since the
// unknown amount is checked before the cancellation.
it.each([
  ['before a cancellation', { paymentStatus: 'paid', amount: 15_000 }, 'Payment.willGoBack'],
  [
    'before a part of the order is cancelled',
    { paymentStatus: 'paid', amount: 15_000, isUpperLimit: true },
    'Payment.mostGoesBack',
  ],
  ['if it is unknown whether the order was paid', { paymentStatus: 'confirmed' }, 'Payment.comesBack'],
  ['while a bank checks the payment', { paymentStatus: 'atBank', amount: 0 }, 'Payment.mayGoBack'],
  ['after a cancellation', { paymentStatus: 'cancelled', amount: 15_000 }, 'Payment.goesBack'],
  ['after a cancellation, if the amount is unknown', { paymentStatus: 'cancelled' }, 'Payment.comesBack'],
  ['for an order that is paid at the visit', { paymentStatus: 'paid', amount: 0 }, undefined],
  ['for an order that isn’t paid yet', { paymentStatus: 'due', amount: 15_000 }, undefined],
] as const)('the text about the refund %s', (_, refund, textKey) => {
  expect(refundText(refund)).toBe(textKey);
});
