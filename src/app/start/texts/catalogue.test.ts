/*
 * Holds the app's texts against the source tree and against each other. The English and Arabic
 * tables begin with the texts of the start, and `beforeAll` adds the feature bundles, so the tests
 * read them in their bodies, once they are full. Some tests search the JSON and TypeScript files
 * under the source folder, the others compare the two tables. Most of them collect what is wrong
 * and expect an empty list, so that a failure names the keys.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import sameOutside from '@/base/texts/outside/same.json';
import forReports from '@/base/texts/reports.json';
import { purchases } from '../purchases';
import { screens } from '../routes';
import { tabs } from '../tabs';
import { featureTexts } from './features';
import arabicStart from './made/ar';
import { bundlesByReader, bundlesOfStart } from './made/bundles';
import englishStart from './made/en';

const source = join(__dirname, '../../..');
const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
const readText = (file: string) => readFileSync(join(source, file), 'utf8');

type Table = Record<string, string>;
/**
 * A copy, as `beforeAll` writes into it and would otherwise change the imported module.
 */
const english: Table = { ...englishStart };
const arabic: Table = { ...arabicStart };
const tables = { en: english, ar: arabic };
beforeAll(async () => {
  for (const { en, ar } of Object.values(featureTexts)) {
    Object.assign(english, (await en()).default);
    Object.assign(arabic, (await ar()).default);
  }
});

const plural = /_(zero|one|two|few|many|other)$/;
/**
 * Plural forms count as one key: `x_one` and `x_other` both become `x`. Without this, Arabic would
 * seem to have more keys than English.
 */
const keysOf = (table: object) => [...new Set(Object.keys(table).map(key => key.replace(plural, '')))].sort();
/**
 * "{{b}} {{a}} {{b}}" gives "{{a}},{{b}}", so neither order nor repetition matters. Without a
 * placeholder, `match` returns null, and the result is empty.
 */
const placeholders = (text: string) => [...new Set(text.match(/{{\w+}}/g))].sort().join();

/** Names and abbreviations. Texts for reports and requests have a file of their own, for all languages. */
const untranslatedKeys = /^(GlobalSearch\.|PaymentOption\.applePay$|(MyCart|ProductDetail)\.sph$)/;

test('the texts of each screen are known, and the start needs none of a feature', () => {
  const lazyScreens = [...screens, ...tabs.flatMap(tab => tab.screens)].filter(({ screen }) => screen);
  const readers = [
    ...lazyScreens.map(({ name }) => name),
    ...Object.keys(purchases).map(kind => `purchase:${kind}`),
  ];
  // An empty list of bundles passes. What fails is a reader that has no entry.
  expect(readers.filter(name => !bundlesByReader[name])).toEqual([]);
  expect(bundlesByReader.home).toContain('features/content/texts');
  expect(bundlesOfStart).toEqual([]);
});

test('every text is in only one file', () => {
  for (const [language, allTexts] of Object.entries(tables)) {
    const bundles = files
      .filter(file => file.endsWith(`/${language}.json`))
      .map(file => JSON.parse(readText(file)));
    const keys = bundles.flatMap(bundle => Object.keys(bundle));
    // Merging would hide a key that two files share, as the later one wins. Here each occurrence
    // after the first is reported.
    expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
    expect(keys.filter(key => !(key in allTexts))).toEqual([]);
  }
});

test('every language has every text', () => expect(keysOf(arabic)).toEqual(keysOf(english)));

test('every key in the code has a text', () => {
  const prefixes = new Set(Object.keys(english).map(key => key.split('.')[0]));
  // Code names a plural text without its ending, so both spellings are known.
  const knownKeys = new Set([...Object.keys(english), ...keysOf(english)]);
  const missingKeys = files
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap(file => {
      const code = readText(file);
      const translatedKeys = [...code.matchAll(/\b(?:getLocalizedText|t)\(\s*'([^']+)'/g)].map(
        match => match[1]!,
      );
      // Keys also stand outside of calls, for example in tables. A quoted name with dots counts as
      // a key if its first part is a section of the English texts.
      const mentionedKeys = [...code.matchAll(/'(\w+)(?:\.\w+)+'/g)]
        .filter(match => prefixes.has(match[1]!))
        .map(match => match[0].slice(1, -1));
      return [...translatedKeys, ...mentionedKeys]
        .filter(key => !knownKeys.has(key))
        .map(key => `${file}: ${key}`);
    });
  expect(missingKeys).toEqual([]);
});

test('a text with a number has all plural forms of its language', () => {
  const missingForms = Object.entries(tables).flatMap(([language, table]) => {
    // English has the forms "one" and "other", Arabic has six. So `x_other` in English asks for
    // two keys there and six in Arabic.
    const forms = new Intl.PluralRules(language).resolvedOptions().pluralCategories;
    const pluralKeys = keysOf(english).filter(key => `${key}_other` in english);
    return pluralKeys.flatMap(key => forms.map(form => `${key}_${form}`).filter(form => !(form in table)));
  });
  expect(missingForms).toEqual([]);
});

test('a text has the same placeholders in every language', () => {
  const textsWithOtherPlaceholders = Object.entries(english).filter(
    ([key, text]) => key in arabic && !plural.test(key) && placeholders(text) !== placeholders(arabic[key]!),
  );
  expect(textsWithOtherPlaceholders).toEqual([]);
});

test('no text contains a placeholder without a type', () => {
  // Pages outside this repository fill in "<x>" themselves.
  const textsWithUnknownPlaceholder = Object.entries({ ...english, ...arabic }).filter(
    ([key, text]) => !key.startsWith('outside:') && /<(?!b>)\w+>/.test(text),
  );
  expect(textsWithUnknownPlaceholder).toEqual([]);
});

test('Arabic texts are Arabic', () => {
  const textsWithoutArabic = Object.entries(arabic).filter(
    ([key, text]) =>
      /[a-z]/i.test(text.replace(/{{\w+}}/g, '')) &&
      !/[\u0600-\u06ff]/.test(text) &&
      !untranslatedKeys.test(key) &&
      !(key in forReports) &&
      !(key in sameOutside),
  );
  expect(textsWithoutArabic).toEqual([]);
});
