// The bands of readings. The gateway grades by them too, so nothing is imported here.

export type Tone = 'good' | 'nearDiabetic' | 'nearGood' | 'borderline' | 'raised' | 'poor' | 'worst';

/** A band ends just before `below`, or with `upTo`. The last one has neither. */
export interface Band {
  status: string;
  tone: Tone;
  below?: number;
  upTo?: number;
}

export type GlucoseKind = 'rbs' | 'fbs' | 'ppbs' | 'hba1c';
export type LipidKind = 'totalCholesterol' | 'triglyceride' | 'hdl' | 'ldl';
export const glucoseKinds: readonly GlucoseKind[] = ['rbs', 'fbs', 'ppbs', 'hba1c'];
export const lipidKinds: readonly LipidKind[] = ['totalCholesterol', 'triglyceride', 'hdl', 'ldl'];

/** The first band that reaches as far as the value: a fraction stays in its band until the next one begins. */
export const classify = <Row extends Pick<Band, 'below' | 'upTo'>>(value: number, bands: readonly Row[]) =>
  bands.find(({ below = Infinity, upTo = Infinity }) => value < below && value <= upTo) ?? bands.at(-1)!;

export const pressureGrades: readonly Band[] = [
  { status: 'Normal', tone: 'good' },
  { status: 'Grade 1', tone: 'borderline' },
  { status: 'Grade 2', tone: 'raised' },
  { status: 'Grade 3', tone: 'poor' },
];
const bounds = { systolic: [140, 160, 180], diastolic: [90, 100, 110] };
const gradeOf = (value: number, ends: readonly number[]) => ends.filter(end => value >= end).length;

/** Whether somebody alive can have such a blood pressure. */
export const isPressure = (systolic: number, diastolic: number) =>
  systolic >= 40 && systolic <= 370 && diastolic >= 10 && diastolic < systolic;

export type Danger = 'veryLow' | 'low' | 'veryHigh';
/** A reading as it is stored: a blood pressure, or a single value. */
export interface Measured {
  value?: number | string | null;
  systolic?: number | string | null;
  diastolic?: number | string | null;
  /** The unit of a single value. Without one, a blood sugar is in mg/dL. */
  unit?: string;
}

/** The number in a reading. Beyond the range of a device, laboratories write "<40" or ">600". */
export const numberIn = (value: Measured['value']) => Number(String(value).replace(/^\s*[<>≤≥]=?/, ''));

/** How many mg/dL of blood sugar are 1 mmol/L. */
const MGDL_PER_MMOL = 18;
/** Units are written in the language of the application. */
const isInMmol = (unit = '') => /mmol|مول/i.test(unit);

/**
 * What is dangerous about a reading, which its band may call normal: the bands know no low blood pressure, and take a
 * random sugar of 62 for a good one. What is very high for an adult is so for a child; a low pressure is one of adults.
 */
export function dangerOf(kind: string, measured: Measured, isGrown: boolean): Danger | undefined {
  if (kind === 'pressure') {
    const [systolic, diastolic] = [Number(measured.systolic), Number(measured.diastolic)];
    if (!isPressure(systolic, diastolic)) return undefined;
    if (systolic >= 180 || diastolic >= 120) return 'veryHigh';
    return isGrown && (systolic < 90 || diastolic < 50) ? 'low' : undefined;
  }
  const value = numberIn(measured.value) * (isInMmol(measured.unit) ? MGDL_PER_MMOL : 1);
  if (kind === 'hba1c' || !glucoseKinds.includes(kind as GlucoseKind) || !(value > 0)) return undefined;
  if (value >= 300) return 'veryHigh';
  if (value < 54) return 'veryLow';
  return value < 70 ? 'low' : undefined;
}

const ranks: Record<Danger, number> = { veryLow: 2, veryHigh: 2, low: 1 };

/** Those that are as dangerous as any among them: all, if none is. */
export function worstOf<One>(all: readonly One[], dangerIn: (one: One) => Danger | undefined) {
  const rankOf = (one: One) => ranks[dangerIn(one)!] ?? 0;
  const most = Math.max(...all.map(rankOf));
  return all.filter(one => rankOf(one) === most);
}

