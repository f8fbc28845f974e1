import { useNavigation } from '@react-navigation/native';
import type { StyleProp, ViewStyle } from 'react-native';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';

interface Props {
  /** The screen with this button, to which the user returns. */
  referrerPage: string;
  /** The name of this place in reports, if it isn't the name of the screen. */
  source?: string;
  /** The page that opens after the sign-in, by its name in the table of such pages. */
  page?: string;
  /** Called before the sign-in opens. */
  onBegin?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Opens the sign-in, or signs the user in by finger or face. */
export function SignInButton({ referrerPage, source, page, onBegin, style }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const signIn = useMutation(() => {
    onBegin?.();
    if (page) store.dispatch(userPreferencesCreators.setPreLoginCache({ page }));
    return signInWithBiometrics({ navigation, referrerPage, source });
  });
  usePreloadedScreens('LoginSSO');
  return (
    <ThemedSubmitButton
      title={t('guestPlaceholder.loginRegister')}
      onPress={() => void signIn.mutateAsync()}
      disabled={signIn.isPending}
      buttonStyle={style}
      textAutomationID={renderAutomationIDs(AutomationIds.BOOK_APPOINTMENT.LOGIN_REGISTER)}
    />
  );
}
