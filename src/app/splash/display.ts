import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { parseJSON } from '@/base/helpers/json';

/** What the splash shows, and for how long. */
export interface Display {
  /** The address of the server's picture; without one it is the built-in picture. */
  url?: string;
  isHidden?: boolean;
  ms: number;
}

/** A picture that the server has for the splash; `duration` in seconds. */
export interface SplashEntry {
  id: string | number;
  url?: string;
  duration?: number;
}

const LIFE_MS = 2500;
/** However long the server wants its picture to be seen: milliseconds in the place of seconds would keep everybody out. */
const LONGEST_MS = 10_000;
/** "hide" skips the splash once: a change of language has started the application anew. */
const HIDDEN = 'splashHidden';
/** The entry for the next start, as a JSON text; "" for none. */
export const NEXT = 'currentGif';

export async function readEntry(): Promise<SplashEntry | undefined> {
  const entry = parseJSON<SplashEntry>(await getValueFromAsyncStorage(NEXT));
  return typeof entry === 'object' ? entry : undefined;
}

/** What the device has kept for the splash of this start. */
export async function chooseDisplay(): Promise<Display> {
  if ((await getValueFromAsyncStorage(HIDDEN)) === 'hide') {
    await saveValueToAsyncStorage(HIDDEN, 'show');
    return { isHidden: true, ms: 0 };
  }
  const entry = await readEntry();
  return { url: entry?.url, ms: entry?.duration ? Math.min(entry.duration * 1000, LONGEST_MS) : LIFE_MS };
}
