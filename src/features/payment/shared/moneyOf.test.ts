import { moneyOf } from './moneyOf';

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
  expect(moneyOf(written, end)).toBe(money);
});
