// The bands of readings. The gateway also uses this file, so it imports nothing.

export type Tone = 'good' | 'nearDiabetic' | 'nearGood' | 'borderline' | 'raised' | 'poor' | 'worst';

/**
 * A range of values with the same meaning. It ends just before `below`, or includes `upTo`. The last band has neither,
 * since it has no upper limit.
 */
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

/** Returns the first band whose upper limit the value doesn't exceed, so fractions always belong to a band, too. */
export const findBand = <Row extends Pick<Band, 'below' | 'upTo'>>(value: number, bands: readonly Row[]) =>
  bands.find(({ below = Infinity, upTo = Infinity }) => value < below && value <= upTo) ?? bands.at(-1)!;

export const pressureGrades: readonly Band[] = [
  { status: 'Normal', tone: 'good' },
  { status: 'Grade 1', tone: 'borderline' },
  { status: 'Grade 2', tone: 'raised' },
  { status: 'Grade 3', tone: 'poor' },
];
const pressureLimits = { systolic: [140, 160, 180], diastolic: [90, 100, 110] };
const gradeOf = (value: number, limits: readonly number[]) => limits.filter(limit => value >= limit).length;

/** Whether a living person can have this blood pressure. */
export const isPossiblePressure = (systolic: number, diastolic: number) =>
  systolic >= 40 && systolic <= 370 && diastolic >= 10 && diastolic < systolic;

export type Danger = 'veryLow' | 'low' | 'veryHigh';
/** The values of a stored reading: a blood pressure, or a single value. */
export interface MeasuredValue {
  value?: number | string | null;
  systolic?: number | string | null;
  diastolic?: number | string | null;
  /** The unit of a single value. Without one, a blood sugar is in mg/dL. */
  unit?: string;
}

/**
 * Returns the number in a reading. For values outside a device's range, laboratories write "<40" or ">600". Some write
 * "5,6" or "٥٫٦" instead of "5.6", and "1,200" instead of "1200".
 */
export const parseMeasuredNumber = (value: MeasuredValue['value']) =>
  Number(
    String(value)
      .replace(/^\s*[<>≤≥]=?/, '')
      .replace(/[٠-٩]/g, digit => String(digit.charCodeAt(0) % 16))
      .replace(/,(?=\d{3}\b)/, '')
      .replace(/[,٫]/, '.'),
  );

/** 1 mmol/L of blood sugar is 18 mg/dL. */
const MGDL_PER_MMOL = 18;
/** The unit's name depends on the app's language. */
const isInMmol = (unit = '') => /mmol|مول/i.test(unit);

/** What devices show instead of a blood sugar outside their range. */
const outOfRangeDangers: Partial<Record<string, Danger>> = { HI: 'veryHigh', LO: 'veryLow' };

/**
 * Returns what is dangerous about a reading. The reading's band doesn't say so: there is no band for a low blood
 * pressure, and a random blood sugar of 62 counts as normal. A low blood pressure counts as dangerous only for adults.
 * All other limits are the same for children.
 */
export function dangerOf(kind: string, measured: MeasuredValue, isAdult: boolean): Danger | undefined {
  if (kind === 'pressure') {
    const [systolic, diastolic] = [Number(measured.systolic), Number(measured.diastolic)];
    if (!isPossiblePressure(systolic, diastolic)) return undefined;
    if (systolic >= 180 || diastolic >= 120) return 'veryHigh';
    return isAdult && (systolic < 90 || diastolic < 50) ? 'low' : undefined;
  }
  if (kind === 'hba1c' || !glucoseKinds.includes(kind as GlucoseKind)) return undefined;
  const value = parseMeasuredNumber(measured.value) * (isInMmol(measured.unit) ? MGDL_PER_MMOL : 1);
  if (!(value > 0)) return outOfRangeDangers[String(measured.value).trim().toUpperCase()];
  if (value >= 300) return 'veryHigh';
  if (value < 54) return 'veryLow';
  return value < 70 ? 'low' : undefined;
}

