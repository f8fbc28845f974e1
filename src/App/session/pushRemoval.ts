import { pushRegistration, sendPushRegistration } from '@/App/network/pushRegistration';
import { tokenRecordOf } from '@/App/network/tokenSelectors';
import { store } from '@/App/store/handle';
import type { LoggedInUser } from '@/App/store/slices/user';
import { PATIENCE_MS, within } from '@/common/helpers/promises';

/**
 * Takes this phone off the list of those that get the person's push messages. The credential is read before anything
 * is waited for, since a reset may follow at once. Never fails: the next to sign in here takes the place on the list.
 */
export async function removePushRegistration(user: LoggedInUser) {
  const token = tokenRecordOf(store.getState());
  if (!user.primaryUserId) return;
  const removal = pushRegistration(user, '').then(registration => sendPushRegistration(registration, token));
  await within(PATIENCE_MS, removal).catch(() => {});
}
