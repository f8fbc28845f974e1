import type { HealthProfileSummary } from '../../data/healthProfile';
import { allergiesOf, answersIn, membersOf, risksOf } from './answers';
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
] as const)('%s with %j begins at %d of %j', (variant, summary, first, pages) => {
  const known = answersIn(summary as unknown as HealthProfileSummary);
  const row = variants[variant as Variant];
  expect(row.pages(known)).toEqual(pages);
  expect(row.first?.(known) ?? 0).toBe(first);
});

it.each([
  ['', '', false],
  ['A', '', false],
  ['A', '+', true],
  ['Don’t know', '', true],
])('a blood group "%s" with the factor "%s" is complete: %s', (bloodGroup, rhesusFactor, isComplete) => {
  expect(isBloodComplete({ bloodGroup, rhesusFactor })).toBe(isComplete);
});

test('an emptied list is sent, one of which nothing was known isn’t, and "none" goes alone', () => {
  const before = allergiesOf({ foodAllergies: ['Milk'] });
  const now = allergiesOf({ medicationAllergies: ['Aspirin'] });
  expect(membersOf(now, before, 'noAllergy')).toEqual({
    foodAllergies: [],
    medicationAllergies: ['Aspirin'],
  });
  const none = { ...risksOf({ pastSurgeries: ['Knee'] }), isNone: true };
  expect(membersOf(none, risksOf(), 'noRisk')).toEqual({ noRisk: true });
  const surgery = risksOf({ pastSurgeries: ['Knee'] });
  expect(membersOf(surgery, none, 'noRisk')).toEqual({ riskFactors: [], pastSurgeries: ['Knee'] });
});
