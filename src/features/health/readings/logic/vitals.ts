import type { TextKey } from '@/base/texts/text';
import type { BodyReading, PressureReading, Reading, ValueReading } from '../../data/readings';
import { lipidBands, type GlucoseKind, type LipidKind } from '../../logic/bands';
import { doubtAbout, doubtAboutPressure } from '../../logic/doubts';
import { checkHba1cInput, checkIsValidInput } from '../../logic/readingInput';
import { pressureLevels, thresholdRangeHba1c, withEnds } from './levels';
import type { Period } from './periods';
import * as pressure from './pressureSeries';
import * as values from './valueSeries';
import type { Field, Vital } from './vital';
import * as weights from './weightSeries';

const dated = <One extends Reading>(readings: readonly Reading[]) =>
  (readings as readonly One[]).map(({ timestamp, ...reading }) => ({ ...reading, date: timestamp }));

const everyPeriod: readonly Period[] = ['Daily', 'Weekly', 'Monthly', '6 Months', 'Yearly'];

const glucosePoints =
  (kind: GlucoseKind): Vital['points'] =>
  (readings, { period, window, age, drawLabel, drawMark }) => {
    const all = dated<ValueReading>(readings) as unknown as values.ValueReading[];
    switch (period) {
      case 'Daily':
        return values.constructDailyDataGL(all, drawLabel, drawMark, window[0], age, kind);
      case 'Weekly':
        return values.constructWeeklyDataGL(all, drawLabel, drawMark, window, age, kind);
      case 'Monthly':
        return values.constructMonthlyDataGL(all, drawLabel, drawMark, window, age, kind);
      case '6 Months':
        return values.constructSixMonthDataGL(all, drawLabel, drawMark, window, age, kind);
      case 'Yearly':
        return values.constructYearlyDataGL(all, drawLabel, drawMark, window, age, kind, thresholdRangeHba1c);
    }
  };

const glucose = (kind: GlucoseKind, title: TextKey): Vital => {
  const isHba1c = kind === 'hba1c';
  return {
    title,
    unit: isHba1c ? 'HealthProfile.percent' : 'HealthProfile.mgdl',
    fields: [
      {
        name: 'value',
        label: title,
        // With a point and what stands behind it, as meters of another unit show it.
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
    membersOf: (reading: ValueReading) => ({ glucoseLevel: { [kind]: [reading] } }),
    reported: ({ status }: ValueReading) => ({ status, type: kind }),
    points: glucosePoints(kind),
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
  membersOf: (reading: BodyReading) => ({ bodyMeasurement: [reading] }),
  reported: ({ height, weight, bmi: bmi_value, status }: BodyReading) => ({
    height,
    weight,
    bmi_value,
    status,
  }),
  points(readings, { period, window, drawLabel, drawMark }) {
    const all = dated<BodyReading>(readings) as unknown as weights.WeightReading[];
    if (period === 'Weekly') return weights.constructWeeklyDataBM(all, drawMark, drawLabel, window);
    if (period === 'Monthly') return weights.constructMonthlyDataBM(all, drawMark, drawLabel, window);
    return weights.construct6MonthDataBM(all, drawMark, drawLabel, window);
  },
});

/** Only a laboratory measures them. */
const lipid = (kind: LipidKind, title: TextKey): Vital => ({
  title,
  unit: 'HealthProfile.mgdl',
  fields: [],
  time: 'none',
  hasTime: true,
  periods: ['Yearly'],
  axis: 'bands',
  listOf: ({ lipidProfile }) => lipidProfile?.[kind] ?? [],
  valueOf: ({ value }: ValueReading) => String(value),
  membersOf: () => ({}),
  reported: () => ({}),
  points: (readings, { window: [startDate, endDate], drawLabel, drawMark, hasBands }) =>
    values.constructYearlyDataLP({
      data: dated<ValueReading>(readings) as unknown as values.ValueReading[],
      lipidLevelKeys: kind,
      startDate,
      endDate,
      customDataPoint: drawMark,
      focusedCustomDataPoints: drawLabel,
      thresholdRange: hasBands
        ? withEnds(lipidBands(kind).map(({ below = Infinity }, index) => ({ data: below, value: index + 1 })))
        : undefined,
    }),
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
    time: 'chosen',
    hasTime: true,
    periods: everyPeriod,
    axis: 'bands',
    offset: 'bpOffset',
    listOf: ({ bloodPressure = [] }) => bloodPressure,
    valueOf: ({ systolic, diastolic }: PressureReading) => `${systolic}/${diastolic}`,
    membersOf: (reading: PressureReading) => ({ bloodPressure: [reading] }),
    reported: ({ status }: PressureReading) => ({ status }),
    points(readings, { period, window, drawLabel, drawMark, hasBands }) {
      const all = dated<PressureReading>(readings) as unknown as pressure.PressureReading[];
      const levels = hasBands ? pressureLevels : [];
      switch (period) {
        case 'Daily':
          return pressure.constructDailyDataBP(all, drawLabel, drawMark, window[0], levels);
        case 'Weekly':
          return pressure.constructWeeklyDataBP(all, drawLabel, drawMark, window, levels);
        case 'Monthly':
          return pressure.constructMonthlyDataBP(all, drawLabel, drawMark, window, levels);
        case '6 Months':
          return pressure.constructSixMonthDataBP(all, drawLabel, drawMark, window, levels);
        case 'Yearly':
          return pressure.constructYearlyDataBP(all, drawLabel, drawMark, window, levels);
      }
    },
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
