import { readDate } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import type { BodyReading, PressureReading, ValueReading } from '../../data/readings';
import type { GlucoseKind, LipidKind } from '../../logic/bands';
import { statusOf } from '../../logic/bandsShown';
import { doubtAbout, doubtAboutPressure } from '../../logic/doubts';
import { pressureText } from '../../logic/pressureText';
import { checkHba1cInput, checkIsValidInput } from '../../logic/readingInput';
import { unitOf } from '../../logic/unitOf';
import { averagePoints, latestPoints } from './chartPoints';
import { gradeGlucose, gradeLipid, gradePressure, lipidLevels } from './grades';
import { pressureLevels } from './levels';
import type { Period } from './periods';
import type { Field, Vital } from './vital';

const everyPeriod: readonly Period[] = ['Daily', 'Weekly', 'Monthly', '6 Months', 'Yearly'];

const glucose = (kind: GlucoseKind, title: TextKey): Vital => {
  const isHba1c = kind === 'hba1c';
  return {
    title,
    unit: unitOf(kind),
    fields: [
      {
        name: 'value',
        label: title,
        // There is room for a point and decimals, as meters in mmol/L show them.
        maxLength: isHba1c ? 4 : 5,
        takes: isHba1c ? checkHba1cInput : checkIsValidInput,
        error: 'HealthProfile.errorBP',
      },
    ],
    doubtAbout: ({ value = 0 }, isGrown) => doubtAbout(isHba1c ? 'hba1c' : 'glucose', value, isGrown),
    time: isHba1c ? 'none' : 'chosen',
    hasTime: !isHba1c,
    periods: isHba1c ? ['Yearly'] : everyPeriod,
    axis: isHba1c ? 'bands' : { most: 200 },
    offset: `${kind}Offset`,
    listOf: ({ glucoseLevel }) => glucoseLevel?.[kind] ?? [],
    valueOf: ({ value }: ValueReading) => String(value),
    membersOf: (...readings: ValueReading[]) => ({ glucoseLevel: { [kind]: readings } }),
    reported: ({ status }: ValueReading) => ({ status, type: kind }),
    points(readings, { period, window: [start, end], age, dangersFirst }) {
      // Its month begins a day later than that of the other readings.
      const first = period === 'Monthly' ? readDate(start).add(1, 'day') : start;
      const grade = gradeGlucose(kind, age);
      return latestPoints(readings as ValueReading[], period, [first, end], grade, dangersFirst);
    },
  };
};

const pressureField = (name: 'systolic' | 'diastolic'): Field => ({
  name,
  label: `HealthProfile.${name}`,
  maxLength: 3,
  takes: text => !/[.٫,]/.test(text) && checkIsValidInput(text),
  error: 'HealthProfile.errorBP',
});

const body = (kind: 'height' | 'weight'): Vital => ({
  title: `HealthSummary.${kind}`,
  unit: kind === 'height' ? 'HealthProfile.cm' : 'HealthProfile.kg',
  fields: [
    {
      name: kind,
      label: `HealthSummary.${kind}`,
      maxLength: 6,
      takes: checkIsValidInput,
      error: 'HealthProfile.errorBM',
    },
  ],
  doubtAbout: ({ [kind]: value = 0 }, isGrown) => doubtAbout(kind, value, isGrown),
  time: 'now',
  hasTime: false,
  periods: kind === 'weight' ? ['Weekly', 'Monthly', '6 Months'] : [],
  axis: { most: 0 },
  listOf: ({ bodyMeasurement = [] }) => bodyMeasurement.filter(reading => reading[kind]),
  valueOf: (reading: BodyReading) => String(reading[kind]),
  membersOf: (...bodyMeasurement: BodyReading[]) => ({ bodyMeasurement }),
  reported: ({ height, weight, bmi: bmi_value, status }: BodyReading) => ({
    height,
    weight,
    bmi_value,
    status,
  }),
  points: (readings, { period, window }) => averagePoints(readings, period, window),
});

/** Only a laboratory measures them. */
const lipid = (kind: LipidKind, title: TextKey): Vital => ({
  title,
  unit: unitOf(kind),
  fields: [],
  time: 'none',
  hasTime: true,
  periods: ['Yearly'],
  axis: 'bands',
  listOf: ({ lipidProfile }) => lipidProfile?.[kind] ?? [],
  valueOf: ({ value }: ValueReading) => String(value),
  membersOf: () => ({}),
  reported: () => ({}),
  points: (readings, { period, window, hasBands }) =>
    latestPoints(
      readings as ValueReading[],
      period,
      window,
      gradeLipid(kind, hasBands ? lipidLevels(kind) : undefined),
    ),
});

/** Everything that is measured again and again. */
export const vitals = {
  rbs: glucose('rbs', 'HealthProfile.rbs'),
  fbs: glucose('fbs', 'HealthProfile.fbs'),
  ppbs: glucose('ppbs', 'HealthProfile.ppbs'),
  hba1c: glucose('hba1c', 'HealthProfile.hba1c'),
  pressure: {
    title: 'HealthProfile.pressure',
    addTitle: 'HealthProfile.bpAdd',
    unit: 'HealthProfile.mmHg',
    fields: [pressureField('systolic'), pressureField('diastolic')],
    doubtAbout: ({ systolic = 0, diastolic = 0 }) => doubtAboutPressure(systolic, diastolic),
    isSentAsText: true,
    time: 'chosen',
    hasTime: true,
    periods: everyPeriod,
    axis: 'bands',
    offset: 'bpOffset',
    listOf: ({ bloodPressure = [] }) => bloodPressure,
    valueOf: ({ systolic, diastolic }: PressureReading) => pressureText(systolic, diastolic),
    membersOf: (...bloodPressure: PressureReading[]) => ({ bloodPressure }),
    reported: (reading: PressureReading) => ({ status: statusOf(reading) }),
    points: (readings, { period, window, age, hasBands, dangersFirst }) =>
      latestPoints(
        readings as PressureReading[],
        period,
        window,
        gradePressure(hasBands ? pressureLevels : undefined, age),
        dangersFirst,
        // The levels begin with the normal ones, and a low pressure stands below them.
      ).map(point => (hasBands && point.danger === 'low' ? { ...point, value: 0.5 } : point)),
  },
  height: body('height'),
  weight: body('weight'),
  totalCholesterol: lipid('totalCholesterol', 'HealthProfile.totalCholesterol'),
  triglyceride: lipid('triglyceride', 'HealthProfile.triglyceride'),
  hdl: lipid('hdl', 'HealthProfile.hdl'),
  ldl: lipid('ldl', 'HealthProfile.ldl'),
} as const satisfies Record<string, Vital>;
export type VitalKind = keyof typeof vitals;
export const vitalOf = (kind: VitalKind): Vital => vitals[kind];
