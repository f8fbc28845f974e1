/*
 * Checks that the card alone can rule out reusing an opened payment page: status, state, link and
 * price fit in each row, so only the card comparison in `canReuse` decides.
 */
import { canReuse, type ExistingPayment } from './existingPayments';

const visa = {
  maskedPan: '401200******1110',
  scheme: 'VISA',
  cardholderName: '',
  expiry: '2029-03',
  recaptureCsc: false,
  cardToken: '1',
};
/**
 * `card` must equal the key built from `visa`: last four digits, scheme, expiry.
 */
const existingPayment: ExistingPayment = {
  status: 'started',
  state: 'left',
  paymentOrder: {
    reference: 'r',
    amount: { value: 100, currencyCode: 'AED' },
    _links: { payment: { href: 'https://pay.test' } },
  },
  card: '1110 VISA 2029-03',
};

// Without a saved card the key is undefined, so it can't match the stored one.
test.each([
  ['the same card', visa, true],
  ['a card of another scheme with the same digits', { ...visa, scheme: 'MASTERCARD' }, false],
  ['the renewed card, which has kept its number', { ...visa, expiry: '2034-03' }, false],
  ['a new card', undefined, false],
])('whether a payment page that was opened for a saved card can be reused for %s', (_, savedCard, serves) =>
  expect(canReuse(existingPayment, 100, { method: 'card', savedCard })).toBe(serves),
);
