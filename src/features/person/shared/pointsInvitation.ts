import { FLAGSMITH_FLAGS, isFlagEnabled } from '@/base/helpers/flags';
import { isRoute } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { getUserEligibility } from '../data/invitation';
import { loyaltyMobile } from './loyaltyMobile';

/** The route of the points programme's questionnaire. */
export const QUESTIONNAIRE = 'SecureQuestionner';

/** Whether to invite the signed-in user to the points programme. The server is asked once in a session. */
export async function callGetUserEligibility() {
  const state = store.getState();
  const hasAsked = state.app.AppReducer.userData.secureEligiblity === false;
  if (hasAsked || !isFlagEnabled(FLAGSMITH_FLAGS.SECURE_CONFIG) || !isRoute(QUESTIONNAIRE)) return false;

  const params = { mobile: loyaltyMobile(state.userReducer.loggedInUser), userId: accountHolderId(state) };
  try {
    const { body } = await sendRequest(getUserEligibility, { params });
    store.dispatch(sessionCreators.setSecurePopUpStatus(true));
    store.dispatch(sessionCreators.setSecureUserEligibility(false));
    return Boolean(body);
  } catch (error) {
    errorToast(error);
    return false;
  }
}
