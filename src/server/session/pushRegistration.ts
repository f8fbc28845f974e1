import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { createFieldSlice } from '@/base/store/fields';
import type { LoggedInUser } from '@/base/store/slices/user';
import { store } from '@/base/store/store';
import {
  buildPushRegistration,
  sendPushRegistration,
  uploadPushNotificationToken,
} from '@/server/network/buildPushRegistration';
import type { TokenRecord } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { tokenRecordOf } from '@/server/network/tokenSelectors';

type PushUser = Pick<LoggedInUser, 'primaryUserId' | 'mobileNumber'>;

/** The state of this phone's registration for push messages. */
const slice = createFieldSlice(['pushRegistration'], {
  /** The push token that the server has confirmed, and its user. */
  confirmed: {
    initial: '',
    sets: { setConfirmedPushToken: 'SET_CONFIRMED_PUSH_TOKEN' },
  },
  /** A user who has signed out on this phone, and whose registration the server hasn't removed yet. */
  leaving: {
    initial: null as PushUser | null,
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

async function sendRemoval(token: TokenRecord) {
  const { leaving } = store.getState().pushRegistration;
  if (!leaving) return;
  await sendPushRegistration(await buildPushRegistration(leaving, ''), token);
  if (store.getState().pushRegistration.leaving === leaving) store.dispatch(setLeaving(null));
}

let removal: Promise<void> | undefined;

/** Removes this phone's registration, if a user has signed out. Rejects if the server doesn't answer. */
export function finishPushRemoval() {
  removal ??= sendRemoval(tokenRecordOf(store.getState())).finally(() => {
    removal = undefined;
  });
  return removal;
}

/**
 * Marks the user's push messages on this phone for removal. The mark stays until the server has confirmed the removal.
 */
export function schedulePushRemoval({ primaryUserId, mobileNumber }: PushUser) {
  if (primaryUserId) store.dispatch(setLeaving({ primaryUserId, mobileNumber }));
}

/** Registers this phone for the user's push messages, instead of the previous user's. */
export async function registerForPush(user: PushUser, token: string) {
  // A removal that is still running would otherwise remove the new user.
  await removal?.catch(() => {});
  await sendRequest(uploadPushNotificationToken, { params: await buildPushRegistration(user, token) });
  store.dispatch(setLeaving(null));
}

/** Registers this phone for the user's push messages, if the phone already has a push token. Never rejects. */
export async function sendPushToken(user: PushUser) {
  const token = await getValueFromAsyncStorage(AsyncStorageKey.pushNotificationToken);
  if (!token || !user.primaryUserId || !user.mobileNumber) return;
  await registerForPush(user, token).catch(() => {});
}
