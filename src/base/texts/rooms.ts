import type { LanguageCode } from '@/base/constants/app';
import { addTexts, currentLanguage } from './text';

/** Texts in each language, loaded when they are needed. */
export type Room = Record<LanguageCode, () => Promise<{ default: Record<string, string> }>>;

export const readRooms = (rooms: readonly Room[], language: LanguageCode) =>
  Promise.all(rooms.map(async room => (await room[language]()).default));

/** The rooms of the screens that have been opened. Their texts too follow a change of language. */
export const openedRooms = new Set<Room>();

/** Loads what a screen reads before it is drawn. */
export async function loadTexts(rooms: readonly Room[]): Promise<void> {
  for (const room of rooms) openedRooms.add(room);
  const language = currentLanguage();
  const tables = await readRooms(rooms, language);
  if (language !== currentLanguage()) return loadTexts(rooms);
  addTexts(...tables);
}
