import { allergiesOf, risksOf } from './answers';
import { mergeChoice } from './mergeChoice';

const foods = (...foodAllergies: string[]) => allergiesOf({ foodAllergies });
const none = allergiesOf({ noAllergy: true });

test.each([
  [
    'what a hospital adds stays',
    foods('Milk', 'Eggs'),
    foods('Milk'),
    [],
    foods('Milk', 'Iodine'),
    ['Milk', 'Iodine', 'Eggs'],
  ],
  ['what somebody takes out goes', foods('Eggs'), foods('Milk', 'Eggs'), [], foods('Milk', 'Eggs'), ['Eggs']],
  [
    'what a hospital takes out doesn’t come back',
    foods('Milk', 'Wheat', 'Eggs'),
    foods('Milk', 'Wheat'),
    [],
    foods('Wheat'),
    ['Wheat', 'Eggs'],
  ],
  [
    'a record that says nothing takes nothing back',
    foods('Milk', 'Eggs'),
    foods('Milk'),
    [],
    foods(),
    ['Milk', 'Eggs'],
  ],
  [
    'what was tried and has arrived can be taken back',
    foods('Eggs'),
    foods(),
    [foods('Milk')],
    foods('Milk', 'Iodine'),
    ['Iodine', 'Eggs'],
  ],
  [
    'what was tried and got lost is sent again',
    foods('Milk'),
    foods(),
    [foods('Milk')],
    foods('Iodine'),
    ['Iodine', 'Milk'],
  ],
  [
    'what was chosen before "none" counts anew',
    foods('Milk'),
    { ...foods('Milk'), isNone: true },
    [],
    none,
    ['Milk'],
  ],
])('%s', (_, answer, began, tried, record, expected) => {
  expect(mergeChoice(record, { answer, began, tried })).toEqual({ answer: foods(...expected), noted: [] });
});

test.each([
  ['is sent if nothing was noted', foods('Milk'), [], foods('Milk'), []],
  ['isn’t sent if something was', foods('Milk'), [], foods('Milk', 'Iodine'), ['Iodine']],
  ['takes back what was tried before', foods(), [foods('Eggs')], foods('Eggs'), []],
])('"none" %s', (_, began, tried, record, noted) => {
  expect(mergeChoice(record, { answer: { ...foods('Milk'), isNone: true }, began, tried }).noted).toEqual(
    noted,
  );
});

test('each list is merged separately', () => {
  const record = risksOf({ riskFactors: ['Asthma'], pastSurgeries: ['Knee'] });
  const change = { began: risksOf(), answer: risksOf({ otherRiskFactors: ['Night shifts'] }) };
  expect(mergeChoice(record, change).answer).toEqual(
    risksOf({ riskFactors: ['Asthma'], pastSurgeries: ['Knee'], otherRiskFactors: ['Night shifts'] }),
  );
});
