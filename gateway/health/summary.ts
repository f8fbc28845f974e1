/*
 * Turns a health record and its graded readings into a fixed list of entries whose data is null
 * while nothing is known, so that a caller can tell an open question from an answered one.
 */
import { getCurrentBody, type GradedReadings } from './gradeReadings.ts';
import { allergyLists, riskLists, type HealthRecord } from './records.ts';

/** The answers to a question, or null if it isn't answered. */
function getAnswers(
  record: HealthRecord,
  lists: typeof riskLists | typeof allergyLists,
  noneField: 'noRisk' | 'noAllergy',
) {
  // An empty list becomes null because an empty array is truthy and would count as an answer
  // below.
  const answers = lists.map(name => [name, record[name].length ? record[name] : null] as const);
  const isAnswered = record[noneField] || answers.some(([, list]) => list);
  // With nothing but noRisk set, the result is noRisk true and null for the three lists.
  return isAnswered ? { ...Object.fromEntries(answers), [noneField]: record[noneField] || null } : null;
}

/** A short summary of a patient's health profile. */
export function getHealthSummary(record: HealthRecord, readings: GradedReadings) {
  const { bloodGroup = null, rhesusFactor = null } = record.blood;
  const body = getCurrentBody(readings.bodyMeasurement);
  return [
    {
      item: 'BODY_MEASUREMENT',
      data: body && {
        height: body.height,
        weight: body.weight,
        bmi: body.bmi,
        ...(body.syncStatus && { syncStatus: true }),
      },
    },
    { item: 'BLOOD_GROUP', data: bloodGroup && { bloodGroup, rhesusFactor } },
    { item: 'RISK_FACTORS', data: getAnswers(record, riskLists, 'noRisk') },
    { item: 'ALLERGIES', data: getAnswers(record, allergyLists, 'noAllergy') },
  ];
}
