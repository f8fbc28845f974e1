import type { ScreenEntry } from '@/base/navigation/createStack';
import type { TextBundle } from '@/base/texts/textBundles';
import { bundles, bundlesByReader } from './made/bundles';
import type english from './made/en';
import type { PlaceholderNames } from './made/placeholders';

/**
 * The texts of the features. Each bundle is loaded with the first screen that uses it.
 * @internal The gallery and tests load them by name.
 */
export const featureTexts: Record<string, TextBundle> = bundles;

type English = {
  [Name in keyof typeof bundles]: Awaited<ReturnType<(typeof bundles)[Name]['en']>>['default'];
};
type KeyIn<Table> = Table extends unknown ? keyof Table : never;

declare module '@/base/texts/text' {
  interface Texts extends Record<keyof typeof english | KeyIn<English[keyof English]>, string> {}
  interface Placeholders extends PlaceholderNames {}
}

/**
 * The texts that a screen or a kind of purchase ("purchase:visit") uses, apart from those that are loaded at the start.
 * For a page outside this repository they aren't known, so it gets all texts.
 */
export const getTextBundles = (reader: string): TextBundle[] =>
  bundlesByReader[reader]?.map(name => bundles[name]) ?? Object.values(bundles);

export const addTextBundles = (screens: readonly ScreenEntry[]): ScreenEntry[] =>
  screens.map(screen => ({ ...screen, texts: getTextBundles(screen.name) }));
