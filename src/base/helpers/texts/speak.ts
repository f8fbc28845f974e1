import { setUpLanguages, updateLocaleCheck } from '@/base/texts/language';
import arabic from './ar.json';
import english from './en.json';

/** For tests: shows these texts, and turns the layout, as a change of the language does. */
export function speak(language: 'en' | 'ar') {
  setUpLanguages({
    texts: { en: async () => ({ default: english }), ar: async () => ({ default: arabic }) },
    preloadData: async () => {},
  });
  return updateLocaleCheck(language, false);
}
