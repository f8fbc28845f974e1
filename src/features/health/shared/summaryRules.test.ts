import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';
import { checkConditions, formatDeeplink, isNewToProfile } from './summaryRules';

const summaryOf = (parts: Partial<Record<SummaryItem['item'], SummaryItem['data']>>) =>
  Object.entries(parts).map(([item, data]) => ({ item, data })) as HealthProfileSummary;

const completeBody = { height: 176, weight: 74, bmi: 23.9 };
const emptyBody = { height: null, weight: null, bmi: null };
const blood = { bloodGroup: 'O', rhesusFactor: null };

it.each([
  ['nothing at all', {}, 'allNull', true],
  ['only unanswered parts', { BODY_MEASUREMENT: emptyBody, BLOOD_GROUP: null }, 'allNull', true],
  ['a part', { BODY_MEASUREMENT: completeBody, BLOOD_GROUP: null }, 'someNull', false],
  [
    'a height without a weight',
    { BODY_MEASUREMENT: { ...completeBody, weight: null }, BLOOD_GROUP: blood },
    'someNull',
    false,
  ],
  ['everything', { BODY_MEASUREMENT: completeBody, BLOOD_GROUP: blood }, '', false],
  ['"no" as an answer', { RISK_FACTORS: { riskFactors: null, noRisk: false } }, '', false],
  [
    'what the laboratory has measured',
    { BODY_MEASUREMENT: { ...completeBody, syncStatus: true }, BLOOD_GROUP: null },
    'someNull',
    true,
  ],
])('the app knows how much of a profile with %s is filled in', (_, parts, condition, isNew) => {
  expect(checkConditions(summaryOf(parts))).toBe(condition);
  expect(isNewToProfile(summaryOf(parts))).toBe(isNew);
});

it.each([
  [[], 'HEALTH_PROFILE_CREATE'],
  [undefined, 'HEALTH_PROFILE_PARTIAL'],
  [summaryOf({ BLOOD_GROUP: blood }), ''],
])('the banner that invites a user with the summary %j', (summary, banner) => {
  expect(checkConditions(summary, true)).toBe(banner);
});

it.each([
  [{ BLOOD_GROUP: blood, ALLERGIES: { foodAllergies: null } }, '?allergies'],
  [{ BODY_MEASUREMENT: { ...completeBody, height: null }, RISK_FACTORS: null }, '?risk_factors'],
  [{ BODY_MEASUREMENT: emptyBody, BLOOD_GROUP: null }, '?body_measurement'],
  [{ BLOOD_GROUP: { bloodGroup: null }, RISK_FACTORS: { riskFactors: null } }, '?risk_factors'],
  [{ BLOOD_GROUP: null, RISK_FACTORS: null }, '?blood_group'],
  [{ BODY_MEASUREMENT: completeBody, BLOOD_GROUP: blood }, ''],
])('a link opens the first unanswered part of %j', (parts, query) => {
  expect(formatDeeplink(summaryOf(parts))).toBe(query);
});
