import { toExtensions } from '@/base/helpers/fhir';
import type { Coverage } from '@/features/payment/data/insurance';
import { replaceStore } from '../../../../testing/replaceStore';
import { cardForNow, coverAt, toCards } from './insurance';

type Marks = Parameters<typeof toExtensions>[0];
const main: Marks = { defaultInsurance: true };
const programme: Marks = { isCDMInsurance: true };
const expired: Marks = { status: 'expired' };

test.each<[string, Marks[], number]>([
  ['that of the programme', [main, programme], 1],
  ['the main one', [{}, main], 1],
  ['the valid one, though the main one has expired', [{ ...main, ...expired }, {}], 1],
  ['this year’s of the programme', [main, { ...programme, ...expired }, programme], 2],
  [
    'none can be used: that of the programme says why',
    [
      { ...main, ...expired },
      { ...programme, ...expired },
    ],
    1,
  ],
  ['none can be used: the main one says why', [expired, { ...main, isInsuranceCovered: false }], 1],
])('the card for a doctor now: %s', (_, marks, expected) => {
  const cards = toCards(marks.map(given => ({ resource: { extension: toExtensions(given) } as Coverage })));
  expect(cards.indexOf(cardForNow(cards)!)).toBe(expected);
});

/** A card that is valid now, with its last day. */
const until = (end: string, marks: Marks = {}) =>
  ({
    period: { end },
    extension: toExtensions({ status: 'valid', qmxInsuranceId: end, ...marks }),
  }) as Coverage;
const covers = (end: string) => [{ facilityId: 'C1', covered: true, insuranceId: end }];

test.each([
  ['on its last day, by the market’s clocks', '2026-12-31T19:30:00Z', [until('2026-12-31', main)], 0, true],
  ['a minute after it', '2026-12-31T20:01:00Z', [until('2026-12-31', main)], 0, false],
  [
    'afterwards with another card',
    '2027-01-05T05:00:00Z',
    [until('2026-12-31', main), until('2027-12-31')],
    1,
    true,
  ],
  [
    'while the renewed one is being checked',
    '2027-01-05T05:00:00Z',
    [until('2026-12-31', { ...main, status: 'pending' })],
    0,
    true,
  ],
  [
    'not with another that has expired',
    '2027-01-05T05:00:00Z',
    [until('2026-12-31', main), until('2027-12-31', expired)],
    0,
    false,
  ],
])('the insurance pays for a visit %s', (_, start, resources, expected, isCovered) => {
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  const cards = toCards(resources.map(resource => ({ resource })));
  for (const known of [covers('2026-12-31'), undefined]) {
    const found = coverAt(cards, known, { facilityId: 'C1', start });
    expect([cards.indexOf(found.card!), found.isCovered]).toEqual([expected, isCovered]);
  }
});