const dangerRanks: Record<Danger, number> = { veryLow: 2, veryHigh: 2, low: 1 };

/** Returns the most dangerous items, or all items if none is dangerous. */
export function selectMostDangerous<Item>(
  items: readonly Item[],
  getDanger: (item: Item) => Danger | undefined,
) {
  const rankOf = (item: Item) => dangerRanks[getDanger(item)!] ?? 0;
  const highestRank = Math.max(...items.map(rankOf));
  return items.filter(item => rankOf(item) === highestRank);
}

/** Whether a status means a high blood pressure. The names of the grades don't say so. */
export const isHighPressure = (status?: string | null) =>
  pressureGrades.findIndex(grade => grade.status === status?.trim()) > 0;

/** Returns the band of a blood pressure. The worse of the two values decides. */
export const pressureBand = (systolic: number, diastolic: number) =>
  pressureGrades[
    Math.max(gradeOf(systolic, pressureLimits.systolic), gradeOf(diastolic, pressureLimits.diastolic))
  ]!;

const lowNormalHigh = (low: number, high: number): Band[] => [
  { status: 'Low', tone: 'raised', below: low },
  { status: 'Normal', tone: 'good', upTo: high },
  { status: 'High', tone: 'poor' },
];
const hba1cBands: Band[] = [
  { status: 'Normal', tone: 'good', upTo: 5.7 },
  { status: 'Pre-diabetic', tone: 'nearDiabetic', below: 6.5 },
  { status: 'Diabetic', tone: 'poor' },
];

/** From this age on, a fasting glucose may be higher. */
const SENIOR_AGE = 60;

/** `kind` may be in upper or lower case. Without a kind, the limits for a random blood sugar apply. */
export function glucoseBands(kind = 'rbs', age = 0) {
  switch (kind.toLowerCase()) {
    case 'hba1c':
      return hba1cBands;
    case 'fbs':
      return age < SENIOR_AGE ? lowNormalHigh(74, 100) : lowNormalHigh(82, 115);
    case 'ppbs':
      return lowNormalHigh(60, 140);
    default:
      return lowNormalHigh(60, 200);
  }
}

const lipidBandsByKind: Record<string, readonly Band[] | undefined> = {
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
  // A higher HDL is better.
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

export const lipidBands = (kind = '') => lipidBandsByKind[kind] ?? unknownLipid;

/** The height is in centimetres, the weight in kilograms. */
export const bodyMassIndex = (height: number, weight: number) =>
  Math.round((weight / (height / 100) ** 2) * 10) / 10;

interface BodyMeasurement {
  timestamp: string;
  height?: number | null;
  weight?: number | null;
}
/** In years. */
export const ADULT_AGE = 18;

/**
 * Returns the height and the weight for the body mass index. The latest reading has to be the last. For an adult, pass
 * the birth date: then only measurements since the 18th birthday count, because children are smaller.
 */
export function heightAndWeightForBmi(readings: readonly BodyMeasurement[], adultBirthDate = '') {
  const eighteenthBirthday =
    adultBirthDate && Number(adultBirthDate.slice(0, 4)) + ADULT_AGE + adultBirthDate.slice(4);
  const relevantReadings = readings.filter(({ timestamp }) => timestamp >= eighteenthBirthday);
  return {
    height: relevantReadings.findLast(({ height }) => height)?.height,
    weight: relevantReadings.findLast(({ weight }) => weight)?.weight,
  };
}

/** The bands of a body mass index, for adults. */
export const bmiBands: readonly Band[] = [
  { status: 'Underweight', tone: 'borderline', below: 18.5 },
  { status: 'Healthy weight', tone: 'good', below: 25 },
  { status: 'Overweight', tone: 'borderline', below: 30 },
  { status: 'Obesity 1', tone: 'raised', below: 35 },
  { status: 'Obesity 2', tone: 'poor', below: 40 },
  { status: 'Obesity 3', tone: 'worst' },
];
