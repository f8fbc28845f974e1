/*
 * Builds the main list of settings from two parts that are joined by key: settingsRows decides
 * which rows appear, in which order and with which icon and title, while lines holds the value,
 * action and state of each. Most of the state comes from hooks and the store. Some rows open
 * another screen, the biometric row switches in place, and the last one starts the logout.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/base/helpers/flags';
import type { RouteName } from '@/base/navigation/routes';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { currentMarket } from '@/base/store/market';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Screen } from '@/components/screen/Screen';
import { useLogout } from '@/features/person/shared/useLogout';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { AccountCard, GuestCard } from '../components/AccountCard';
import { SettingsHeader } from '../components/SettingsHeader';
import { SettingsLine, type SettingsLineProps } from '../components/SettingsLine';
import { useLocaleNames } from '../logic/localeChoices';
import { readPasswordCreated, usePasswordCreated } from '../logic/passwordCreated';
import { settingsRows, type SettingsKey } from '../logic/settingsRows';
import { useBiometricSwitch } from '../logic/useBiometricSwitch';

/** The screens that open from here. */
const routesToPreload: RouteName[] = ['NotificationSetting', 'ChangePassword', 'LanguageCountrySettings'];

/** The settings of the account and of this phone. */
export function MySettings() {
  const t = useText();
  const { text } = useTokenizedTheme();
  const { navigate } = useNavigation();
  const user = useSelector(signedInAccount);
  const country = useSelector(currentMarket);
  const isGuestUser = useSelector((state: RootState) => state.app.AppReducer.userData.isGuestUser);
  const { userId } = user;
  // Either sign is enough: an empty userId, or the flag in the store. If the flag is undefined, a
  // user with an ID counts as signed in.
  const isGuest = !userId || isGuestUser === true;
  const locale = useLocaleNames();
  const passwordCreated = usePasswordCreated();
  const biometric = useBiometricSwitch();
  const isBiometricOpen = useFlagEnabled(FLAGSMITH_FLAGS.DC_LOGIN_BIOMETRIC);
  const logout = useLogout();

  // The screens then open immediately, even if the network is lost meanwhile.
  usePreloadedScreens(...routesToPreload);

  // Check first whether there is a password, so that nobody is asked to create a second one.
  const password = useMutation(async () => {
    try {
      // A known answer is used as it is, even false, because ?? skips only null and undefined. If
      // the answer must be read first and this fails, navigate isn't reached: the user stays here
      // and sees a message.
      navigate('ChangePassword', { passwordCreated: passwordCreated ?? (await readPasswordCreated()) });
    } catch (error) {
      errorToast(error);
    }
  });

  // The Record type demands an entry for every key, even for rows that are hidden at the moment. A
  // new SettingsKey therefore needs an entry here, too.
  const lines: Record<SettingsKey, Omit<SettingsLineProps, 'title'>> = {
    country: {
      value: locale.country,
      // The title is more than a heading: the next screen compares it with this same text to know
      // that it changes the country.
      onPress: () =>
        navigate('LanguageCountrySettings', { title: t('LanguageCountrySettings.countryTitle') }),
    },
    language: {
      value: locale.language,
      onPress: () => navigate('LanguageCountrySettings', { title: t('Settings.languageItem') }),
    },
    notification: { onPress: () => navigate('NotificationSetting') },
    password: { onPress: () => void password.mutateAsync(), disabled: password.isPending },
    biometric: { onPress: biometric.change, isOn: biometric.isOn, disabled: biometric.isPending },
    logout: {
      onPress: logout.confirmLogout,
      disabled: logout.isPending,
      tintColor: text.caution_action,
      txtColor: text.caution_action,
    },
  };
  // The sensor's state starts with hasHardware false, so the biometric row appears only after the
  // sensor has answered, and only if the flag is on.
  const rows = settingsRows({
    country,
    userId,
    isGuest,
    passwordCreated,
    isBiometricOffered: biometric.hasHardware && isBiometricOpen,
  });

  // The index is compared with the filtered rows, so the last visible row has no divider,
  // whichever it is.
  return (
    <Screen header={<SettingsHeader title={t('Settings.title')} />}>
      {isGuest ? <GuestCard /> : <AccountCard user={user} />}
      <View style={styles.list}>
        {rows.map(({ key, icon, title }, index) => (
          <SettingsLine
            key={key}
            icon={icon}
            title={t(title)}
            hideDivider={index === rows.length - 1}
            {...lines[key]}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ list: { marginTop: 8 } });
