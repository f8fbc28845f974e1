/*
 * Defines, for each kind of reading, how it is entered, checked, sent, listed and drawn. Three
 * factories build the glucose, body and lipid kinds, while blood pressure is written out because
 * it alone has two fields. Screens and hooks get a definition through `vitalOf` and work with the
 * shared `Vital` type, so they need no code for a particular kind. `selectReadings` takes readings
 * out of the whole health profile, and `toEntry` wraps them in the same structure again for a
 * request.
 */
import { parseDate } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import type { BodyReading, PressureReading, ValueReading } from '../../data/readings';
import {
  glucoseBands,
  lipidBands,
  pressureGrades,
  type GlucoseKind,
  type LipidKind,
} from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import { statusOf } from '../../logic/readingDisplay';
import { checkHba1cInput, checkIsValidInput } from '../../logic/readingInput';
import { findTypo, findPressureTypo } from '../../logic/typos';
import { unitOf } from '../../logic/unitOf';
import { pressureLevels } from './chartLevels';
import { averagePoints, latestPoints } from './chartPoints';
import { gradeGlucose, gradeLipid, gradePressure, lipidLevels } from './grades';
import type { Period } from './periods';
import type { ReadingField, Vital } from './vitalTypes';

const allPeriods: readonly Period[] = ['Daily', 'Weekly', 'Monthly', '6 Months', 'Yearly'];

/**
 * HbA1c differs from the other glucose kinds in nearly every setting: it has no time of day, only
 * a yearly chart, and an axis of bands instead of numbers.
 */
const createGlucose = (kind: GlucoseKind, title: TextKey): Vital => {
  const isHba1c = kind === 'hba1c';
  return {
    title,
    unit: unitOf(kind),
    fields: [
      {
        name: 'value',
        label: title,
        // Leaves room for a decimal point, because people also type mmol/L.
        maxLength: isHba1c ? 4 : 5,
        accepts: isHba1c ? checkHba1cInput : checkIsValidInput,
        error: 'HealthProfile.errorBP',
      },
    ],
    // A field that hasn't been touched has no key in `texts`, hence the default.
    findTypo: ({ value = '' }, age) => findTypo(isHba1c ? 'hba1c' : 'glucose', value, age),
    time: isHba1c ? 'none' : 'chosen',
    hasTime: !isHba1c,
    periods: isHba1c ? ['Yearly'] : allPeriods,
    axis: isHba1c ? glucoseBands(kind) : { max: 200 },
    reminderKey: `${kind}Offset`,
    selectReadings: ({ glucoseLevel }) => glucoseLevel?.[kind] ?? [],
    // `valueOf`, `toEntry` and `toAnalytics` are declared in `Vital` with method syntax, so
    // TypeScript accepts the narrower `ValueReading` as their parameter. `points` is declared as a
    // function property, which strict checks compare more closely, so it casts its readings
    // instead.
    valueOf: ({ value }: ValueReading) => String(value),
    // For `fbs`, one reading becomes `{ glucoseLevel: { fbs: [reading] } }`, the same path that
    // `selectReadings` reads.
    toEntry: (...readings: ValueReading[]) => ({ glucoseLevel: { [kind]: readings } }),
    toAnalytics: ({ status }: ValueReading) => ({ status, type: kind }),
    points(readings, { period, window: [start, end], age, dangersFirst }) {
      // The month of a glucose chart begins one day later than that of other charts.
      const first = period === 'Monthly' ? parseDate(start).add(1, 'day') : start;
      const grade = gradeGlucose(kind, age);
      return latestPoints(readings as ValueReading[], period, [first, end], grade, dangersFirst);
    },
  };
};

const pressureField = (name: 'systolic' | 'diastolic'): ReadingField => ({
  name,
  label: `HealthProfile.${name}`,
  maxLength: 3,
  // Pressures are whole numbers, so a point, a comma or the Arabic decimal separator is refused
  // before the general check: "12.5" never gets into the field.
  accepts: text => !/[.٫,]/.test(text) && checkIsValidInput(text),
  error: 'HealthProfile.errorBP',
});

