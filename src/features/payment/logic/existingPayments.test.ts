import { canReuse, type ExistingPayment } from './existingPayments';

const visa = {
  maskedPan: '401200******1110',
  scheme: 'VISA',
  cardholderName: '',
  expiry: '2029-03',
  recaptureCsc: false,
  cardToken: '1',
};
const begun: ExistingPayment = {
  status: 'started',
  state: 'left',
  order: {
    reference: 'r',
    amount: { value: 100, currencyCode: 'AED' },
    _links: { payment: { href: 'https://pay.test' } },
  },
  card: '1110 VISA 2029-03',
};

test.each([
  ['the same card', visa, true],
  ['a card of another scheme with the same digits', { ...visa, scheme: 'MASTERCARD' }, false],
  ['the renewed card, which has kept its number', { ...visa, expiry: '2034-03' }, false],
  ['a new card', undefined, false],
])('whether a page that was opened for a saved card serves %s', (_, savedCard, serves) =>
  expect(canReuse(begun, 100, { method: 'card', savedCard })).toBe(serves),
);
test('one that an earlier version has stored by its digits alone counts as another card’s', () =>
  expect(canReuse({ ...begun, card: '1110' }, 100, { method: 'card', savedCard: visa })).toBe(false));
