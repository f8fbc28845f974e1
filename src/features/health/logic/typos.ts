import type { TextKey } from '@/base/texts/text';
import { isPossiblePressure } from './bands';
import { pressureValue } from './pressureText';
import { isAdultAge } from './useIsAdult';

type Range = readonly [least: number, most: number];
const isIn = (value: number, [least, most]: Range) => value >= least && value <= most;

/** Something that the user is asked about before a reading is saved, because the number may be mistyped. */
export interface PossibleTypo {
  /** No living person can have this value. */
  isImpossible: boolean;
  text: TextKey<'typed' | 'meant'>;
  /** The values for the text: the typed number, and the number that the user probably meant. */
  values: { typed: string; meant: string };
}

/** A range in which numbers are often typed by mistake, and the number that the user probably meant. */
interface CommonMistake {
  typed: Range;
  /** Only for numbers with decimals. These are certainly mistakes. */
  hasDecimals?: boolean;
  meant: (typed: number, usual: Range) => string | undefined;
  text?: PossibleTypo['text'];
}
interface InputRules {
  /** Values that a living person can have. */
  possible: Range;
  /** Values that almost everybody has. */
  usual: Range;
  /** The usual values of a child, by its age in years. */
  usualForChild?: (age: number) => Range;
  commonMistakes: readonly CommonMistake[];
}

const toWholeNumber = (value: number) => String(Math.round(value));
const toMgdl = (mmol: number) => toWholeNumber(mmol * 18);
/** Moves the decimal point, or reads the number as grams. */
const toUsualWeight = (typed: number, usual: Range) =>
  [typed * 10, typed / 10, typed / 1000]
    .map(weight => Math.round(weight * 100) / 100)
    .find(weight => isIn(weight, usual))
    ?.toString();
const inputRules = {
  /**
   * In mg/dL. Some meters show mmol/L, up to 33. Only these show decimals. Whole numbers from 20 on can be in both units,
   * and are emergencies in both.
   */
  glucose: {
    possible: [10, 2000],
    usual: [35, 600],
    commonMistakes: [
      { typed: [10, 35], hasDecimals: true, meant: toMgdl, text: 'HealthProfile.inMmol' },
      { typed: [20, 35], meant: toMgdl, text: 'HealthProfile.inEither' },
      // Less than 70 mg/dL.
      { typed: [1, 3.86], meant: toMgdl, text: 'HealthProfile.inMmolLow' },
      { typed: [1, 20], meant: toMgdl, text: 'HealthProfile.inMmol' },
    ],
  },
  /** In per cent. Some laboratories use mmol/mol. */
  hba1c: {
    possible: [2, 25],
    usual: [4, 15],
    commonMistakes: [
      {
        typed: [20, 200],
        meant: value => (value * 0.0915 + 2.15).toFixed(1),
        text: 'HealthProfile.inMmolOfMol',
      },
    ],
  },
  /** In centimetres. Some people type metres or inches. */
  height: {
    possible: [20, 275],
    usual: [120, 220],
    usualForChild: () => [40, 210],
    commonMistakes: [
      { typed: [0.4, 2.5], meant: value => toWholeNumber(value * 100) },
      { typed: [48, 84], meant: value => toWholeNumber(value * 2.54) },
    ],
  },
  /** In kilograms. People easily forget the decimal point, or type it too early. */
  weight: {
    possible: [0.3, 650],
    usual: [30, 250],
    // Wide enough for very light and very heavy children, but a misplaced decimal point is noticed at each age.
    usualForChild: age => [1.5 * (age + 1), 10 * (age + 1.5)],
    commonMistakes: [{ typed: [0, Infinity], meant: toUsualWeight }],
  },
} as const satisfies Record<string, InputRules>;

const createTypo = (
  isImpossible: boolean,
  typed: string,
  meant?: string,
  text?: PossibleTypo['text'],
): PossibleTypo => ({
  isImpossible,
  text: meant ? (text ?? 'HealthProfile.meant') : 'HealthProfile.errorBP',
  values: { typed, meant: meant ?? '' },
});

/**
 * Returns a possible typing error. For a usual number, the user isn't asked. `input` should be the text if its decimals
 * matter: a meter for mmol/L also shows "11.0".
 */
export function findTypo(kind: keyof typeof inputRules, input: number | string, age: number | undefined) {
  const value = Number(input);
  const { possible, usual: usualForAdult, usualForChild, commonMistakes }: InputRules = inputRules[kind];
  const usual = (!isAdultAge(age) && usualForChild?.(age!)) || usualForAdult;
  if (isIn(value, usual)) return undefined;
  const mistake = commonMistakes.find(
    ({ typed, hasDecimals }) => isIn(value, typed) && (!hasDecimals || /\.\d/.test(String(input))),
  );
  const isImpossible = !isIn(value, possible) || !!mistake?.hasDecimals;
  return createTypo(isImpossible, String(value), mistake?.meant(value, usual), mistake?.text);
}

type Pressure = readonly [systolic: number, diastolic: number];

const isUsual = ([systolic, diastolic]: Pressure) =>
  isIn(systolic, [60, 250]) && isIn(diastolic, [30, 150]) && systolic - diastolic >= 10;

/** Many people write 16/10 for 160/100, and some write the lower value first. */
export function findPressureTypo(...typed: Pressure) {
  if (isUsual(typed)) return undefined;
  const [systolic, diastolic] = typed;
  const withMissingZeros = [
    systolic < 26 ? systolic * 10 : systolic,
    diastolic < 16 ? diastolic * 10 : diastolic,
  ] as const;
  const meant = [withMissingZeros, [diastolic, systolic] as const].find(isUsual);
  return createTypo(!isPossiblePressure(...typed), pressureValue(...typed), meant && pressureValue(...meant));
}
