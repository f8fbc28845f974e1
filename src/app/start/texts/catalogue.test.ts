import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import sameOutside from '@/base/texts/outside/same.json';
import forReports from '@/base/texts/reports.json';
import { purchases } from '../purchases';
import { screens } from '../routes';
import { tabs } from '../tabs';
import { featureTexts } from './features';
import arabicStart from './made/ar';
import englishStart from './made/en';
import { roomsRead, roomsOfStart } from './made/rooms';

const source = join(__dirname, '../../..');
const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
const read = (file: string) => readFileSync(join(source, file), 'utf8');

type Table = Record<string, string>;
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
const keysOf = (table: object) => [...new Set(Object.keys(table).map(key => key.replace(plural, '')))].sort();
const placeholders = (text: string) => [...new Set(text.match(/{{\w+}}/g))].sort().join();

/** Names and abbreviations. What reports and requests carry stands in a file of its own for all languages. */
const sameEverywhere = /^(GlobalSearch\.|PaymentOption\.applePay$|(MyCart|ProductDetail)\.sph$)/;

test('the texts of each screen are known, and the start needs none of a feature', () => {
  const opened = [...screens, ...tabs.flatMap(tab => tab.screens)].filter(({ screen }) => screen);
  const readers = [
    ...opened.map(({ name }) => name),
    ...Object.keys(purchases).map(kind => `purchase:${kind}`),
  ];
  expect(readers.filter(name => !roomsRead[name])).toEqual([]);
  expect(roomsRead.home).toContain('features/content/texts');
  expect(roomsOfStart).toEqual([]);
});

test('every text stands in one room', () => {
  for (const [language, table] of Object.entries(tables)) {
    const rooms = files
      .filter(file => file.endsWith(`/${language}.json`))
      .map(file => JSON.parse(read(file)));
    const keys = rooms.flatMap(room => Object.keys(room));
    expect(keys.filter((key, at) => keys.indexOf(key) !== at)).toEqual([]);
    expect(keys.filter(key => !(key in table))).toEqual([]);
  }
});

test('every language has every text', () => expect(keysOf(arabic)).toEqual(keysOf(english)));

test('every key in the code has its text', () => {
  const rooms = new Set(Object.keys(english).map(key => key.split('.')[0]));
  const known = new Set([...Object.keys(english), ...keysOf(english)]);
  const lacking = files
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap(file => {
      const code = read(file);
      const asked = [...code.matchAll(/\b(?:getLocalizedText|t)\(\s*'([^']+)'/g)].map(found => found[1]!);
      const named = [...code.matchAll(/'(\w+)(?:\.\w+)+'/g)]
        .filter(found => rooms.has(found[1]!))
        .map(found => found[0].slice(1, -1));
      return [...asked, ...named].filter(key => !known.has(key)).map(key => `${file}: ${key}`);
    });
  expect(lacking).toEqual([]);
});

test('a text that counts has all forms its language needs', () => {
  const lacking = Object.entries(tables).flatMap(([language, table]) => {
    const forms = new Intl.PluralRules(language).resolvedOptions().pluralCategories;
    const counting = keysOf(english).filter(key => `${key}_other` in english);
    return counting.flatMap(key => forms.map(form => `${key}_${form}`).filter(form => !(form in table)));
  });
  expect(lacking).toEqual([]);
});

test('a text has the same placeholders in every language', () => {
  const differing = Object.entries(english).filter(
    ([key, text]) => key in arabic && !plural.test(key) && placeholders(text) !== placeholders(arabic[key]!),
  );
  expect(differing).toEqual([]);
});

test('no text has a placeholder that the types don’t know', () => {
  // Pages outside this repository fill in "<x>" themselves.
  const unknown = Object.entries({ ...english, ...arabic }).filter(
    ([key, text]) => !key.startsWith('outside:') && /<(?!b>)\w+>/.test(text),
  );
  expect(unknown).toEqual([]);
});

test('Arabic texts are Arabic', () => {
  const foreign = Object.entries(arabic).filter(
    ([key, text]) =>
      /[a-z]/i.test(text.replace(/{{\w+}}/g, '')) &&
      !/[\u0600-\u06ff]/.test(text) &&
      !sameEverywhere.test(key) &&
      !(key in forReports) &&
      !(key in sameOutside),
  );
  expect(foreign).toEqual([]);
});
