import type { ScreenEntry } from '@/base/navigation/createStack';
import type { TextBundle } from '@/base/texts/textBundles';
import type english from './made/en';
import type { Found } from './made/placeholders';
import { rooms, roomsRead } from './made/rooms';

/**
 * The words of the features. Each room is loaded with the first screen that reads it.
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
 * What a screen reads beside the words that are there from the start, or a kind of purchase ("purchase:visit"). What a
 * page outside this repository reads isn't known, so it gets all.
 */
export const textsOf = (reader: string): TextBundle[] =>
  roomsRead[reader]?.map(room => rooms[room]) ?? Object.values(rooms);

export const withTexts = (screens: readonly ScreenEntry[]): ScreenEntry[] =>
  screens.map(screen => ({ ...screen, texts: textsOf(screen.name) }));
