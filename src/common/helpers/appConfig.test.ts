/*
 * Checks how configuration entries are looked up and how their texts follow the stored language.
 * The language is read from the store at each call, so a test has to call `speak` before it reads.
 */
import { fillHandle } from '@/App/store/handle';
import { getConfigValueByLang, getDataFromConfig, returnCancelText } from './appConfig';

const speak = (storedLanguageCode: string | null) =>
  fillHandle({ getState: () => ({ userReducer: { storedLanguageCode } }) } as any, {} as any);

/**
 * The first 'off' hides the active second one, and 'odd' fails because a boolean true isn't the
 * text 'true'.
 */
const entries = [
  { name: 'on', active: 'true', value: '1' },
  { name: 'off', active: 'false' },
  { name: 'off', active: 'true' },
  { name: 'odd', active: true as any },
];

test('only the first entry of a name counts, and only while it is in force', () => {
  expect(['on', 'off', 'odd', 'none'].map(name => getDataFromConfig(entries, name))).toEqual([
    entries[0],
    '',
    '',
    '',
  ]);
  expect(getDataFromConfig(undefined, 'on')).toBe('');
});

const entry = { value: 'Terms', type: 'link', typeAr: 'رابط' };
// Without a stored language English holds. Arabic looks for `valueAr`, which this entry lacks, so
// the result is empty.
test.each<[string | null, any, string | undefined, string]>([
  [null, entry, undefined, 'Terms'],
  ['en', entry, 'type', 'link'],
  ['ar', entry, 'type', 'رابط'],
  ['ar', entry, undefined, ''],
  ['ar', '', undefined, ''],
  ['en', undefined, undefined, ''],
])('in %s %j reads, by its field %s, "%s"', (language, from, field, text) => {
  speak(language);
  expect(getConfigValueByLang(from, field)).toBe(text);
});

test('a reason to cancel reads in the stored language', () => {
  const reason = { en: 'Too late', ar: 'متأخر' };
  // The comma sets the language first and then reads the text in it.
  const inBoth = ['en', 'ar'].map(language => (speak(language), returnCancelText(reason)));
  expect([...inBoth, returnCancelText(undefined)]).toEqual(['Too late', 'متأخر', undefined]);
});
