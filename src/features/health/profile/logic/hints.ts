import {
  AsyncStorageKey,
  getListFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';

/** The lists of those who have put a hint away on this phone. The invitation comes back with the next sign-in. */
const lists = { hint: AsyncStorageKey.healthProfileMask, invitation: AsyncStorageKey.dismissBanner };
type Told = keyof typeof lists;

export const isPutAway = async (what: Told, userId: string) =>
  (await getListFromAsyncStorage(lists[what])).includes(userId);

export async function putAway(what: Told, userId: string) {
  const people = await getListFromAsyncStorage(lists[what]);
  if (people.includes(userId)) return;
  await saveValueToAsyncStorage(lists[what], JSON.stringify([...people, userId]));
}
