import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { imageCache } from '@/platform/images';
import { NEXT, readEntry, type SplashEntry } from './display';

interface Answer {
  status: number;
  data?: SplashEntry[];
}

export const dynamicSplash = defineRequests('velmocore', {
  getDynamicSplash: {
    command: 'GET_DYNAMIC_SPLASH',
    token: 'none',
    send: (id: string): Promise<Answer> =>
      get(`${EndpointConst.GET_DYNAMIC_SPLASH}?onboardingscreenid=${encodeURIComponent(id)}`),
  },
});

/** The entry that follows the stored one on the server's list, round and round. */
function nextEntry(list: readonly SplashEntry[], stored?: SplashEntry) {
  const place = stored?.url ? list.findIndex(({ id }) => id === stored.id) : -1;
  return list[(place + 1) % list.length];
}

/** Prepares the picture of the next start. Tells `onNone` when the server has none any more. */
export async function callGetDynamicSplash(id: string, onNone: () => void) {
  const answer = await sendRequest(dynamicSplash.commands.getDynamicSplash, { params: id }).catch(
    () => undefined,
  );
  if (!answer) return;
  const list = answer.data ?? [];
  if (answer.status !== 200 || !list[0]?.url) {
    await saveValueToAsyncStorage(NEXT, '');
    onNone();
    return;
  }
  const next = nextEntry(list, await readEntry())!;
  await saveValueToAsyncStorage(NEXT, JSON.stringify(next));
  if (next.url) await imageCache.prefetch(next.url).catch(() => false);
}
