/*
 * Gives each kind of reading the form that a list needs, and adds the kind `body`, which merges
 * height, weight and BMI. For `body`, listedOf returns a fixed entry; otherwise it spreads the
 * vital and derives the remaining members from it.
 */
import type { BodyReading } from '../../data/readings';
import type { Listed } from './vital';
import { vitalOf, vitals, type VitalKind } from './vitals';

/** Height and weight stand in one list, with what they give together. */
const bodyList: Listed = {
  title: 'HealthProfile.body',
  isOwn: true,
  hasTime: false,
  listOf: ({ bodyMeasurement = [] }) => bodyMeasurement,
  valuesOf: ({ height, weight, bmi }: BodyReading) => [
    { name: 'HealthProfile.bmi', value: bmi },
    { name: 'HealthSummary.height', value: height, unit: 'HealthProfile.cm' },
    { name: 'HealthSummary.weight', value: weight, unit: 'HealthProfile.kg' },
  ],
  membersOf: vitals.weight.membersOf,
};
export type ListedKind = VitalKind | 'body';
export function listedOf(kind: ListedKind): Listed {
  if (kind === 'body') return bodyList;
  const vital = vitalOf(kind);
  return {
    ...vital,
    isOwn: vital.fields.length > 0,
    // A vital shows one value without a name, unlike the three named ones of the body.
    valuesOf: reading => [{ value: vital.valueOf(reading), unit: vital.unit }],
  };
}
