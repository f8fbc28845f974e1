import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { splitTotal } from './due';
import {
  defaultOption,
  selectPaymentMethod,
  optionForRest,
  paymentOptionKey,
  supportedOptions,
} from './paymentModes';

const card = (isExpired: boolean): PaymentCard => ({ cardId: '1', maskedCard: '**** 1110', isExpired });
const optionFor = (paymentMode: string, fields: Partial<PaymentOption> = {}): PaymentOption => ({
  paymentMode,
  ...fields,
});
const savedCardOption = (isExpired: boolean) =>
  optionFor('SAVED_CARD', { cardInformation: [card(isExpired)] });
const asDefault = { defaultFlag: 'true' };

it.each([
  ['the one that the shop prefers', [optionFor('COD'), optionFor('CARD', asDefault)], 'CARD'],
  ['a valid saved card', [optionFor('COD'), savedCardOption(false)], 'SAVED_CARD'],
  [
    'a new card, if the saved one has expired',
    [savedCardOption(true), optionFor('COD', asDefault), optionFor('CARD')],
    'CARD',
  ],
  [
    'the one that the shop prefers, if there is no saved card',
    [optionFor('SAVED_CARD', { cardInformation: [] }), optionFor('CARD'), optionFor('COD', asDefault)],
    'COD',
  ],
  [
    'neither points nor an option that this version doesn’t know',
    [optionFor('LOYALTY'), optionFor('BARTER'), optionFor('COD')],
    'COD',
  ],
  [
    'not Apple Pay, if the phone doesn’t support it',
    [optionFor('APPLE_PAY', asDefault), optionFor('COD')],
    'COD',
  ],
  ['cash by its other name', [optionFor('LOYALTY'), optionFor('CASH')], 'CASH'],
  ['none, if the cart offers none', [], undefined],
])('at first the selected payment option is %s', (_, options, mode) => {
  expect(defaultOption(supportedOptions(options, false))?.paymentMode).toBe(mode);
});

it.each([
  ['part of it', 100, 40.55, { payable: 110, points: 40.55, due: 69.45 }],
  ['all of it', 19.99, 50, { payable: 29.99, points: 29.99, due: 0 }],
  ['nothing', 19.99, 0, { payable: 29.99, points: 0, due: 29.99 }],
])('points pay %s, and the rest is exact to the last cent', (_, total, balance, expected) => {
  expect(splitTotal({ total }, optionFor('COD', { fee: { amount: 10 } }), balance)).toEqual(expected);
});

it.each([
  ['COD', 0, 0, 'Free'],
  ['COD', 0, 50, 'cash on delivery loyalty'],
  ['CARD', 0, 50, 'loyalty'],
  ['SAVED_CARD', 20, 50, 'saved card loyalty'],
  ['CARD', 20, 0, 'pay via credit/debit card'],
])('reports call %s with %d due and %d in points "%s"', (mode, due, points, name) => {
  expect(selectPaymentMethod(optionFor(mode), due, points)).toBe(name);
});

test('if two payment options have the same mode, the selected one counts', () => {
  const onDelivery = [1, 2].map(paymentOptionTypeId => optionFor('COD', { paymentOptionTypeId }));
  expect(optionForRest(onDelivery, paymentOptionKey(onDelivery[1]!), false)).toBe(onDelivery[1]);
});
