import { allergiesOf, risksOf } from './answers';
import { mergeChoice } from './mergeChoice';

const foods = (...foodAllergies: string[]) => allergiesOf({ foodAllergies });
const none = allergiesOf({ noAllergy: true });

test.each([
  [
    'an entry that a hospital has added stays',
    foods('Milk', 'Eggs'),
    foods('Milk'),
    [],
    foods('Milk', 'Iodine'),
    ['Milk', 'Iodine', 'Eggs'],
  ],
  [
    'an entry that the user removes disappears',
    foods('Eggs'),
    foods('Milk', 'Eggs'),
    [],
    foods('Milk', 'Eggs'),
    ['Eggs'],
  ],
  [
    'an entry that a hospital has removed doesn’t come back',
    foods('Milk', 'Wheat', 'Eggs'),
    foods('Milk', 'Wheat'),
    [],
    foods('Wheat'),
    ['Wheat', 'Eggs'],
  ],
  [
    'an empty health profile removes nothing',
    foods('Milk', 'Eggs'),
    foods('Milk'),
    [],
    foods(),
    ['Milk', 'Eggs'],
  ],
  [
    'an entry that was saved without a response can be removed',
    foods('Eggs'),
    foods(),
    [foods('Milk')],
    foods('Milk', 'Iodine'),
    ['Iodine', 'Eggs'],
  ],
  [
    'an entry whose request got lost is sent again',
    foods('Milk'),
    foods(),
    [foods('Milk')],
    foods('Iodine'),
    ['Iodine', 'Milk'],
  ],
  [
    'entries from before "none" count as new ones',
    foods('Milk'),
    { ...foods('Milk'), isNone: true },
    [],
    none,
    ['Milk'],
  ],
])('%s', (_, answer, began, tried, record, expected) => {
  expect(mergeChoice(record, { answer, began, tried })).toEqual({
    answer: foods(...expected),
    addedMeanwhile: [],
  });
});

test.each([
  ['is sent if others have added nothing', foods('Milk'), [], foods('Milk'), []],
  ['isn’t sent if others have added an entry', foods('Milk'), [], foods('Milk', 'Iodine'), ['Iodine']],
  ['also removes an entry from an earlier attempt', foods(), [foods('Eggs')], foods('Eggs'), []],
])('"none" %s', (_, began, tried, record, addedMeanwhile) => {
  expect(
    mergeChoice(record, { answer: { ...foods('Milk'), isNone: true }, began, tried }).addedMeanwhile,
  ).toEqual(addedMeanwhile);
});

test('each list is merged separately', () => {
  const record = risksOf({ riskFactors: ['Asthma'], pastSurgeries: ['Knee'] });
  const change = { began: risksOf(), answer: risksOf({ otherRiskFactors: ['Night shifts'] }) };
  expect(mergeChoice(record, change).answer).toEqual(
    risksOf({ riskFactors: ['Asthma'], pastSurgeries: ['Knee'], otherRiskFactors: ['Night shifts'] }),
  );
});
