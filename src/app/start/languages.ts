import { setUpLanguages } from '@/base/texts/language';
import { preloadData } from './preloadData';

/** Each language is a file of its own, and only the one in use is loaded. */
export const startLanguages = () =>
  setUpLanguages({
    texts: { en: () => import('./texts/made/en'), ar: () => import('./texts/made/ar') },
    preloadData: async () => void (await preloadData()),
  });
