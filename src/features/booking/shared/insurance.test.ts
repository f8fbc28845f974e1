/*
 * Checks which insurance card is chosen for an instant visit and for a visit at a clinic, and
 * whether it pays there on that day. Cards are built from short sets of marks that become
 * extensions, and each expected card is given as its position in the list.
 */
import { toExtensions } from '@/base/helpers/fhir';
import type { Coverage } from '@/features/payment/data/insurance';
import { replaceStore } from '../../../../testing/replaceStore';
import { getInstantVisitCard, getInstantVisitCover, getVisitCover, toCards } from './insurance';

type Marks = Parameters<typeof toExtensions>[0];
const main: Marks = { defaultInsurance: true };
const programme: Marks = { isCDMInsurance: true };
const expired: Marks = { status: 'expired' };

test.each<[string, Marks[], number]>([
  ['the care programme’s card', [main, programme], 1],
  ['the main card', [{}, main], 1],
  ['the valid card, although the main one has expired', [{ ...main, ...expired }, {}], 1],
  ['this year’s card of the care programme', [main, { ...programme, ...expired }, programme], 2],
  [
    'the care programme’s card, if no card can be used',
    [
      { ...main, ...expired },
      { ...programme, ...expired },
    ],
    1,
  ],
  [
    'the main card, if no card can be used and none is of the programme',
    [expired, { ...main, isInsuranceCovered: false }],
    1,
  ],
])('the card for an instant visit is %s', (_, marks, expected) => {
  // `toCards` makes new objects, so positions are looked up in the list that it returns. The
  // chosen card has to be an entry of that same list.
  const cards = toCards(marks.map(mark => ({ resource: { extension: toExtensions(mark) } as Coverage })));
  expect(cards.indexOf(getInstantVisitCard(cards)!)).toBe(expected);
});

/** A card that is valid now, with its last day. */
const cardUntil = (end: string, marks: Marks = {}) =>
  ({
    period: { end },
    extension: toExtensions({ status: 'valid', qmxInsuranceId: end, ...marks }),
  }) as Coverage;
/**
 * `cardUntil` uses a card's last day as its insurance id too, so this says that the clinic accepts
 * the card that ends on that day.
 */
const covers = (end: string) => [{ facilityId: 'C1', covered: true, insuranceId: end }];

// The market is four hours ahead of UTC. 19:30 UTC on 31 December is 23:30 there, still the card's
// last day, while 20:01 UTC is already 00:01 on 1 January.
test.each([
  [
    'pays on the card’s last day, in the market’s time zone',
    '2026-12-31T19:30:00Z',
    [cardUntil('2026-12-31', main)],
    0,
    true,
  ],
  ['doesn’t pay a minute after that day', '2026-12-31T20:01:00Z', [cardUntil('2026-12-31', main)], 0, false],
  [
    'pays after that day with another card',
    '2027-01-05T05:00:00Z',
    [cardUntil('2026-12-31', main), cardUntil('2027-12-31')],
    1,
    true,
  ],
  [
    'pays while the renewed card is being checked',
    '2027-01-05T05:00:00Z',
    [cardUntil('2026-12-31', { ...main, status: 'pending' })],
    0,
    true,
  ],
  [
    'doesn’t pay after that day if the other card has expired, too',
    '2027-01-05T05:00:00Z',
    [cardUntil('2026-12-31', main), cardUntil('2027-12-31', expired)],
    0,
    false,
  ],
])('for a visit, the insurance %s', (_, start, resources, expected, isCovered) => {
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  const cards = toCards(resources.map(resource => ({ resource })));
  // Both ways must agree: with an answer that names only the old card, and with no answer, where
  // each usable card that lasts until the visit counts as paying.
  for (const coverage of [covers('2026-12-31'), undefined]) {
    const cover = getVisitCover(cards, coverage, { facilityId: 'C1', start });
    expect([cards.indexOf(cover.card!), cover.isCovered]).toEqual([expected, isCovered]);
  }
});

const expiredMain = { ...main, ...expired };
// A card that is being checked goes before a valid one, whatever their order: of an expired, a
// valid and a pending card, the last is chosen.
test.each<[string, Marks, newStatuses: string[], number]>([
  ['the main card as long as it is valid', main, ['pending'], 0],
  [
    'the new one that is being checked, after the main card has expired',
    expiredMain,
    ['valid', 'pending'],
    2,
  ],
  ['the new one that is valid, after the main card has expired', expiredMain, ['expired', 'valid'], 2],
])('if no card pays at the clinic, the card of a visit is %s', (_, marks, newStatuses, expected) => {
  // These cards are marked as not covered, so they can't be chosen as usable ones. Only their
  // status can bring them in, as replacements for the expired main card.
  const newCards = newStatuses.map(status => cardUntil('2027-12-31', { status, isInsuranceCovered: false }));
  const cards = toCards([cardUntil('2026-12-31', marks), ...newCards].map(resource => ({ resource })));
  // An empty list is an answer: no card pays at this clinic. A missing list, as below, means that
  // nobody knows.
  expect(cards.indexOf(getVisitCover(cards, [], { facilityId: 'C1' }).card!)).toBe(expected);
  // The request that asks where the cards pay may also fail.
  expect(cards.indexOf(getVisitCover(cards).card!)).toBe(expected);
  expect(cards.indexOf(getInstantVisitCover(cards).card!)).toBe(expected);
});
