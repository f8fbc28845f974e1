import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { parseJSON } from '@/base/helpers/json';

/** What the splash shows, and for how long. */
export interface Display {
  /** The address of the server's picture. Without it, the built-in picture is shown. */
  url?: string;
  isHidden?: boolean;
  durationMs: number;
}

/** A picture of the server for the splash screen. `duration` is in seconds. */
export interface SplashEntry {
  id: string | number;
  url?: string;
  duration?: number;
}

const DEFAULT_DURATION_MS = 2500;
/** The limit for pictures of the server. If it sent milliseconds instead of seconds, users would wait for hours. */
const MAX_DURATION_MS = 10_000;
/** The value "hide" skips the splash screen once, after a change of language has restarted the app. */
const HIDDEN_KEY = 'splashHidden';
/** The entry for the next start, as a JSON text. It is "" if there is none. */
export const NEXT_ENTRY_KEY = 'currentGif';

export async function readNextEntry(): Promise<SplashEntry | undefined> {
  const entry = parseJSON<SplashEntry>(await getValueFromAsyncStorage(NEXT_ENTRY_KEY));
  return typeof entry === 'object' ? entry : undefined;
}

/** Chooses what the splash screen shows at this start, from what is stored on the device. */
export async function chooseDisplay(): Promise<Display> {
  if ((await getValueFromAsyncStorage(HIDDEN_KEY)) === 'hide') {
    await saveValueToAsyncStorage(HIDDEN_KEY, 'show');
    return { isHidden: true, durationMs: 0 };
  }
  const entry = await readNextEntry();
  return {
    url: entry?.url,
    durationMs: entry?.duration ? Math.min(entry.duration * 1000, MAX_DURATION_MS) : DEFAULT_DURATION_MS,
  };
}
