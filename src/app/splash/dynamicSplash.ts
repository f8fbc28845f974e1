/*
 * Fetches the server's list of splash pictures and stores one entry, which chooseDisplay reads at
 * the next start. renderSplashVisiblity doesn't wait for it, so a slow answer doesn't hold up the
 * current start.
 */
import { saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { imageCache } from '@/platform/images';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { NEXT_ENTRY_KEY, readNextEntry, type SplashEntry } from './display';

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

/** Returns the entry after the stored one. The first entry follows the last one. */
function nextEntry(list: readonly SplashEntry[], stored?: SplashEntry) {
  // In a list with the ids 1, 2 and 3, a stored 3 has index 2, and (2 + 1) % 3 leads back to the
  // first entry. An id that is no longer in the list gives -1, which also leads to the first.
  const index = stored?.url ? list.findIndex(({ id }) => id === stored.id) : -1;
  return list[(index + 1) % list.length];
}

/** Prepares the picture for the next start. Calls `onNone` if the server has no picture any more. */
export async function callGetDynamicSplash(id: string, onNone: () => void) {
  const answer = await sendRequest(dynamicSplash.commands.getDynamicSplash, { params: id }).catch(
    () => undefined,
  );
  // After a failed request the stored entry stays, and onNone isn't called.
  if (!answer) return;
  const list = answer.data ?? [];
  if (answer.status !== 200 || !list[0]?.url) {
    await saveValueToAsyncStorage(NEXT_ENTRY_KEY, '');
    onNone();
    return;
  }
  const next = nextEntry(list, await readNextEntry())!;
  await saveValueToAsyncStorage(NEXT_ENTRY_KEY, JSON.stringify(next));
  if (next.url) await imageCache.prefetch(next.url).catch(() => false);
}
