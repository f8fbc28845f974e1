/*
 * Checks whether a mistyped reading passes, is questioned or is refused, and which number is
 * suggested instead. The tables for blood pressures and for the other readings share one summary
 * of the result. The last two tests cover what this summary drops: the choice of the text and its
 * wording.
 */
import ar from '../texts/ar.json';
import en from '../texts/en.json';
import { findTypo, findPressureTypo } from './typos';

/**
 * Undefined, the result for a usual number, passes through unchanged. An empty second item means
 * that no correction was found.
 */
const summarize = (typo: ReturnType<typeof findPressureTypo>) =>
  typo && [typo.isImpossible ? 'refused' : 'asked', typo.values.meant];

// In 13/85, only 13 is below its limit (26) and gets a zero. 80/120 gets none, so the swapped pair
// is tried.
it.each([
  [118, 76, undefined],
  [185, 115, undefined],
  [85, 52, undefined],
  [16, 10, ['refused', '160/100']],
  [12, 8, ['refused', '120/80']],
  [120, 8, ['refused', '120/80']],
  [13, 85, ['refused', '130/85']],
  [80, 120, ['refused', '120/80']],
  [999, 1, ['refused', '']],
  [270, 160, ['asked', '']],
  [140, 25, ['asked', '']],
])('a blood pressure of %d/%d is checked for a typing error: %j', (systolic, diastolic, expected) =>
  expect(summarize(findPressureTypo(systolic, diastolic))).toEqual(expected),
);

// As a number, 11.0 would lose its decimal and only be asked about, so it's given as text. At the
// age of 0, the usual weight is 1.5 to 15: for 34, 340 is outside and 3.4 fits.
it.each([
  ['glucose', 40, 40, undefined],
  ['glucose', 500, 40, undefined],
  ['glucose', 45.5, 40, undefined],
  ['glucose', 12, 40, ['asked', '216']],
  ['glucose', 28, 40, ['asked', '504']],
  ['glucose', 5.6, 40, ['refused', '101']],
  // Only meters for mmol/L show decimals.
  ['glucose', 11.4, 40, ['refused', '205']],
  ['glucose', '11.0', 40, ['refused', '198']],
  ['glucose', 33.3, 40, ['refused', '599']],
  ['glucose', 700, 40, ['asked', '']],
  ['hba1c', 6.4, 40, undefined],
  ['hba1c', 3.5, 40, ['asked', '']],
  ['hba1c', 48, 40, ['refused', '6.5']],
  ['hba1c', 108, 40, ['refused', '12.0']],
  ['hba1c', 640, 40, ['refused', '']],
  ['height', 178, 40, undefined],
  ['height', 1.78, 40, ['refused', '178']],
  ['height', 69, 40, ['asked', '175']],
  ['height', 69, 3, undefined],
  ['weight', 8.5, 40, ['asked', '85']],
  ['weight', 8.5, 1, undefined],
  ['weight', 835, 40, ['refused', '83.5']],
  // The usual weight of a child depends on its age.
  ['weight', 3.4, 0, undefined],
  ['weight', 34, 0, ['asked', '3.4']],
  ['weight', 3400, 0, ['refused', '3.4']],
  ['weight', 14.5, 3, undefined],
  ['weight', 125, 3, ['asked', '12.5']],
  ['weight', 1.25, 3, ['asked', '12.5']],
  ['weight', 95, 12, undefined],
  ['weight', 150, 17, undefined],
  ['weight', 83500, undefined, ['refused', '83.5']],
] as const)(
  'a %s of %s (at the age of %s) is checked for a typing error: %j',
  (kind, value, age, expected) => {
    expect(summarize(findTypo(kind, value, age))).toEqual(expected);
  },
);

// The first matching range wins: 20 lies in 20 to 35 and in 1 to 20, and gets the text of the
// former.
it.each([
  [3.8, 'HealthProfile.inMmolLow'],
  [3.9, 'HealthProfile.inMmol'],
  [19.9, 'HealthProfile.inMmol'],
  [20, 'HealthProfile.inEither'],
  [20.5, 'HealthProfile.inMmol'],
  [34, 'HealthProfile.inEither'],
])(
  'the question about a blood sugar of %d is %s: in mmol/L, values below 3.9 are low, and whole numbers from 20 on are an emergency in both units',
  (value, text) => expect(findTypo('glucose', value, 40)?.text).toBe(text),
);

it.each([
  ['English', en, 'mmol/L', 'mg/dL'],
  ['Arabic', ar, 'مليمول/لتر', 'ملغ/دل'],
])('in %s, the typed value has the unit mmol/L, and the suggested value mg/dL', (_, texts, typed, meant) => {
  // This also fixes the order: the typed value comes before the suggested one.
  for (const key of ['HealthProfile.inMmol', 'HealthProfile.inMmolLow'] as const)
    expect(texts[key]).toMatch(new RegExp(`{{typed}} ${typed}.*{{meant}} ${meant}`));
});
