/*
 * Checks as pure input and output how paymentStatusOf weighs the server's record against payment
 * results. The first table combines a record with one result, the second adds the statuses of
 * other payments.
 */
import { paymentStatusOf } from './paymentStatusOf';

/**
 * Taken apart by position, so the order of names and records must match.
 */
const [due, paid, cancelled, neverPaid] = [
  { isPaid: false, isCancelled: false },
  { isPaid: true, isCancelled: false },
  { isPaid: true, isCancelled: true },
  { isPaid: false, isCancelled: true },
];

// For example, neverPaid with "atBank" gives "refundPossible", since the bank may still take
// money. The cancelled record with "paid" gives "cancelled", because a cancellation is tested
// before isPaid. "left" maps to no status and falls through to "due".
it.each([
  ['a record that is older than the payment', due, 'paid', 'paid'],
  ['a record that couldn’t be read', undefined, 'paid', 'paid'],
  ['a refused card for an order that another card has paid', paid, 'failed', 'paid'],
  ['an order that was cancelled after the payment', cancelled, 'paid', 'cancelled'],
  ['money that is being refunded', cancelled, 'refunded', 'refunded'],
  ['a payment that the bank is checking', due, 'atBank', 'atBank'],
  ['an order that was cancelled while the bank is checking', neverPaid, 'atBank', 'refundPossible'],
  ['an order that was cancelled before it was paid', neverPaid, undefined, 'cancelled'],
  ['a payment page that was closed', due, 'left', 'due'],
  ['a record without any payment', due, undefined, 'due'],
] as const)('the payment status of %s', (_, recordedStatus, end, status) => {
  expect(paymentStatusOf(recordedStatus, end)).toBe(status);
});

// The rank decides, not the position: "unknown" comes first in the last row, yet "paid" outranks
// it.
it.each([
  ['an order that was lost after it was paid', paid, undefined, ['refundDue', 'paid'], 'refundDue'],
  ['a refused card and one that the bank is checking', due, 'failed', ['atBank'], 'atBank'],
  [
    'a closed payment page and one that waits for consent',
    due,
    'left',
    ['awaitingConsent'],
    'awaitingConsent',
  ],
  ['a payment whose result the screen doesn’t know yet', due, 'unknown', [undefined, 'paid'], 'paid'],
] as const)(
  'of several payments the most important one decides: %s',
  (_, recordedStatus, end, otherStatuses, status) => {
    expect(paymentStatusOf(recordedStatus, end, ...otherStatuses)).toBe(status);
  },
);
