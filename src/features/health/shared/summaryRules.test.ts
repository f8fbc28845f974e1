import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';
import { checkConditions, formatDeeplink, isNewToProfile } from './summaryRules';

const summaryOf = (parts: Partial<Record<SummaryItem['item'], SummaryItem['data']>>) =>
  Object.entries(parts).map(([item, data]) => ({ item, data })) as HealthProfileSummary;

const whole = { height: 176, weight: 74, bmi: 23.9 };
const nobody = { height: null, weight: null, bmi: null };
const blood = { bloodGroup: 'O', rhesusFactor: null };

it.each([
  ['nothing at all', {}, 'allNull', true],
  ['only unanswered parts', { BODY_MEASUREMENT: nobody, BLOOD_GROUP: null }, 'allNull', true],
  ['a part', { BODY_MEASUREMENT: whole, BLOOD_GROUP: null }, 'someNull', false],
  [
    'a height without a weight',
    { BODY_MEASUREMENT: { ...whole, weight: null }, BLOOD_GROUP: blood },
    'someNull',
    false,
  ],
  ['everything', { BODY_MEASUREMENT: whole, BLOOD_GROUP: blood }, '', false],
  ['"no" as an answer', { RISK_FACTORS: { riskFactors: null, noRisk: false } }, '', false],
  [
    'what the laboratory has measured',
    { BODY_MEASUREMENT: { ...whole, syncStatus: true }, BLOOD_GROUP: null },
    'someNull',
    true,
  ],
])('a profile with %s', (_, parts, condition, isNew) => {
  expect(checkConditions(summaryOf(parts))).toBe(condition);
  expect(isNewToProfile(summaryOf(parts))).toBe(isNew);
});

it.each([
  [[], 'HEALTH_PROFILE_CREATE'],
  [undefined, 'HEALTH_PROFILE_PARTIAL'],
  [summaryOf({ BLOOD_GROUP: blood }), ''],
])('the banner for %j', (summary, banner) => {
  expect(checkConditions(summary, true)).toBe(banner);
});

it.each([
  [{ BLOOD_GROUP: blood, ALLERGIES: { foodAllergies: null } }, '?allergies'],
  [{ BODY_MEASUREMENT: { ...whole, height: null }, RISK_FACTORS: null }, '?risk_factors'],
  [{ BODY_MEASUREMENT: nobody, BLOOD_GROUP: null }, '?body_measurement'],
  [{ BLOOD_GROUP: { bloodGroup: null }, RISK_FACTORS: { riskFactors: null } }, '?risk_factors'],
  [{ BLOOD_GROUP: null, RISK_FACTORS: null }, '?blood_group'],
  [{ BODY_MEASUREMENT: whole, BLOOD_GROUP: blood }, ''],
])('a link to what is still open: %j', (parts, query) => {
  expect(formatDeeplink(summaryOf(parts))).toBe(query);
});
