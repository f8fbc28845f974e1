import ar from '../texts/ar.json';
import en from '../texts/en.json';
import { findTypo, findPressureTypo } from './typos';

const summarize = (typo: ReturnType<typeof findPressureTypo>) =>
  typo && [typo.isImpossible ? 'refused' : 'asked', typo.values.meant];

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

it.each([
  ['glucose', 40, true, undefined],
  ['glucose', 500, true, undefined],
  ['glucose', 12, true, ['asked', '216']],
  ['glucose', 28, true, ['asked', '504']],
  ['glucose', 5.6, true, ['refused', '101']],
  ['glucose', 700, true, ['asked', '']],
  ['hba1c', 6.4, true, undefined],
  ['hba1c', 3.5, true, ['asked', '']],
  ['hba1c', 48, true, ['refused', '6.5']],
  ['hba1c', 108, true, ['refused', '12.0']],
  ['hba1c', 640, true, ['refused', '']],
  ['height', 178, true, undefined],
  ['height', 1.78, true, ['refused', '178']],
  ['height', 69, true, ['asked', '175']],
  ['height', 69, false, undefined],
  ['weight', 8.5, true, ['asked', '85']],
  ['weight', 8.5, false, undefined],
  ['weight', 835, true, ['refused', '83.5']],
] as const)(
  'a %s of %d (of an adult: %s) is checked for a typing error: %j',
  (kind, value, isAdult, expected) => {
    expect(summarize(findTypo(kind, value, isAdult))).toEqual(expected);
  },
);

it.each([
  [3.8, 'HealthProfile.inMmolLow'],
  [3.9, 'HealthProfile.inMmol'],
  [19.9, 'HealthProfile.inMmol'],
  [20, 'HealthProfile.inEither'],
  [34, 'HealthProfile.inEither'],
])(
  'the question about a blood sugar of %d is %s: in mmol/L, values below 3.9 are low, and values from 20 on are an emergency in both units',
  (value, text) => expect(findTypo('glucose', value, true)?.text).toBe(text),
);

it.each([
  ['English', en, 'mmol/L', 'mg/dL'],
  ['Arabic', ar, 'مليمول/لتر', 'ملغ/دل'],
])('in %s, the typed value has the unit mmol/L, and the suggested value mg/dL', (_, texts, typed, meant) => {
  for (const key of ['HealthProfile.inMmol', 'HealthProfile.inMmolLow'] as const)
    expect(texts[key]).toMatch(new RegExp(`{{typed}} ${typed}.*{{meant}} ${meant}`));
});
