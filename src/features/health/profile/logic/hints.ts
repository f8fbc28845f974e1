import {
  AsyncStorageKey,
  getListFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';

/** Where the phone stores who has dismissed a hint. The invitation returns after the next sign-in. */
const storageKeys = { hint: AsyncStorageKey.healthProfileMask, invitation: AsyncStorageKey.dismissBanner };
type Hint = keyof typeof storageKeys;

export const isDismissed = async (hint: Hint, userId: string) =>
  (await getListFromAsyncStorage(storageKeys[hint])).includes(userId);

export async function dismiss(hint: Hint, userId: string) {
  const userIds = await getListFromAsyncStorage(storageKeys[hint]);
  if (userIds.includes(userId)) return;
  await saveValueToAsyncStorage(storageKeys[hint], JSON.stringify([...userIds, userId]));
}
