import type { PressureReading, ValueReading } from '../../data/readings';
import {
  dangerOf,
  isPossiblePressure,
  lipidBands,
  parseMeasuredNumber,
  type GlucoseKind,
  type LipidKind,
} from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import { isAdultAge } from '../../logic/useIsAdult';
import {
  categorizeBloodPressure,
  categorizeBloodSugarLevel,
  categorizeLipidLevel,
} from '../../logic/vitalStatus';
import {
  categorizeValue,
  hba1cLevel,
  lipidLevel,
  thresholdRangeHba1c,
  withOuterLevels,
  type Level,
  type PressureLevel,
} from './chartLevels';
import type { GradedReading } from './chartPoints';

/**
 * With `levels`, the chart shows one point at the level of both values. Otherwise it shows the two values themselves.
 */
export const gradePressure =
  (levels?: readonly PressureLevel[], age: number | '' = '') =>
  (reading: PressureReading): GradedReading | undefined => {
    // Some services send the values as texts.
    const [systolic, diastolic] = [Number(reading.systolic), Number(reading.diastolic)];
    // An impossible pressure was mistyped, and is left out.
    if (!isPossiblePressure(systolic, diastolic)) return undefined;
    return {
      ...(levels
        ? { value: categorizeValue(systolic, diastolic, levels) }
        : { value: systolic, lower: diastolic }),
      text: pressureText(systolic, diastolic),
      ...categorizeBloodPressure(systolic, diastolic),
      danger: dangerOf('pressure', reading, isAdultAge(age)),
    };
  };

/** `age` is "" if it isn't known. */
export const gradeGlucose =
  (kind: GlucoseKind, age: number | '') =>
  ({ value }: ValueReading): GradedReading | undefined => {
    const number = parseMeasuredNumber(value);
    if (!number) return undefined;
    const isHba1c = kind === 'hba1c';
    // An HbA1c is shown with one decimal, because a rounded one could be in another band.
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
  withOuterLevels(lipidBands(kind).map(({ below = Infinity }, index) => ({ data: below, value: index + 1 })));

export const gradeLipid =
  (kind: LipidKind, levels?: readonly Level[]) =>
  ({ value }: ValueReading): GradedReading | undefined => {
    const number = parseMeasuredNumber(value);
    if (!number) return undefined;
    return {
      value: lipidLevel(number, levels) || number,
      text: value,
      ...categorizeLipidLevel(number, undefined, kind),
    };
  };
