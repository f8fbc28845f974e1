import type { PressureReading, ValueReading } from '../../data/readings';
import { isPressure, lipidBands, type GlucoseKind, type LipidKind } from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import {
  categorizeBloodPressure,
  categorizeBloodSugarLevel,
  categorizeLipidLevel,
} from '../../logic/vitalStatus';
import type { Graded } from './chartPoints';
import {
  categorizeValue,
  hba1cLevel,
  lipidLevel,
  pressureLevels,
  thresholdRangeHba1c,
  withEnds,
} from './levels';

/** With bands the chart shows one point at the level of both values, otherwise the two values themselves. */
export const gradePressure =
  (hasBands: boolean) =>
  (reading: PressureReading): Graded | undefined => {
    // Some services write the values as texts.
    const [systolic, diastolic] = [Number(reading.systolic), Number(reading.diastolic)];
    // An impossible pressure was mistyped, and is left out.
    if (!isPressure(systolic, diastolic)) return undefined;
    return {
      ...(hasBands
        ? { value: categorizeValue(systolic, diastolic, pressureLevels) }
        : { value: systolic, lower: diastolic }),
      text: pressureText(systolic, diastolic),
      status: categorizeBloodPressure(systolic, diastolic).status,
    };
  };

/** The age is "" while it isn't known. */
export const gradeGlucose =
  (kind: GlucoseKind, age: number | '') =>
  ({ value }: ValueReading): Graded | undefined => {
    if (!value) return undefined;
    const isHba1c = kind === 'hba1c';
    // An HbA1c is told to the tenth, and a rounded one could lie in another band.
    const text = isHba1c ? value : Math.round(value);
    return {
      value: isHba1c ? hba1cLevel(value, thresholdRangeHba1c) : text,
      text,
      status: categorizeBloodSugarLevel(text, age, kind).status,
    };
  };

export function gradeLipid(kind: LipidKind, hasBands: boolean) {
  const bounds = lipidBands(kind).map(({ below = Infinity }, index) => ({ data: below, value: index + 1 }));
  const levels = hasBands ? withEnds(bounds) : [];
  return ({ value }: ValueReading): Graded | undefined =>
    value
      ? {
          value: lipidLevel(value, levels) || value,
          text: value,
          status: categorizeLipidLevel(value, undefined, kind).status,
        }
      : undefined;
}
