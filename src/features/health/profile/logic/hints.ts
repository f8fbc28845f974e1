import {
  AsyncStorageKey,
  getListFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';

/** Who has seen the hint on this phone. */
const readSeen = () => getListFromAsyncStorage(AsyncStorageKey.healthProfileMask);

export const hasSeenHint = async (userId: string) => (await readSeen()).includes(userId);

export async function noteHintSeen(userId: string) {
  const seen = await readSeen();
  if (seen.includes(userId)) return;
  await saveValueToAsyncStorage(AsyncStorageKey.healthProfileMask, JSON.stringify([...seen, userId]));
}
