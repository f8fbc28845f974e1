import type { LanguageCode } from '@/base/constants/app';
import { addTexts, currentLanguage } from './text';

/** The texts of a feature, or of a part of one, with a function for each language that loads them. */
export type TextBundle = Record<LanguageCode, () => Promise<{ default: Record<string, string> }>>;

export const readTextBundles = (bundles: readonly TextBundle[], language: LanguageCode) =>
  Promise.all(bundles.map(async bundle => (await bundle[language]()).default));

/** The texts of all screens that have been opened. A change of language loads them again. */
export const openedTextBundles = new Set<TextBundle>();

/** Loads the texts of a screen before the screen is rendered. */
export async function loadTexts(bundles: readonly TextBundle[]): Promise<void> {
  for (const bundle of bundles) openedTextBundles.add(bundle);
  const language = currentLanguage();
  const tables = await readTextBundles(bundles, language);
  if (language !== currentLanguage()) return loadTexts(bundles);
  addTexts(...tables);
}
