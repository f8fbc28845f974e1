import type { ScreenEntry } from '@/base/navigation/createStack';
import type { TextBundle } from '@/base/texts/textBundles';
import type english from './made/en';
import type { Found } from './made/placeholders';
import { rooms, roomsRead } from './made/rooms';

/**
 * The texts of the features. Each bundle is loaded with the first screen that uses it.
 * @internal The gallery and tests load them by name.
 */
export const featureTexts: Record<string, TextBundle> = rooms;

type English = { [Name in keyof typeof rooms]: Awaited<ReturnType<(typeof rooms)[Name]['en']>>['default'] };
type KeyIn<Table> = Table extends unknown ? keyof Table : never;

declare module '@/base/texts/text' {
  interface Texts extends Record<keyof typeof english | KeyIn<English[keyof English]>, string> {}
  interface Placeholders extends Found {}
}

/**
 * The texts that a screen or a kind of purchase ("purchase:visit") uses, apart from those that are loaded at the start.
 * For a page outside this repository they aren't known, so it gets all texts.
 */
export const getTextBundles = (reader: string): TextBundle[] =>
  roomsRead[reader]?.map(room => rooms[room]) ?? Object.values(rooms);

export const addTextBundles = (screens: readonly ScreenEntry[]): ScreenEntry[] =>
  screens.map(screen => ({ ...screen, texts: getTextBundles(screen.name) }));
