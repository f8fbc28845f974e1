import { authService } from '@/server/network/authService';
import { clearAccessToken } from '@/server/network/account';
import { removeOldRegistration } from '@/server/session/biometrics/registration';
import { ensureGuestToken } from '@/server/session/guestToken';
import { parkUnfinishedJourneys } from '@/server/session/parkedJourneys';
import { getUserIdentity } from '@/server/session/profileEntry';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { sessionCreators } from '@/base/store/slices/session';
import { analyticsAppDataReset, setMoeUserAttributes, setUserIdentifier } from '@/base/analytics/user';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { getExtension } from '@/base/helpers/fhir';
import { attribution } from '@/platform/analytics/attribution';
import { cookies } from '@/platform/cookies';
import { push } from '@/platform/push';
import { resetTouch } from '@/platform/restart';
import { DeviceEventListner } from '../push/DeviceEventListner';
import { accountHolder } from '@/base/store/patient';

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** A new token for the guest of this run. When it can't be had, that of the last run still serves. */
async function getGuestToken() {
  const held = store.getState().velmocore.guestAccessToken?.data;
  store.dispatch(clearAccessToken());
  try {
    await ensureGuestToken({ renew: true });
  } catch {
    if (held) store.dispatch(authService.signals.authGuestToken.success(held));
  }
}

async function checkForUserStatus() {
  if (!loggedInUser().userId) return getGuestToken();
  // The last run may have ended in the middle of the sign-in.
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: true }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: false }));
}

async function checkAppDataReset() {
  const stored = await getValueFromAsyncStorage(AsyncStorageKey.appUserId);
  if (!stored || stored === 'guest' || stored === loggedInUser().userId) return;
  analyticsAppDataReset(stored);
}

/** From now on push tokens go to the server, and the last one too if that hasn't got it. */
async function onTokeReceive() {
  DeviceEventListner.onTokenReceivedData = { onSuccess: ({ token }) => attribution.setPushToken(token!) };
  push.requestToken();
  const token = await getValueFromAsyncStorage(AsyncStorageKey.pushNotificationToken);
  if (token) await DeviceEventListner.instance?.callUploadTokenApi({ token });
}

/** Computing an age loads the library of dates, for which no screen should wait. */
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

/** Begins the session of this run. Resolves when its first requests can go out, or have to go without a token. */
export async function onAppStart() {
  resetTouch(true);
  // Before the choices of the last run are emptied.
  if (!loggedInUser().userId) parkUnfinishedJourneys();
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
  store.dispatch(sessionCreators.setDodAppointmentDetails({}));
  store.dispatch(sessionCreators.setHomecareSlot({}));
  // The system may have closed the application in the middle of a call, whose page clears them when it is left.
  void cookies.clear().catch(() => {});
  const begun = checkForUserStatus();
  void checkAppDataReset();
  void onTokeReceive();
  void removeOldRegistration();
  void userIdentifier().catch(() => {
    // The next start reports it.
  });
  await begun;
}
