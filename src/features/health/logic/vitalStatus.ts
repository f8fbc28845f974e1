import { vitalColours } from '@/base/theme/vitals';
import { classify, glucoseBands, lipidBands, pressureBand, type Band } from './bands';

/** What a reading means, in a word and a colour. */
export interface VitalStatus {
  status: string;
  color: string;
}

const shown = ({ status, tone }: Band): VitalStatus => ({ status, color: vitalColours[tone] });

export const categorizeBloodPressure = (systolic = 0, diastolic = 0) =>
  shown(pressureBand(Number(systolic), Number(diastolic)));

/** An age that couldn't be read counts as that of a younger adult. */
export const categorizeBloodSugarLevel = (value = 0, age: number | '' = 18, kind?: string) =>
  shown(classify(Number(value), glucoseBands(kind, Number(age))));

export const categorizeLipidLevel = (value = 0, _age?: unknown, kind?: string) =>
  shown(classify(Number(value), lipidBands(kind)));

/**
 * The colour of a blood pressure, or its grade; nothing without a reading.
 * @public
 */
export function bloodPressureStatus(systolic?: number, diastolic?: number, isColour = true) {
  if (systolic == null && diastolic == null) return undefined;
  const { color, status } = categorizeBloodPressure(systolic, diastolic);
  return isColour ? color : status;
}
