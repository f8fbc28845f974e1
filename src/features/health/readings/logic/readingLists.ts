/*
 * Supplies the settings of a list of readings: a fixed set for the body measurements, and for
 * other kinds one derived from the vital itself.
 */
import type { BodyReading } from '../../data/readings';
import { vitalOf, vitals, type VitalKind } from './vitals';
import type { ReadingListConfig } from './vitalTypes';

/** Height and weight are in the same list, together with the body mass index. */
const bodyList: ReadingListConfig = {
  title: 'HealthProfile.body',
  canBeEntered: true,
  hasTime: false,
  // Without any body measurements, the list is empty instead of undefined.
  selectReadings: ({ bodyMeasurement = [] }) => bodyMeasurement,
  valuesOf: ({ height, weight, bmi }: BodyReading) => [
    { name: 'HealthProfile.bmi', value: bmi },
    { name: 'HealthSummary.height', value: height, unit: 'HealthProfile.cm' },
    { name: 'HealthSummary.weight', value: weight, unit: 'HealthProfile.kg' },
  ],
  toEntry: vitals.weight.toEntry,
};
export type ReadingListKind = VitalKind | 'body';
export function getListConfig(kind: ReadingListKind): ReadingListConfig {
  if (kind === 'body') return bodyList;
  const vital = vitalOf(kind);
  // The spread has to come first, so that the members below it win over any of the same name.
  return {
    ...vital,
    canBeEntered: vital.fields.length > 0,
    valuesOf: reading => [{ value: vital.valueOf(reading), unit: vital.unit }],
  };
}
