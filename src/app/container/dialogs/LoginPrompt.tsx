import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { navigationRef } from '@/base/navigation/ref';
import { hideLoginDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { clearGuestToken } from '@/server/network/authService';

const CLOSING_MS = 500;

const hide = () => store.dispatch(hideLoginDialog());

/** Forgets why the guest was asked to sign in. Otherwise that page would open for the next user who signs in. */
function decline() {
  hide();
  store.dispatch(userPreferencesCreators.setWhislistRedirection({}));
}

function logIn() {
  hide();
  store.dispatch(clearGuestToken());
  setTimeout(
    () => navigationRef.navigate('LoginSSO', { referrerPage: GA_TABBAR_EVENT.PAGE_VELMO_HOME }),
    CLOSING_MS,
  );
}

/** Asks a guest to sign in, for something that needs an account. */
export function LoginPrompt() {
  const t = useText();
  const { text } = useTokenizedTheme();
  return (
    <ConfirmationModal
      title={t('LoginPrompt.title')}
      description={t('LoginPrompt.text')}
      leftBtTitle={t('Button.cancel')}
      onLeftButtonClcik={decline}
      rightBtTitle={t('LoginPrompt.title')}
      onRighButtonClick={logIn}
      customRightBtTitleStyle={{ color: text.action }}
    />
  );
}
