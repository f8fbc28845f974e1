import { toExtensions } from '@/base/helpers/fhir';
import type { Coverage } from '@/features/payment/data/insurance';
import { cardForNow, toCards } from './insurance';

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
