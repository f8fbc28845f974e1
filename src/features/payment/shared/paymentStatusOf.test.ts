import { paymentStatusOf } from './paymentStatusOf';

const [due, paid, cancelled, neverPaid] = [
  { isPaid: false, isCancelled: false },
  { isPaid: true, isCancelled: false },
  { isPaid: true, isCancelled: true },
  { isPaid: false, isCancelled: true },
];

it.each([
  ['a record that is older than the payment', due, 'paid', 'paid'],
  ['a record that couldn’t be read', undefined, 'paid', 'paid'],
  ['a refused card for what another one has paid', paid, 'failed', 'paid'],
  ['what was called off after the payment', cancelled, 'paid', 'cancelled'],
  ['money that goes back', cancelled, 'returned', 'returned'],
  ['a payment that the bank looks at', due, 'open', 'atBank'],
  ['what was called off while the bank looks', neverPaid, 'open', 'mayGoBack'],
  ['what was called off before it was paid', neverPaid, undefined, 'cancelled'],
  ['a payment page that was closed', due, 'left', 'due'],
  ['nothing but the record', due, undefined, 'due'],
] as const)('%s', (_, written, end, money) => {
  expect(paymentStatusOf(written, end)).toBe(money);
});

it.each([
  ['a time that was lost after it was paid', paid, undefined, ['owed', 'paid'], 'owed'],
  ['a refused card beside one that the bank looks at', due, 'failed', ['atBank'], 'atBank'],
  ['a page that was left beside one that waits for consent', due, 'left', ['asking'], 'asking'],
  ['what was paid, though its page can’t see it yet', due, 'unknown', [undefined, 'paid'], 'paid'],
] as const)('of several payments that counts which matters most: %s', (_, written, end, known, money) => {
  expect(paymentStatusOf(written, end, ...known)).toBe(money);
});
