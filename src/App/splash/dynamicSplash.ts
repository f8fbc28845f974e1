import { Image } from 'expo-image';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests } from '@/App/network/requests';
import { get } from '@/App/network/send';
import { ask } from '@/App/network/wrapper';
import { getValueFromAsyncStorage, saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { parseJSON } from '@/common/helpers/json';

/** A picture that the server has for the splash; `duration` in seconds. */
export interface SplashEntry {
  id: string | number;
  url?: string;
  duration?: number;
}

interface Answer {
  status: number;
  data?: SplashEntry[];
}

export const dynamicSplash = requests('velmocore', {
  getDynamicSplash: {
    command: 'GET_DYNAMIC_SPLASH',
    signal: 'GET_DYNAMIC_SPLASH_API',
    token: 'none',
    send: (id: string): Promise<Answer> =>
      get(`${EndpointConst.GET_DYNAMIC_SPLASH}?onboardingscreenid=${encodeURIComponent(id)}`),
  },
});

/** The entry for the next start, as a JSON text; "" for none. */
const NEXT = 'currentGif';

export async function readEntry(): Promise<SplashEntry | undefined> {
  const entry = parseJSON(await getValueFromAsyncStorage(NEXT));
  return typeof entry === 'object' ? entry : undefined;
}

/** The entry that follows the stored one on the server's list, round and round. */
function nextEntry(list: readonly SplashEntry[], stored?: SplashEntry) {
  const place = stored?.url ? list.findIndex(({ id }) => id === stored.id) : -1;
  return list[(place + 1) % list.length];
}

/** Prepares the picture of the next start. Tells `onNone` when the server has none any more. */
export async function callGetDynamicSplash(id: string, onNone: () => void) {
  const answer = await ask(dynamicSplash.commands.getDynamicSplash, { params: id }).catch(() => undefined);
  if (!answer) return;
  const list = answer.data ?? [];
  if (answer.status !== 200 || !list[0]?.url) {
    await saveValueToAsyncStorage(NEXT, '');
    onNone();
    return;
  }
  const next = nextEntry(list, await readEntry())!;
  await saveValueToAsyncStorage(NEXT, JSON.stringify(next));
  if (next.url) await Image.prefetch(next.url).catch(() => false);
}
