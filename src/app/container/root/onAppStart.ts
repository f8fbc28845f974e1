import { analyticsAppDataReset, setMoeUserAttributes, setUserIdentifier } from '@/base/analytics/user';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { attribution } from '@/platform/analytics/attribution';
import { cookies } from '@/platform/cookies';
import { push } from '@/platform/push';
import { resetTouch } from '@/platform/restart';
import { clearAccessToken } from '@/server/network/account';
import { authService } from '@/server/network/authService';
import { removeOldRegistration } from '@/server/session/biometrics/registration';
import { ensureGuestToken } from '@/server/session/guestToken';
import { parkUnfinishedJourneys } from '@/server/session/parkedJourneys';
import { getUserIdentity } from '@/server/session/profileEntry';
import { DeviceEventListner } from '../push/DeviceEventListner';

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** Gets a new token for a guest. If that fails, the app still uses the one of the last run. */
async function getGuestToken() {
  const formerAnswer = store.getState().velmocore.guestAccessToken?.data;
  store.dispatch(clearAccessToken());
  try {
    await ensureGuestToken({ renew: true });
  } catch {
    if (formerAnswer) store.dispatch(authService.signals.authGuestToken.success(formerAnswer));
  }
}

async function checkForUserStatus() {
  if (!loggedInUser().userId) return getGuestToken();
  // The last run may have ended during the sign-in.
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: true }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: false }));
}

async function checkAppDataReset() {
  const storedUserId = await getValueFromAsyncStorage(AsyncStorageKey.appUserId);
  if (!storedUserId || storedUserId === 'guest' || storedUserId === loggedInUser().userId) return;
  analyticsAppDataReset(storedUserId);
}

/** Uploads push tokens from now on, and the last one if the server doesn't have it. */
async function onTokeReceive() {
  DeviceEventListner.onTokenReceivedData = { onSuccess: ({ token }) => attribution.setPushToken(token!) };
  push.requestToken();
  const token = await getValueFromAsyncStorage(AsyncStorageKey.pushNotificationToken);
  if (token) await DeviceEventListner.instance?.callUploadTokenApi({ token });
}

/** Loads the age function later, since it needs the date library, which no screen should wait for. */
async function userIdentifier() {
  if (!loggedInUser().userId) return;
  const { getPatientAge } = await import('@/base/helpers/patientAge');
  const { userId } = loggedInUser();
  if (!userId) return;
  const profile = accountHolder(store.getState()) ?? { resourceType: 'Patient' };
  const nationality = getExtension(profile.extension, 'nationality')?.code;
  const age = getPatientAge(profile.birthDate);
  setMoeUserAttributes({
    userId,
    age,
    gender: profile.gender,
    nationality,
    countryCode: processValues.countryCode,
  });
  setUserIdentifier(getUserIdentity(profile));
}

/** Starts the session of this run. Resolves when the token for the first requests is ready, or isn't available. */
export async function onAppStart() {
  // The link that has opened the app follows, and needs this.
  attribution.start();
  resetTouch(true);
  // This must happen before the choices of the last run are deleted below.
  if (!loggedInUser().userId) parkUnfinishedJourneys();
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
  store.dispatch(sessionCreators.setDodAppointmentDetails({}));
  store.dispatch(sessionCreators.setHomecareSlot({}));
  // Usually the page of a video call clears the cookies when it closes. The system may have closed the app before that.
  void cookies.clear().catch(() => {});
  const statusChecked = checkForUserStatus();
  void checkAppDataReset();
  void onTokeReceive();
  void removeOldRegistration();
  void userIdentifier().catch(() => {
    // The next start reports it.
  });
  await statusChecked;
}
