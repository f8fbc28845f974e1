import { firstScreenAtOnce } from '@/features/home/shared/firstScreen';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { isValidToken } from '@/server/session/guestToken';
import { store } from '@/base/store/handle';
import { isAfterRestart } from '@/platform/restart';
import { openedWith, setFirst } from './opened';
import { prepare } from './prepare';

/** Whether the stored token is still valid, so that the server needn't be asked. */
function isSessionGood() {
  const state = store.getState();
  return isValidToken(tokenRecordOf(state).token) && (isAfterRestart() || !state.userReducer.loggedInUser.userId);
}

/**
 * Without a picture to show, the application begins with the screen after the splash, if the device has all it needs.
 */
export async function skipSplash() {
  if (!openedWith()?.display.isHidden || !isSessionGood()) return;
  await prepare();
  setFirst(firstScreenAtOnce());
}
