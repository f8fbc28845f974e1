import {
  pushRegistration,
  sendPushRegistration,
  uploadPushNotificationToken,
} from '@/server/network/pushRegistration';
import type { TokenRecord } from '@/server/network/send';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { sendRequest } from '@/server/network/wrapper';
import { createFieldSlice } from '@/base/store/fields';
import { store } from '@/base/store/handle';
import type { LoggedInUser } from '@/base/store/slices/user';

type Person = Pick<LoggedInUser, 'primaryUserId' | 'mobileNumber'>;

/** What is known of this phone's place on the server's list of those that get push messages. */
const slice = createFieldSlice(['pushRegistration'], {
  /** Which push token the server has confirmed, and for whom. */
  confirmed: {
    initial: '',
    sets: { setConfirmedPushToken: 'SET_CONFIRMED_PUSH_TOKEN' },
  },
  /** Who has signed out here and is still on the server's list. */
  leaving: {
    initial: null as Person | null,
    sets: { setLeaving: 'SET_LEAVING_PUSH_LIST' },
    owner: 'everyone',
  },
});

export const pushRegistrationPart = slice.part;
export const { setConfirmedPushToken } = slice.creators;
const { setLeaving } = slice.creators;

declare module '@/base/store/state' {
  interface RootState {
    pushRegistration: typeof slice.initial;
  }
}

async function sendRemoval(credential: TokenRecord) {
  const { leaving } = store.getState().pushRegistration;
  if (!leaving) return;
  await sendPushRegistration(await pushRegistration(leaving, ''), credential);
  if (store.getState().pushRegistration.leaving === leaving) store.dispatch(setLeaving(null));
}

let removal: Promise<void> | undefined;

/** Takes this phone off the list, if somebody has left it there. Fails without an answer. */
export function finishPushRemoval() {
  removal ??= sendRemoval(tokenRecordOf(store.getState())).finally(() => {
    removal = undefined;
  });
  return removal;
}

/** The person's push messages on this phone are to end. That stays due until the server has answered. */
export function leavePushList({ primaryUserId, mobileNumber }: Person) {
  if (primaryUserId) store.dispatch(setLeaving({ primaryUserId, mobileNumber }));
}

/** Puts this phone on the list for somebody, in the place of whoever had it before. */
export async function addToPushList(person: Person, token: string) {
  // A removal that is still on its way would take off the new person.
  await removal?.catch(() => {});
  await sendRequest(uploadPushNotificationToken, { params: await pushRegistration(person, token) });
  store.dispatch(setLeaving(null));
}
