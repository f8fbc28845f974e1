import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getPatientProfile } from '@/server/network/featureCommands';
import { pendingJourney, type Login } from './journeys';
import { wayBackTo } from './wayBack';
import { leaveLogin } from './loginRoute';
import { takeUpJourneys } from './parkedJourneys';
import { needsCompleting, type ProfileEntry } from './profileEntry';
import { prepareFirstSight, tellSignedIn } from './signedIn';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';

function setPatientProfileDialog(isDue: boolean | undefined) {
  if (isDue !== undefined) store.dispatch(sessionCreators.setPatientProfileDialog(isDue));
}

/**
 * Whether an incomplete profile is still incomplete once the hospitals were asked. Nothing when they don't know the
 * person.
 */
async function callPatientProfileApi(userId: string) {
  const params = { _query: 'checkPatientInHis', userId } as const;
  try {
    const { entry } = await sendRequest(getPatientProfile, {
      params,
      showLoader: false,
      timeoutMs: SHORT_TIMEOUT_MS,
    });
    return entry?.length ? needsCompleting(entry[0]!) : undefined;
  } catch {
    return true;
  }
}

/**
 * Begins the person's session: with what the guest has left for the sign-in, else where the server has ended the last
 * one, else on the screen where the sign-in was pressed.
 */
export async function goOn(login: Omit<Login, 'isIncomplete'>, holder: ProfileEntry) {
  const left = takeUpJourneys();
  const goBack = left && wayBackTo(left, login.profiles);
  const check = needsCompleting(holder) ? callPatientProfileApi(login.user.userId) : Promise.resolve(false);
  void check.then(setPatientProfileDialog);

  // What opens next depends on the profile, so it waits for that check. The home doesn't.
  const journey = goBack ? undefined : pendingJourney();
  const isIncomplete = Boolean(journey && (await check));
  if (!journey) await prepareFirstSight();
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: true }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: false }));
  (goBack ?? leaveLogin)();
  try {
    await journey?.resume({ ...login, isIncomplete });
  } catch {
    // The person is signed in all the same, on the screen that is there.
  }
  tellSignedIn();
}
