import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { FLAGSMITH_FLAGS, isFlagEnabled } from '@/base/helpers/flags';
import { sessionCreators } from '@/base/store/slices/session';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { device } from '@/platform/device';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isSensorAvailable } from '@/server/session/biometrics/sensor';
import { enableBiometricSetting } from './enableBiometricSetting';
import { callGetUserEligibility, QUESTIONNAIRE } from './pointsInvitation';
import { SecureProgramPopUp } from './SecureProgramPopUp';

const { biometricStatus } = AsyncStorageKey;

/** Whether to offer the sign-in by finger or face: the phone supports it, and the user hasn't answered yet. */
async function canOffer() {
  if (!isFlagEnabled(FLAGSMITH_FLAGS.DC_LOGIN_BIOMETRIC)) return false;
  if (await getValueFromAsyncStorage(biometricStatus)) return false;
  return (await isSensorAvailable()).status === 'true';
}

const hasSignedIn = ({ app }: RootState) =>
  app.AppReducer.userData.loginStatus && app.AppReducer.userData.isLoggedinUser;

/**
 * Dialogs after a sign-in: first the offer to sign in by finger or face from now on, then the invitation to the points
 * programme. Screens mount it while `biometricPermModal` is true.
 */
export function BiometricModal() {
  const t = useText();
  const theme = useTokenizedTheme();
  const { navigate } = useNavigation();
  const isSignedIn = useSelector(hasSignedIn);
  const isDue = useIsFocused() && isSignedIn;
  const [isOffered, setIsOffered] = useState(false);
  const [isInvited, setIsInvited] = useState(false);

  const finish = () => void store.dispatch(sessionCreators.setBiometricPermissionModal(false));

  /** Called when the user has answered the offer, or if there is none. */
  async function continueAfterOffer(answer?: () => Promise<unknown>) {
    store.dispatch(sessionCreators.setLoginStatus({ loginStatus: false }));
    setIsOffered(false);
    await answer?.().catch(authErrorToast);
    if (await callGetUserEligibility()) setIsInvited(true);
    else finish();
  }

  const { mutateAsync: start } = useMutation(async () => {
    if (!(await canOffer())) await continueAfterOffer();
    // On an iPhone the system asks for the permission itself.
    else if (device.platform === 'ios') await continueAfterOffer(enableBiometricSetting);
    else setIsOffered(true);
  });
  useEffect(() => {
    if (isDue) void start();
  }, [isDue]);
  useEffect(() => {
    const { loginStatus, isLoggedinUser } = store.getState().app.AppReducer.userData;
    // The app was closed after the answer, before the invitation. While `biometricPermModal` stays true, no other
    // dialog can open.
    if (isLoggedinUser && !loginStatus) finish();
  }, []);

  const closeInvitation = () => {
    setIsInvited(false);
    finish();
  };

  return (
    <>
      <ConfirmationModal
        isvisible={isOffered}
        title={t('BiometricModal.touchTitle')}
        description={t('BiometricModal.touchDesc')}
        leftBtTitle={t('Button.dontAllow')}
        onLeftButtonClcik={() =>
          void continueAfterOffer(() => saveValueToAsyncStorage(biometricStatus, 'false'))
        }
        rightBtTitle={t('Button.ok')}
        onRighButtonClick={() => void continueAfterOffer(enableBiometricSetting)}
        customModalViewStyle={styles.card}
        customButtomContainerStyle={styles.buttons}
        customRightBtTitleStyle={{ color: theme.text.action }}
      />
      {isInvited && (
        <SecureProgramPopUp
          visible
          onClose={closeInvitation}
          doItLater={closeInvitation}
          onProceed={() => {
            closeInvitation();
            navigate(QUESTIONNAIRE);
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { width: '75%', alignSelf: 'center', borderRadius: 14 },
  buttons: { minHeight: 50 },
});
