import { clearGuestToken } from '@/server/network/authService';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { hideLoginDialog } from '@/base/store/slices/commonUI';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { useTokenizedTheme } from '@/base/theme/tokenized';

const PAUSE_MS = 500;

const hide = () => store.dispatch(hideLoginDialog());

function logIn() {
  hide();
  store.dispatch(clearGuestToken());
  setTimeout(
    () => navigationRef.navigate('LoginSSO', { referrerPage: GA_TABBAR_EVENT.PAGE_VELMO_HOME }),
    PAUSE_MS,
  );
}

/** Asks a guest who wants something of an account's to sign in. */
export const LoginPrompt = () => (
  <ConfirmationModal
    title="Login/Register"
    description="Please Login/Register first to access this section"
    leftBtTitle="Cancel"
    onLeftButtonClcik={hide}
    rightBtTitle="Login/Register"
    onRighButtonClick={logIn}
    customRightBtTitleStyle={{ color: useTokenizedTheme().text.action }}
  />
);
