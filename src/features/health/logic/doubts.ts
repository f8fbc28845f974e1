import type { TextKey } from '@/base/texts/text';
import { isPressure } from './bands';
import { pressureValue } from './pressureText';

type Range = readonly [least: number, most: number];
const isIn = (value: number, [least, most]: Range) => value >= least && value <= most;

/** What somebody is asked before a reading is saved. */
export interface Doubt {
  /** Nobody alive has such a reading. */
  isImpossible: boolean;
  text: TextKey<'typed' | 'meant'>;
  /** For the text: the number that was typed, and the one that was probably meant. */
  values: { typed: string; meant: string };
}

/** How a number is often written, and what is meant by it. */
interface Slip {
  typed: Range;
  meant: (typed: number) => string;
  text?: Doubt['text'];
}
interface Row {
  /** What somebody alive can have. */
  possible: Range;
  /** What hardly anybody lies outside of. */
  usual: Range;
  /** Children differ more from each other. */
  ofChild?: Range;
  slips: readonly Slip[];
}

const whole = (value: number) => String(Math.round(value));
const inMgdl = (mmol: number) => whole(mmol * 18);
const rows = {
  /** In mg/dL. Other meters show mmol/L, up to 33: from 20 on it may be either, and both are emergencies. */
  glucose: {
    possible: [10, 2000],
    usual: [35, 600],
    slips: [
      { typed: [20, 35], meant: inMgdl, text: 'HealthProfile.inEither' },
      // Below 70 mg/dL.
      { typed: [1, 3.86], meant: inMgdl, text: 'HealthProfile.inMmolLow' },
      { typed: [1, 20], meant: inMgdl, text: 'HealthProfile.inMmol' },
    ],
  },
  /** In per cent. Some laboratories tell it in mmol/mol. */
  hba1c: {
    possible: [2, 25],
    usual: [4, 15],
    slips: [
      {
        typed: [20, 200],
        meant: value => (value * 0.0915 + 2.15).toFixed(1),
        text: 'HealthProfile.inMmolOfMol',
      },
    ],
  },
  /** In centimetres, not in metres or inches. */
  height: {
    possible: [20, 275],
    usual: [120, 220],
    ofChild: [40, 210],
    slips: [
      { typed: [0.4, 2.5], meant: value => whole(value * 100) },
      { typed: [48, 84], meant: value => whole(value * 2.54) },
    ],
  },
  /** In kilograms. A point is easily forgotten, or comes too early. */
  weight: {
    possible: [0.3, 650],
    usual: [30, 250],
    ofChild: [2, 200],
    slips: [
      { typed: [3, 25], meant: value => String(Math.round(value * 100) / 10) },
      { typed: [350, 2500], meant: value => String(value / 10) },
    ],
  },
} as const satisfies Record<string, Row>;

const asked = (isImpossible: boolean, typed: string, meant?: string, text?: Doubt['text']): Doubt => ({
  isImpossible,
  text: meant ? (text ?? 'HealthProfile.meant') : 'HealthProfile.errorBP',
  values: { typed, meant: meant ?? '' },
});

/** Whether a number may be mistyped. Nobody is asked about a usual one. */
export function doubtAbout(kind: keyof typeof rows, value: number, isGrown: boolean) {
  const { possible, usual, ofChild = usual, slips }: Row = rows[kind];
  if (isIn(value, isGrown ? usual : ofChild)) return undefined;
  const slip = slips.find(({ typed }) => isIn(value, typed));
  return asked(!isIn(value, possible), String(value), slip?.meant(value), slip?.text);
}

type Pressure = readonly [systolic: number, diastolic: number];

const isUsual = ([systolic, diastolic]: Pressure) =>
  isIn(systolic, [60, 250]) && isIn(diastolic, [30, 150]) && systolic - diastolic >= 10;

/** Many write 16/10 for 160/100, and some the lower pressure first. */
export function doubtAboutPressure(...typed: Pressure) {
  if (isUsual(typed)) return undefined;
  const [systolic, diastolic] = typed;
  const inFull = [
    systolic < 26 ? systolic * 10 : systolic,
    diastolic < 16 ? diastolic * 10 : diastolic,
  ] as const;
  const meant = [inFull, [diastolic, systolic] as const].find(isUsual);
  return asked(!isPressure(...typed), pressureValue(...typed), meant && pressureValue(...meant));
}

/** Whether a reading mustn't be saved: it is impossible, or doubtful and not confirmed. */
export const holdsBack = (doubt: Doubt | undefined, isSure: boolean) =>
  !!doubt && (doubt.isImpossible || !isSure);
