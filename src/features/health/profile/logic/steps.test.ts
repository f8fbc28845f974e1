import type { HealthProfileSummary } from '../../data/healthProfile';
import { allergiesOf, answersFromSummary, toChangedEntry, risksOf } from './answers';
import { isBloodComplete, variants, type Variant } from './steps';

const body = (height: number | null, weight: number | null) => ({
  item: 'BODY_MEASUREMENT',
  data: { height, weight },
});
const blood = { item: 'BLOOD_GROUP', data: { bloodGroup: 'O', rhesusFactor: null } };
const noRisk = { item: 'RISK_FACTORS', data: { riskFactors: null, noRisk: true } };
const allergic = { item: 'ALLERGIES', data: { foodAllergies: ['Milk'], noAllergy: null } };

it.each([
  ['firstTime', [], 0, ['height', 'weight', 'blood', 'risks', 'allergies']],
  ['firstTime', [body(170, 70)], 0, ['height', 'weight', 'blood', 'risks', 'allergies']],
  ['completion', [body(170, 70)], 0, ['blood', 'risks', 'allergies']],
  ['completion', [body(170, null), blood, noRisk], 0, ['weight', 'allergies']],
  ['completion', [body(170, 70), blood, noRisk, allergic], 0, ['height']],
  ['waitingRoom', [], 0, ['blood', 'risks', 'allergies']],
  ['waitingRoom', [blood, noRisk, allergic], 1, ['blood', 'risks', 'allergies']],
  [
    'waitingRoom',
    [blood, { item: 'RISK_FACTORS', data: { pastSurgeries: ['Knee'] } }],
    2,
    ['blood', 'risks', 'allergies'],
  ],
] as const)(
  'the variant %s with the summary %j begins at index %d of %j',
  (variant, summary, first, pages) => {
    const answers = answersFromSummary(summary as unknown as HealthProfileSummary);
    const config = variants[variant as Variant];
    expect(config.getPages(answers)).toEqual(pages);
    expect(config.getFirstIndex?.(answers) ?? 0).toBe(first);
  },
);

it.each([
  ['', '', false],
  ['A', '', false],
  ['A', '+', true],
  ['Don’t know', '', true],
])('a blood group "%s" with the factor "%s" is complete: %s', (bloodGroup, rhesusFactor, isComplete) => {
  expect(isBloodComplete({ bloodGroup, rhesusFactor })).toBe(isComplete);
});

test('an emptied list is sent, a list that was empty before isn’t, and "none" is sent alone', () => {
  const previous = allergiesOf({ foodAllergies: ['Milk'] });
  const current = allergiesOf({ medicationAllergies: ['Aspirin'] });
  expect(toChangedEntry(current, previous, 'noAllergy')).toEqual({
    foodAllergies: [],
    medicationAllergies: ['Aspirin'],
  });
  const none = { ...risksOf({ pastSurgeries: ['Knee'] }), isNone: true };
  expect(toChangedEntry(none, risksOf(), 'noRisk')).toEqual({ noRisk: true });
  const surgery = risksOf({ pastSurgeries: ['Knee'] });
  expect(toChangedEntry(surgery, none, 'noRisk')).toEqual({ riskFactors: [], pastSurgeries: ['Knee'] });
});
