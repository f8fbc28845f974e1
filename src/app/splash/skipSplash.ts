import { firstScreenAtOnce } from '@/features/home/shared/firstScreen';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { isGood } from '@/server/session/guestToken';
import { store } from '@/base/store/handle';
import { isAfterRestart } from '@/platform/restart';
import { openedWith, setFirst } from './opened';
import { prepare } from './prepare';

/** Whether the session goes on without a word from the server. */
function isSessionGood() {
  const state = store.getState();
  return isGood(tokenRecordOf(state).token) && (isAfterRestart() || !state.userReducer.loggedInUser.userId);
}

/** Where no picture is shown, the application begins with the screen behind the splash, if the device has what it needs. */
export async function skipSplash() {
  if (!openedWith()?.display.isHidden || !isSessionGood()) return;
  await prepare();
  setFirst(firstScreenAtOnce());
}
