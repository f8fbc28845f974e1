import { Analytics } from '@/base/analytics/appAnalytics';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { navigationRef } from '@/base/navigation/ref';
import { accountHolder } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { createReferredUser } from '@/features/loyalty/data/referrals';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getUserIdentity } from '@/server/session/profileEntry';

let isRegistering = false;
onSessionEnd(() => void (isRegistering = false));

/** Registers the code with which a friend invited this user. The code stays until the server accepts or refuses it. */
async function hitRegisterReferralAPI() {
  const manager = UserManager.getInstance();
  const referralCode = manager.getReferrerCode();
  const { userId, mobileNumber: mobile, email, userProfileList } = store.getState().userReducer.loggedInUser;
  if (!referralCode || !userProfileList.length || isRegistering) return;

  const profile = accountHolder(store.getState());
  const params = {
    userId,
    email: email || (profile && getUserIdentity(profile).email) || '',
    mobile,
    referralCode,
  };
  isRegistering = true;
  try {
    await sendRequest(createReferredUser, { params });
    manager.setReferrerCode('');
  } catch (error) {
    // A refused code stays invalid. If there was no answer, the next change of screen tries again.
    const status = Number((error as ApiError | undefined)?.errorCode);
    if (status >= 400 && status < 500 && !isTransientError(error as ApiError)) manager.setReferrerCode('');
  } finally {
    isRegistering = false;
  }
}

let lastRoute: object | undefined;

/** Called when another screen becomes visible, or when the visible one gets other parameters. */
export function onNavigationStateChange() {
  const route = navigationRef.getCurrentRoute();
  if (route !== lastRoute) void Analytics.hitScreenViewAnalytics(route);
  lastRoute = route;
  processValues.lastActiveRoute = route?.name ?? '';
  void hitRegisterReferralAPI();
}
