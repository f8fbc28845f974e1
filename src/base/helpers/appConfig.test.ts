/*
 * Checks how settings are picked from the remote configuration and converted to text, numbers or
 * JSON. The helpers read the language from the store, so tests of translated values call
 * `setLanguage` before they read a value. The last tests run `configValue` through its rules for
 * inactive entries, missing translations, unusable values and defaults.
 */
import { replaceStore } from '../../../testing/replaceStore';
import {
  configValue,
  getConfigValueByLang,
  getDataFromConfig,
  getPolicyUrl,
  returnCancelText,
  type ConfigName,
} from './appConfig';

/**
 * A null language counts as English.
 */
const setLanguage = (storedLanguageCode: string | null) =>
  replaceStore({ userReducer: { storedLanguageCode } });

/**
 * The second "off" entry is active but is never reached, because the search stops at the first
 * match. "odd" shows that only the exact text "true" makes an entry active.
 */
const entries = [
  { name: 'on', active: 'true', value: '1' },
  { name: 'off', active: 'false' },
  { name: 'off', active: 'true' },
  { name: 'odd', active: 'yes' },
];

test('only the first entry of a name counts, and only if it is active', () => {
  expect(['on', 'off', 'odd', 'none'].map(name => getDataFromConfig(entries, name))).toEqual([
    entries[0],
    '',
    '',
    '',
  ]);
  expect(getDataFromConfig(undefined, 'on')).toBe('');
});

/**
 * There is no `valueAr`, so the Arabic value is empty, while `type` is found in Arabic as
 * `typeAr`.
 */
const entry = { value: 'Terms', type: 'link', typeAr: 'رابط' };
test.each<[string | null, Parameters<typeof getConfigValueByLang>[0], string | undefined, string]>([
  [null, entry, undefined, 'Terms'],
  ['en', entry, 'type', 'link'],
  ['ar', entry, 'type', 'رابط'],
  ['ar', entry, undefined, ''],
  ['ar', '', undefined, ''],
  ['en', undefined, undefined, ''],
])('in %s, the entry %j with the field %s gives "%s"', (language, entry, field, text) => {
  setLanguage(language);
  expect(getConfigValueByLang(entry, field)).toBe(text);
});

test('a policy URL comes from the first entry of its name, whether it is active or not', () => {
  setLanguage('ar');
  const policies = [
    { name: 'returns', active: 'false', value: 'en/1', valueAr: 'ar/1' },
    { name: 'returns', active: 'true', value: 'en/2', valueAr: 'ar/2' },
  ];
  expect([
    getPolicyUrl('returns', policies),
    getPolicyUrl('none', policies),
    getPolicyUrl('returns'),
  ]).toEqual(['ar/1', '', '']);
});

test('a cancellation reason is shown in the stored language', () => {
  const reason = { en: 'Too late', ar: 'متأخر' };
  // The language has to be set before each call, because the reason is chosen when the function
  // runs.
  const translations = ['en', 'ar'].map(language => (setLanguage(language), returnCancelText(reason)));
  expect([...translations, returnCancelText(undefined)]).toEqual(['Too late', 'متأخر', undefined]);
});

/**
 * Most entries have no `active` field, which matters only for names whose rule has `activeOnly`.
 */
const settings = [
  { name: 'checkoutTimerLimit', value: '15' },
  { name: 'secure_points', value: '0' },
  { name: 'doctorHelpLineNo', value: '800', active: 'false' },
  { name: 'return_policy', value: 'returns', valueAr: 'الإرجاع' },
  { name: 'term_condition_light', value: 'terms', valueAr: 'الشروط' },
  { name: 'patient_consent_form', value: 'consent' },
  { name: 'about_us', value: 'about' },
  { name: 'cdmCarePlanScreen', value: '[{"id":0}]', valueAr: '[{"id":1}]', active: 'true' },
  { name: 'cdmWellnessRoadmapPopup', value: '[{"id":', active: 'true' },
  { name: 'SymptomSpecialtyMapping', value: '5', active: 'true' },
  { name: 'RxPreorderAfterConsultation', value: 'soon' },
];
// A converted 0 is kept, so `secure_points` gives 0 and not its default of 4. The cut-off JSON
// can't be parsed, and "5" is valid JSON but not an object, so both give null. "soon" isn't a
// number and falls back to the default of 0.
test.each<[ConfigName, unknown]>([
  ['checkoutTimerLimit', 15],
  ['secure_points', 0],
  ['doctorHelpLineNo', ''],
  ['return_policy', 'الإرجاع'],
  ['term_condition_light', 'الشروط'],
  // Without an Arabic form, patients see the English one, since they can't agree to an empty page.
  ['patient_consent_form', 'consent'],
  ['about_us', ''],
  ['cdmCarePlanScreen', [{ id: 1 }]],
  ['cdmWellnessRoadmapPopup', null],
  ['SymptomSpecialtyMapping', null],
  ['RxPreorderAfterConsultation', 0],
  ['support_number', ''],
])('%s is %j', (name, value) => {
  setLanguage('ar');
  expect(configValue(settings, name)).toEqual(value);
});

test('without a configuration, the default values apply', () =>
  expect([configValue(null, 'checkoutTimerLimit'), configValue(undefined, 'secure_points')]).toEqual([
    10, 4,
  ]));
