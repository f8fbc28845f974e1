import {
  bodyBands,
  glucoseBands,
  glucoseKinds,
  pressureGrades,
} from '../../src/features/health/logic/bands.ts';
import type { PatientCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { colourOf } from '../seed/healthFlags.ts';
import type { GradedReadings } from './graded.ts';
import { isDue } from './reminders.ts';

const names: Record<string, { name: Words; unit: Words; again: Words }> = {
  bp: {
    name: { en: 'Blood pressure', ar: 'ضغط الدم' },
    unit: { en: 'mmHg', ar: 'ملم زئبق' },
    again: { en: 'Measure your blood pressure again', ar: 'حان وقت قياس ضغط الدم' },
  },
  rbs: {
    name: { en: 'Random blood sugar', ar: 'سكر الدم العشوائي' },
    unit: { en: 'mg/dL', ar: 'ملغ/دل' },
    again: { en: 'Measure your blood sugar again', ar: 'حان وقت قياس سكر الدم' },
  },
  fbs: {
    name: { en: 'Fasting blood sugar', ar: 'سكر الدم الصيامي' },
    unit: { en: 'mg/dL', ar: 'ملغ/دل' },
    again: { en: 'Measure your fasting blood sugar again', ar: 'حان وقت قياس سكر الدم الصيامي' },
  },
  ppbs: {
    name: { en: 'Blood sugar after a meal', ar: 'سكر الدم بعد الأكل' },
    unit: { en: 'mg/dL', ar: 'ملغ/دل' },
    again: { en: 'Measure your blood sugar after a meal again', ar: 'حان وقت قياس سكر الدم بعد الأكل' },
  },
  hba1c: {
    name: { en: 'HbA1c', ar: 'السكر التراكمي' },
    unit: { en: '%', ar: '%' },
    again: { en: 'Your HbA1c is due', ar: 'حان موعد فحص السكر التراكمي' },
  },
  bmi: {
    name: { en: 'Body mass index', ar: 'مؤشر كتلة الجسم' },
    unit: { en: 'kg/m²', ar: 'كغ/م²' },
    again: { en: 'Weigh yourself again', ar: 'حان وقت قياس الوزن' },
  },
};

const bands = [...pressureGrades, ...glucoseBands('fbs'), ...glucoseBands('hba1c'), ...bodyBands];

interface Shown {
  kind: keyof typeof names;
  value: string;
  status: string | null;
  timestamp: string;
  syncStatus: boolean;
}

/** The latest of each kind, the last taken first. */
function latest({ bodyMeasurement, bloodPressure, glucoseLevel }: GradedReadings): Shown[] {
  const body = bodyMeasurement.findLast(({ bmi }) => bmi);
  const pressure = bloodPressure.at(-1);
  const found = [
    body && { kind: 'bmi', value: String(body.bmi), ...pick(body) },
    pressure && { kind: 'bp', value: `${pressure.systolic}/${pressure.diastolic}`, ...pick(pressure) },
    ...glucoseKinds.map(kind => {
      const last = glucoseLevel[kind].at(-1);
      return last && { kind, value: String(last.value), ...pick(last) };
    }),
  ];
  return found
    .filter(one => one !== undefined)
    .toSorted((a, b) => Date.parse(b.timestamp) - Date.parse(a.timestamp));
}
const pick = ({ status, timestamp, syncStatus }: Omit<Shown, 'kind' | 'value'>) => ({
  status,
  timestamp,
  syncStatus,
});

/** The cards of the home and of other pages. */
export function feedOf({ say, now }: PatientCall, readings: GradedReadings) {
  const cards = latest(readings).map(({ kind, ...reading }) => {
    const { name, unit, again } = names[kind]!;
    const isOver = isDue(kind as 'bp', reading.timestamp, now);
    return {
      ...reading,
      kind: kind.toUpperCase(),
      type: isOver ? `${name.en.toUpperCase()} REMINDER` : name.en.toUpperCase(),
      title: say(isOver ? again : name),
      unit: say(unit),
      color: colourOf(bands.find(({ status }) => status === reading.status)?.tone),
    };
  });
  const config = { minCards: 1, title: say({ en: 'Your health', ar: 'صحتك' }), viewAll: true };
  return { body: { config, data: { cards } } };
}