const createBodyMeasurement = (kind: 'height' | 'weight'): Vital => ({
  title: `HealthSummary.${kind}`,
  unit: kind === 'height' ? 'HealthProfile.cm' : 'HealthProfile.kg',
  fields: [
    {
      name: kind,
      label: `HealthSummary.${kind}`,
      maxLength: 6,
      accepts: checkIsValidInput,
      error: 'HealthProfile.errorBM',
    },
  ],
  findTypo: ({ [kind]: value = '' }, age) => findTypo(kind, value, age),
  time: 'now',
  hasTime: false,
  periods: kind === 'weight' ? ['Weekly', 'Monthly', '6 Months'] : [],
  axis: { max: 0 },
  // Height and weight share one list, and a reading may hold just one of them. Those without this
  // kind, or with 0, are left out. A reading with both appears under both kinds.
  selectReadings: ({ bodyMeasurement = [] }) => bodyMeasurement.filter(reading => reading[kind]),
  valueOf: (reading: BodyReading) => String(reading[kind]),
  // Passes on the whole reading, including the other measurement if it has one.
  toEntry: (...bodyMeasurement: BodyReading[]) => ({ bodyMeasurement }),
  toAnalytics: ({ height, weight, bmi: bmi_value, status }: BodyReading) => ({
    height,
    weight,
    bmi_value,
    status,
  }),
  points: (readings, { period, window }) => averagePoints(readings, period, window),
});

/** Only laboratories measure blood fats. */
const createLipid = (kind: LipidKind, title: TextKey): Vital => ({
  title,
  unit: unitOf(kind),
  fields: [],
  time: 'none',
  hasTime: true,
  periods: ['Yearly'],
  axis: lipidBands(kind),
  selectReadings: ({ lipidProfile }) => lipidProfile?.[kind] ?? [],
  valueOf: ({ value }: ValueReading) => String(value),
  // Without input fields there is nothing to send, so the entry and the analytics stay empty.
  toEntry: () => ({}),
  toAnalytics: () => ({}),
  points: (readings, { period, window, hasBands }) =>
    latestPoints(
      readings as ValueReading[],
      period,
      window,
      gradeLipid(kind, hasBands ? lipidLevels(kind) : undefined),
    ),
});

/** All values that patients measure repeatedly. */
export const vitals = {
  rbs: createGlucose('rbs', 'HealthProfile.rbs'),
  fbs: createGlucose('fbs', 'HealthProfile.fbs'),
  ppbs: createGlucose('ppbs', 'HealthProfile.ppbs'),
  hba1c: createGlucose('hba1c', 'HealthProfile.hba1c'),
  pressure: {
    title: 'HealthProfile.pressure',
    addTitle: 'HealthProfile.bpAdd',
    unit: 'HealthProfile.mmHg',
    fields: [pressureField('systolic'), pressureField('diastolic')],
    // `useNewReading` calls this only when no field is empty or 0, so both texts have become
    // usable numbers by then.
    findTypo: ({ systolic, diastolic }) => findPressureTypo(Number(systolic), Number(diastolic)),
    isSentAsText: true,
    time: 'chosen',
    hasTime: true,
    periods: allPeriods,
    axis: pressureGrades,
    reminderKey: 'bpOffset',
    selectReadings: ({ bloodPressure = [] }) => bloodPressure,
    valueOf: ({ systolic, diastolic }: PressureReading) => pressureText(systolic, diastolic),
    toEntry: (...bloodPressure: PressureReading[]) => ({ bloodPressure }),
    toAnalytics: (reading: PressureReading) => ({ status: statusOf(reading) }),
    // With bands, a low pressure is moved to 0.5, just under level 1, whatever height it had
    // before. The point is copied, not changed in place.
    points: (readings, { period, window, age, hasBands, dangersFirst }) =>
      latestPoints(
        readings as PressureReading[],
        period,
        window,
        gradePressure(hasBands ? pressureLevels : undefined, age),
        dangersFirst,
        // The levels begin with the normal one. A low pressure appears below it.
      ).map(point => (hasBands && point.danger === 'low' ? { ...point, value: 0.5 } : point)),
  },
  height: createBodyMeasurement('height'),
  weight: createBodyMeasurement('weight'),
  totalCholesterol: createLipid('totalCholesterol', 'HealthProfile.totalCholesterol'),
  triglyceride: createLipid('triglyceride', 'HealthProfile.triglyceride'),
  hdl: createLipid('hdl', 'HealthProfile.hdl'),
  ldl: createLipid('ldl', 'HealthProfile.ldl'),
} as const satisfies Record<string, Vital>;
export type VitalKind = keyof typeof vitals;
/**
 * Widens the exact type of the entry to `Vital`, so that callers can read optional members such as
 * `findTypo` for any kind.
 */
export const vitalOf = (kind: VitalKind): Vital => vitals[kind];
