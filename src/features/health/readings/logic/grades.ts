import type { PressureReading, ValueReading } from '../../data/readings';
import {
  dangerOf,
  isPressure,
  lipidBands,
  numberIn,
  type GlucoseKind,
  type LipidKind,
} from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import { isAdultAt } from '../../logic/useIsGrown';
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
  thresholdRangeHba1c,
  withEnds,
  type Level,
  type PressureLevel,
} from './levels';

/** With levels the chart shows one point at that of both values, otherwise the two values themselves. */
export const gradePressure =
  (levels?: readonly PressureLevel[], age: number | '' = '') =>
  (reading: PressureReading): Graded | undefined => {
    // Some services write the values as texts.
    const [systolic, diastolic] = [Number(reading.systolic), Number(reading.diastolic)];
    // An impossible pressure was mistyped, and is left out.
    if (!isPressure(systolic, diastolic)) return undefined;
    return {
      ...(levels
        ? { value: categorizeValue(systolic, diastolic, levels) }
        : { value: systolic, lower: diastolic }),
      text: pressureText(systolic, diastolic),
      ...categorizeBloodPressure(systolic, diastolic),
      danger: dangerOf('pressure', reading, isAdultAt(age)),
    };
  };

/** The age is "" while it isn't known. */
export const gradeGlucose =
  (kind: GlucoseKind, age: number | '') =>
  ({ value }: ValueReading): Graded | undefined => {
    const number = numberIn(value);
    if (!number) return undefined;
    const isHba1c = kind === 'hba1c';
    // An HbA1c is told to the tenth, and a rounded one could lie in another band.
    const rounded = isHba1c ? number : Math.round(number);
    return {
      value: isHba1c ? hba1cLevel(number, thresholdRangeHba1c) : rounded,
      // "<40" is shown as the laboratory has written it.
      text: Number.isNaN(Number(value)) ? value : rounded,
      ...categorizeBloodSugarLevel(rounded, age, kind),
      danger: dangerOf(kind, { value }, true),
    };
  };

export const lipidLevels = (kind: LipidKind) =>
  withEnds(lipidBands(kind).map(({ below = Infinity }, index) => ({ data: below, value: index + 1 })));

export const gradeLipid =
  (kind: LipidKind, levels?: readonly Level[]) =>
  ({ value }: ValueReading): Graded | undefined =>
    value
      ? {
          value: lipidLevel(value, levels) || value,
          text: value,
          ...categorizeLipidLevel(value, undefined, kind),
        }
      : undefined;
