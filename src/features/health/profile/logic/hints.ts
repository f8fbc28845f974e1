import {
  AsyncStorageKey,
  getListFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';

/** What each person on this phone is told until they have put it away. The invitation comes back with the next sign-in. */
const lists = { hint: AsyncStorageKey.healthProfileMask, invitation: AsyncStorageKey.dismissBanner };
type Told = keyof typeof lists;

export const isPutAway = async (what: Told, userId: string) =>
  (await getListFromAsyncStorage(lists[what])).includes(userId);

export async function putAway(what: Told, userId: string) {
  const people = await getListFromAsyncStorage(lists[what]);
  if (people.includes(userId)) return;
  await saveValueToAsyncStorage(lists[what], JSON.stringify([...people, userId]));
}
