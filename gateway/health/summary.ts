import { bodyNow, type GradedReadings } from './graded.ts';
import { allergyLists, riskLists, type HealthRecord } from './records.ts';

/** The answers to a question, or null where there are none. */
function answered(
  record: HealthRecord,
  lists: typeof riskLists | typeof allergyLists,
  none: 'noRisk' | 'noAllergy',
) {
  const given = lists.map(name => [name, record[name].length ? record[name] : null] as const);
  const isAnswered = record[none] || given.some(([, list]) => list);
  return isAnswered ? { ...Object.fromEntries(given), [none]: record[none] || null } : null;
}

/** What is known of somebody in short. */
export function summaryOf(record: HealthRecord, readings: GradedReadings) {
  const { bloodGroup = null, rhesusFactor = null } = record.blood;
  const now = bodyNow(readings.bodyMeasurement);
  return [
    {
      item: 'BODY_MEASUREMENT',
      data: now && {
        height: now.height,
        weight: now.weight,
        bmi: now.bmi,
        ...(now.syncStatus && { syncStatus: true }),
      },
    },
    { item: 'BLOOD_GROUP', data: bloodGroup && { bloodGroup, rhesusFactor } },
    { item: 'RISK_FACTORS', data: answered(record, riskLists, 'noRisk') },
    { item: 'ALLERGIES', data: answered(record, allergyLists, 'noAllergy') },
  ];
}
