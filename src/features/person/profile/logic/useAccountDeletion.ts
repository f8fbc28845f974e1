import { SENTRY_LOG } from '@/base/constants/crashReports';
import { resetToHome } from '@/base/navigation/home';
import { holderId } from '@/base/store/patient';
import { store } from '@/base/store/handle';
import { deleteAccount } from '@/server/network/account';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { callNotificationApi, postLogoutDataReset } from '@/server/session/logout';

/** The session has ended with the account, so only this phone has to forget it. */
function beginLogoutProcess() {
  void callNotificationApi();
  return postLogoutDataReset({
    sentryLogName: SENTRY_LOG.CLEAR_TOKEN_PROFILEDETAILS,
    guestTokenSuccessCallback: resetToHome,
    guestTokenFailureCallback: resetToHome,
  });
}

/** Deletes the account of whoever is signed in, and leads home as a guest. */
export const useAccountDeletion = () =>
  useAct(async () => {
    const id = holderId(store.getState());
    try {
      const { status } = await ask(deleteAccount, { params: { id }, showLoader: true });
      if (status === 204) await beginLogoutProcess();
    } catch (error) {
      errorToast(error);
    }
  });
