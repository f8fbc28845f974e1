import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { whatIsDue } from './due';
import { firstWay, selectPaymentMethod, wayForRest, wayKey, waysIn } from './paymentModes';

const card = (isExpired: boolean): PaymentCard => ({ cardId: '1', maskedCard: '**** 1110', isExpired });
const way = (paymentMode: string, more: Partial<PaymentOption> = {}): PaymentOption => ({
  paymentMode,
  ...more,
});
const saved = (isExpired: boolean) => way('SAVED_CARD', { cardInformation: [card(isExpired)] });
const byDefault = { defaultFlag: 'true' };

it.each([
  ['the one that the shop prefers', [way('COD'), way('CARD', byDefault)], 'CARD'],
  ['a saved card that is valid', [way('COD'), saved(false)], 'SAVED_CARD'],
  ['a new card where the saved one has expired', [saved(true), way('COD', byDefault), way('CARD')], 'CARD'],
  [
    'the one that the shop prefers, where nobody has saved a card',
    [way('SAVED_CARD', { cardInformation: [] }), way('CARD'), way('COD', byDefault)],
    'COD',
  ],
  [
    'never points, and nothing that is new to this version',
    [way('LOYALTY'), way('BARTER'), way('COD')],
    'COD',
  ],
  ['no Apple Pay where the phone has none', [way('APPLE_PAY', byDefault), way('COD')], 'COD'],
  ['nothing where nothing is offered', [], undefined],
])('at first one pays by %s', (_, options, mode) => {
  expect(firstWay(waysIn(options, false))?.paymentMode).toBe(mode);
});

it.each([
  ['part of it', 100, 40.55, { payable: 110, points: 40.55, due: 69.45 }],
  ['all of it', 19.99, 50, { payable: 29.99, points: 29.99, due: 0 }],
  ['nothing', 19.99, 0, { payable: 29.99, points: 0, due: 29.99 }],
])('points pay %s, and the rest is what is left to the last cent', (_, total, balance, expected) => {
  expect(whatIsDue({ total }, way('COD', { fee: { amount: 10 } }), balance)).toEqual(expected);
});

it.each([
  ['COD', 0, 0, 'Free'],
  ['COD', 0, 50, 'cash on delivery loyalty'],
  ['CARD', 0, 50, 'loyalty'],
  ['SAVED_CARD', 20, 50, 'saved card loyalty'],
  ['CARD', 20, 0, 'pay via credit/debit card'],
])('reports call %s with %d due and %d in points "%s"', (mode, due, points, name) => {
  expect(selectPaymentMethod(way(mode), due, points)).toBe(name);
});

test('of two ways to pay with one mode the chosen one counts', () => {
  const atDoor = [1, 2].map(paymentOptionTypeId => way('COD', { paymentOptionTypeId }));
  expect(wayForRest(atDoor, wayKey(atDoor[1]!), false)).toBe(atDoor[1]);
});
