/*
 * Gathers what the settings show and ties each line to its action. Selectors and hooks supply the
 * user, the country, the language, the password state and the biometric switch, and the lines
 * record joins them to press handlers. Password, biometrics and logout run as acts whose isActing
 * disables their line until they finish; country, language and notifications just navigate.
 */
import { useNavigation, type NavigationProp } from '@react-navigation/native';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { useAct } from '@/App/network/useAct';
import type { Routes } from '@/App/navigation/routes';
import type { RootState } from '@/App/store/state';
import { Screen } from '@/common/components/screen/Screen';
import { GA_SCREEN_VIEW } from '@/common/constants/screenViews';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/common/helpers/flags';
import { useLanguageInUse, useText } from '@/common/texts/text';
import { useTokenizedTheme } from '@/common/theme/tokenized';
import { AccountCard, GuestCard } from '../components/AccountCard';
import { SettingsHeader } from '../components/SettingsHeader';
import { SettingsLine } from '../components/SettingsLine';
import { beginLogoutProcess } from '../hooks/beginLogoutProcess';
import { languageNames } from '../hooks/localeChoices';
import { readPasswordCreated, usePasswordCreated } from '../hooks/passwordCreated';
import { settingsRows, type SettingsRow } from '../hooks/settingsRows';
import { failureToast } from '../hooks/toasts';
import { useBiometricSwitch } from '../hooks/useBiometricSwitch';

/** The settings of the account and of this phone. */
export function MySettings() {
  const t = useText();
  const language = useLanguageInUse();
  const { text } = useTokenizedTheme();
  const { navigate } = useNavigation<NavigationProp<Routes>>();
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  const isGuest = useSelector((state: RootState) => state.app.AppReducer.userData.isGuestUser);
  const passwordCreated = usePasswordCreated();
  const biometric = useBiometricSwitch();
  const isBiometricOpen = useFlagEnabled(FLAGSMITH_FLAGS.DC_LOGIN_BIOMETRIC);
  const logout = useAct(beginLogoutProcess);

  // Nobody is offered to create a password over one that exists.
  const password = useAct(async () => {
    try {
      // A known false goes along as it is; only null or undefined makes the press read the answer
      // first. If that reading fails, the form isn't opened and the toast appears instead.
      navigate('ChangePassword', { passwordCreated: passwordCreated ?? (await readPasswordCreated()) });
    } catch (error) {
      failureToast(error as never);
    }
  });

  // Country and language share this handler, since both lead to the same route. What differs is
  // the title, taken from the row that was pressed.
  const openLocale = ({ title }: SettingsRow) =>
    navigate('LanguageCountrySettings', { title: t(title), refererPage: GA_SCREEN_VIEW.MY_SETTINGS });

  // Without a stored country the check before t() keeps a text from being looked up under a key
  // that doesn't name one.
  const lines = {
    country: { value: country && t(`LanguageCountrySettings.${country}`), onPress: openLocale },
    language: { value: languageNames[language], onPress: openLocale },
    notification: { onPress: () => navigate('NotificationSetting') },
    password: { onPress: password.run, disabled: password.isActing },
    biometric: { onPress: biometric.change, isOn: biometric.isOn, disabled: biometric.isActing },
    logout: { onPress: logout.run, disabled: logout.isActing, color: text.caution_action },
  };
}
