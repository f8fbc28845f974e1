import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setUpLanguages, updateLocaleCheck } from '@/base/texts/language';

const source = join(__dirname, '../src');

const allTexts = (language: string): Record<string, string> =>
  Object.assign(
    {},
    ...globSync(`**/texts/**/${language}.json`, { cwd: source }).map(file =>
      JSON.parse(readFileSync(join(source, file), 'utf8')),
    ),
  );

/** Shows the texts of this language, and sets the layout direction, as a change of the language does. */
export function setTestLanguage(language: 'en' | 'ar') {
  setUpLanguages({
    texts: {
      en: async () => ({ default: allTexts('en') }),
      ar: async () => ({ default: allTexts('ar') }),
    },
    preloadData: async () => {},
  });
  return updateLocaleCheck(language, false);
}
