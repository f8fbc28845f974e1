import ar from '../texts/ar.json';
import en from '../texts/en.json';
import { doubtAbout, doubtAboutPressure } from './doubts';

const told = (doubt: ReturnType<typeof doubtAboutPressure>) =>
  doubt && [doubt.isImpossible ? 'refused' : 'asked', doubt.values.meant];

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
])('a pressure of %d/%d: %j', (systolic, diastolic, expected) =>
  expect(told(doubtAboutPressure(systolic, diastolic))).toEqual(expected),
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
] as const)('%s of %d, of an adult: %s: %j', (kind, value, isGrown, expected) => {
  expect(told(doubtAbout(kind, value, isGrown))).toEqual(expected);
});

it.each([
  [3.8, 'HealthProfile.inMmolLow'],
  [3.9, 'HealthProfile.inMmol'],
  [19.9, 'HealthProfile.inMmol'],
  [20, 'HealthProfile.inEither'],
  [34, 'HealthProfile.inEither'],
])(
  'a sugar of %d is asked about with %s: below 70 mg/dL it is low, from 20 on it may be an emergency either way',
  (value, text) => expect(doubtAbout('glucose', value, true)?.text).toBe(text),
);

it.each([
  ['English', en, 'mmol/L', 'mg/dL'],
  ['Arabic', ar, 'مليمول/لتر', 'ملغ/دل'],
])('what was typed stands before its own unit in %s', (_, texts, typed, meant) => {
  for (const key of ['HealthProfile.inMmol', 'HealthProfile.inMmolLow'] as const)
    expect(texts[key]).toMatch(new RegExp(`{{typed}} ${typed}.*{{meant}} ${meant}`));
});
