/*
 * Builds the health cards from graded readings without changing them. The latest reading of each
 * kind is reduced to a common shape, then joined with its texts, a colour for its status and, if a
 * new measurement is due, the wording of a reminder. The lists must already be in time order,
 * because the last element is taken as the latest.
 */
import {
  bmiBands,
  glucoseBands,
  glucoseKinds,
  pressureGrades,
} from '../../src/features/health/logic/bands.ts';
import type { LocalizedText } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { getTextColor } from '../seed/healthFlags.ts';
import type { GradedReadings } from './gradeReadings.ts';
import { isDue } from './reminders.ts';

/**
 * The keys have to cover each kind that getLatestReadings produces, including all glucoseKinds. A
 * kind without texts would make getHealthFeed throw.
 */
const cardTexts: Record<string, { name: LocalizedText; unit: LocalizedText; again: LocalizedText }> = {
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

/**
 * The colour lookup takes the first band with a matching status, so the order decides if two
 * scales share a status name.
 */
const bands = [...pressureGrades, ...glucoseBands('fbs'), ...glucoseBands('hba1c'), ...bmiBands];

interface LatestReading {
  kind: keyof typeof cardTexts;
  value: string;
  status: string | null;
  timestamp: string;
  syncStatus: boolean;
}

/** The latest reading of each kind, the newest first. */
function getLatestReadings({
  bodyMeasurement,
  bloodPressure,
  glucoseLevel,
}: GradedReadings): LatestReading[] {
  // Entries without a BMI are skipped, so the card can show an older entry than the last one in
  // the list.
  const body = bodyMeasurement.findLast(({ bmi }) => bmi);
  const pressure = bloodPressure.at(-1);
  const readings = [
    body && { kind: 'bmi', value: String(body.bmi), ...pickStatus(body) },
    pressure && { kind: 'bp', value: `${pressure.systolic}/${pressure.diastolic}`, ...pickStatus(pressure) },
    ...glucoseKinds.map(kind => {
      // An empty list gives undefined here, which the filter below drops, so that kind gets no
      // card.
      const last = glucoseLevel[kind].at(-1);
      return last && { kind, value: String(last.value), ...pickStatus(last) };
    }),
  ];
  return readings
    .filter(reading => reading !== undefined)
    .toSorted((a, b) => Date.parse(b.timestamp) - Date.parse(a.timestamp));
}
/**
 * Picks three fields because the result is spread into the card, where the other fields of a
 * reading don't belong.
 */
const pickStatus = ({ status, timestamp, syncStatus }: Omit<LatestReading, 'kind' | 'value'>) => ({
  status,
  timestamp,
  syncStatus,
});

/** The health cards for the home screen and other pages. */
export function getHealthFeed({ translate, now }: PatientCall, readings: GradedReadings) {
  const cards = getLatestReadings(readings).map(({ kind, ...reading }) => {
    const { name, unit, again } = cardTexts[kind]!;
    // The cast only satisfies the type checker; the actual kind is passed on.
    const isReminder = isDue(kind as 'bp', reading.timestamp, now);
    // A random blood sugar that is due gets the type "RANDOM BLOOD SUGAR REMINDER" and the title
    // "Measure your blood sugar again". The type stays English in both languages, only title and
    // unit are translated.
    return {
      ...reading,
      kind: kind.toUpperCase(),
      type: isReminder ? `${name.en.toUpperCase()} REMINDER` : name.en.toUpperCase(),
      title: translate(isReminder ? again : name),
      unit: translate(unit),
      color: getTextColor(bands.find(({ status }) => status === reading.status)?.tone),
    };
  });
  // The settings are sent even if there are no readings and the list of cards is empty.
  const config = { minCards: 1, title: translate({ en: 'Your health', ar: 'صحتك' }), viewAll: true };
  return { body: { config, data: { cards } } };
}
