import { store } from '@/base/store/store';
import { getImmediateFirstScreen } from '@/features/home/shared/firstScreen';
import { isAfterRestart } from '@/platform/restart';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { isValidToken } from '@/server/session/guestToken';
import { getOpeningState, setFirstScreen } from './openingState';
import { prepareStart } from './prepareStart';

/** Whether the stored token is still valid, so that the server needn't be asked. */
function isTokenValid() {
  const state = store.getState();
  return (
    isValidToken(tokenRecordOf(state).token) && (isAfterRestart() || !state.userReducer.loggedInUser.userId)
  );
}

/** If there is no picture to show, and the device has all it needs, the app starts with the screen after the splash. */
export async function skipSplash() {
  if (!getOpeningState()?.display.isHidden || !isTokenValid()) return;
  await prepareStart();
  setFirstScreen(getImmediateFirstScreen());
}
