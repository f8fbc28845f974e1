/*
 * Finds out whether a signed-in person is invited to the points programme. The store, a flag and
 * the questionnaire's route can each end it early with false. Otherwise the server is asked, and a
 * body in its answer means yes.
 */
import { isRoute } from '@/App/navigation/ref';
import { ask } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { sessionCreators } from '@/App/store/slices/session';
import { FLAGSMITH_FLAGS, isFlagEnabled } from '@/common/helpers/flags';
import { getUserEligibility } from '../data/loyalty';
import { failureToast } from '@/App/network/toasts';

/** Where the points programme asks its questions. */
export const QUESTIONNAIRE = 'SecureQuestionner';

/** Whether somebody who has signed in is invited to the points programme. A session asks once. */
export async function callGetUserEligibility() {
  const { app, userReducer } = store.getState();
  // Only an exact false counts as asked; undefined doesn't.
  const hasAsked = app.AppReducer.userData.secureEligiblity === false;
  if (hasAsked || !isFlagEnabled(FLAGSMITH_FLAGS.SECURE_CONFIG) || !isRoute(QUESTIONNAIRE)) return false;

  const { countryCode, phoneNumber, primaryUserId: userId } = userReducer.loggedInUser;
  // Drops the first character of the calling code: "+971" and "501000000" give "971501000000".
  const params = { mobile: `${countryCode.slice(1)}${phoneNumber}`, userId };
  try {
    const { body } = await ask(getUserEligibility, { params, showLoader: false });
    store.dispatch(sessionCreators.setSecurePopUpStatus(true));
    store.dispatch(sessionCreators.setSecureUserEligibility(false));
    return Boolean(body);
  } catch (error) {
    failureToast(error);
    return false;
  }
}