/** Whether a status is that of a high blood pressure, which its name doesn't say. */
export const isHighPressure = (status?: string | null) =>
  pressureGrades.findIndex(grade => grade.status === status?.trim()) > 0;

/** The worse of the two pressures decides. */
export const pressureBand = (systolic: number, diastolic: number) =>
  pressureGrades[Math.max(gradeOf(systolic, bounds.systolic), gradeOf(diastolic, bounds.diastolic))]!;

const between = (low: number, high: number): Band[] => [
  { status: 'Low', tone: 'raised', below: low },
  { status: 'Normal', tone: 'good', upTo: high },
  { status: 'High', tone: 'poor' },
];
const ofMonths: Band[] = [
  { status: 'Normal', tone: 'good', upTo: 5.7 },
  { status: 'Pre-diabetic', tone: 'nearDiabetic', below: 6.5 },
  { status: 'Diabetic', tone: 'poor' },
];

/** From this age on a fasting glucose may be higher. */
const OLDER = 60;

/** The kind is written in either case; without one it counts as taken at any time of day. */
export function glucoseBands(kind = 'rbs', age = 0) {
  switch (kind.toLowerCase()) {
    case 'hba1c':
      return ofMonths;
    case 'fbs':
      return age < OLDER ? between(74, 100) : between(82, 115);
    case 'ppbs':
      return between(60, 140);
    default:
      return between(60, 200);
  }
}

const lipids: Record<string, readonly Band[] | undefined> = {
  totalCholesterol: [
    { status: 'Desirable', tone: 'good', below: 200 },
    { status: 'Borderline', tone: 'borderline', below: 240 },
    { status: 'High', tone: 'raised' },
  ],
  triglyceride: [
    { status: 'Normal', tone: 'good', below: 150 },
    { status: 'High', tone: 'raised', below: 200 },
    { status: 'Hyperglyceridemic', tone: 'borderline', below: 500 },
    { status: 'Very High', tone: 'worst' },
  ],
  // The higher, the better.
  hdl: [
    { status: 'Low', tone: 'raised', below: 40 },
    { status: 'High', tone: 'good' },
  ],
  ldl: [
    { status: 'Optimal', tone: 'good', below: 100 },
    { status: 'Near/Above Optimal', tone: 'nearGood', below: 130 },
    { status: 'Borderline', tone: 'borderline', below: 160 },
    { status: 'High', tone: 'raised', below: 190 },
    { status: 'Very High', tone: 'worst' },
  ],
};
const unknownLipid: readonly Band[] = [{ status: 'High', tone: 'raised' }];

export const lipidBands = (kind = '') => lipids[kind] ?? unknownLipid;

/** From a height in centimetres and a weight in kilograms. */
export const bodyMassIndex = (height: number, weight: number) =>
  Math.round((weight / (height / 100) ** 2) * 10) / 10;

interface Body {
  timestamp: string;
  height?: number | null;
  weight?: number | null;
}
/** In years. */
export const ADULT = 18;

/**
 * The height and the weight that give a body mass index, from readings with the latest last. With the birth date of an
 * adult only what was measured since their 18th birthday counts: as a child they were smaller.
 */
export function bodyForIndex(readings: readonly Body[], adultsBirthDate = '') {
  const grownOn = adultsBirthDate && Number(adultsBirthDate.slice(0, 4)) + ADULT + adultsBirthDate.slice(4);
  const counting = readings.filter(({ timestamp }) => timestamp >= grownOn);
  return {
    height: counting.findLast(({ height }) => height)?.height,
    weight: counting.findLast(({ weight }) => weight)?.weight,
  };
}

/** The bands of a body mass index, for adults. */
export const bodyBands: readonly Band[] = [
  { status: 'Underweight', tone: 'borderline', below: 18.5 },
  { status: 'Healthy weight', tone: 'good', below: 25 },
  { status: 'Overweight', tone: 'borderline', below: 30 },
  { status: 'Obesity 1', tone: 'raised', below: 35 },
  { status: 'Obesity 2', tone: 'poor', below: 40 },
  { status: 'Obesity 3', tone: 'worst' },
];
