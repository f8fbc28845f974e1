import { vitalColours } from '@/base/theme/vitals';
import { findBand, glucoseBands, lipidBands, pressureBand, type Band } from './bands';

/** The meaning of a reading: a word and a colour. */
export interface VitalStatus {
  status: string;
  color: string;
}

const toVitalStatus = ({ status, tone }: Band): VitalStatus => ({ status, color: vitalColours[tone] });

export const categorizeBloodPressure = (systolic = 0, diastolic = 0) =>
  toVitalStatus(pressureBand(Number(systolic), Number(diastolic)));

/** If the age is unknown, the limits for younger adults apply. */
export const categorizeBloodSugarLevel = (value = 0, age: number | '' = 18, kind?: string) =>
  toVitalStatus(findBand(Number(value), glucoseBands(kind, Number(age))));

export const categorizeLipidLevel = (value = 0, _age?: unknown, kind?: string) =>
  toVitalStatus(findBand(Number(value), lipidBands(kind)));

/**
 * Returns the colour of a blood pressure, or its grade. Undefined without a reading.
 * @public
 */
export function bloodPressureStatus(systolic?: number, diastolic?: number, isColour = true) {
  if (systolic == null && diastolic == null) return undefined;
  const { color, status } = categorizeBloodPressure(systolic, diastolic);
  return isColour ? color : status;
}
