import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getPatientProfile } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { getPageOpener } from './getPageOpener';
import { pendingJourney, type LoginContext } from './journeys';
import { closeLogin } from './loginRoute';
import { restoreJourneys } from './parkedJourneys';
import { isProfileIncomplete, type ProfileEntry } from './profileEntry';
import { loadFirstScreenData, notifySignedIn } from './signedIn';

function setPatientProfileDialog(isVisible: boolean | undefined) {
  if (isVisible !== undefined) store.dispatch(sessionCreators.setPatientProfileDialog(isVisible));
}

/**
 * Asks the hospitals whether an incomplete profile is still incomplete. Returns undefined if they don't know the
 * patient.
 */
async function callPatientProfileApi(userId: string) {
  const params = { _query: 'checkPatientInHis', userId } as const;
  try {
    const { entry } = await sendRequest(getPatientProfile, {
      params,
      showLoader: false,
      timeoutMs: SHORT_TIMEOUT_MS,
    });
    return entry?.length ? isProfileIncomplete(entry[0]!) : undefined;
  } catch {
    return true;
  }
}

/**
 * Starts the user's session. The user continues with the journey that led to the sign-in, or else on the page on which
 * the server ended the last session, or else on the screen from which the sign-in was opened.
 */
export async function continueAfterSignIn(login: Omit<LoginContext, 'isIncomplete'>, holder: ProfileEntry) {
  const savedPage = restoreJourneys();
  const openSavedPage = savedPage && getPageOpener(savedPage, login.profiles);
  const profileCheck = isProfileIncomplete(holder)
    ? callPatientProfileApi(login.user.userId)
    : Promise.resolve(false);
  void profileCheck.then(setPatientProfileDialog);

  // Only a journey needs the result of this check, so the home screen doesn't wait for it.
  const journey = openSavedPage ? undefined : pendingJourney();
  const isIncomplete = Boolean(journey && (await profileCheck));
  if (!journey) await loadFirstScreenData();
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: true }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: false }));
  (openSavedPage ?? closeLogin)();
  try {
    await journey?.resume({ ...login, isIncomplete });
  } catch {
    // The user is signed in anyway, and stays on the current screen.
  }
  notifySignedIn();
}
