import { SENTRY_LOG } from '@/base/constants/crashReports';
import { resetToHome } from '@/base/navigation/home';
import { accountHolderId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { deleteAccount } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { callNotificationApi, postLogoutDataReset } from '@/server/session/logout';

/** The server has ended the session with the account, so only the data on this phone is left to delete. */
function beginLogoutProcess() {
  // Data such as an unpaid visit is kept on the phone for this id, but nobody can sign in with it any more.
  store.dispatch(sessionCreators.setUserAzureID(''));
  void callNotificationApi();
  return postLogoutDataReset({
    sentryLogName: SENTRY_LOG.CLEAR_TOKEN_PROFILEDETAILS,
    guestTokenSuccessCallback: resetToHome,
    guestTokenFailureCallback: resetToHome,
  });
}

/** Deletes the signed-in account, and opens the home as a guest. */
export const useAccountDeletion = () =>
  useMutation(async () => {
    const id = accountHolderId(store.getState());
    try {
      await sendRequest(deleteAccount, { params: { id }, showLoader: true });
      await beginLogoutProcess();
    } catch (error) {
      errorToast(error);
    }
  });
