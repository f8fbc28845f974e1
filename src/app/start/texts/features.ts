import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Room } from '@/base/texts/rooms';
import type english from './made/en';
import { rooms, roomsOfScreens } from './made/rooms';

/** The words of the features. Each room is loaded with the first screen that reads it. */
export const featureTexts: Record<string, Room> = rooms;

type English = { [Name in keyof typeof rooms]: Awaited<ReturnType<(typeof rooms)[Name]['en']>>['default'] };
type KeyIn<Table> = Table extends unknown ? keyof Table : never;

declare module '@/base/texts/text' {
  interface Texts extends Record<keyof typeof english | KeyIn<English[keyof English]>, string> {}
}

/** Each screen with the rooms whose words it reads, beside those that are there from the start. */
export const withTexts = (screens: readonly ScreenEntry[]): ScreenEntry[] =>
  screens.map(screen => ({ ...screen, texts: roomsOfScreens[screen.name]?.map(room => rooms[room]) }));
