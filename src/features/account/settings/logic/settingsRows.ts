import { supportedCountryCodes } from '@/base/constants/app';
import type { Picture } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { TextKey } from '@/base/texts/text';
import { device } from '@/platform/device';
import { MySettingsImages } from '../components/MySettingsImages';

/** What decides on the settings that somebody gets to see. */
export interface Situation {
  country: string | null;
  userId: string;
  isGuest: boolean;
  /** Nothing while nobody knows. */
  passwordCreated?: boolean;
  /** The phone has a sensor, and signing in with it is open to everybody. */
  isBiometricOffered: boolean;
}

export type SettingsKey = 'country' | 'language' | 'notification' | 'password' | 'biometric' | 'logout';

export interface SettingsRow {
  key: SettingsKey;
  icon: Picture;
  title: TextKey;
}

const passwordTitle = ({ passwordCreated }: Situation): TextKey => {
  if (passwordCreated === undefined) return 'Settings.passwordItem';
  return passwordCreated ? 'Settings.changePaswordItem' : 'Settings.createPaswordItem';
};

/** The settings that somebody gets to see, from the first to the last. */
export function settingsRows(situation: Situation): SettingsRow[] {
  const { country, userId, isGuest, isBiometricOffered } = situation;
  const isShown: Record<SettingsKey, boolean> = {
    country: true,
    // The other market speaks English only.
    language: country === supportedCountryCodes.SA,
    notification: !!userId,
    password: !!userId,
    biometric: isBiometricOffered && !isGuest,
    logout: !isGuest,
  };
  const rows: SettingsRow[] = [
    { key: 'country', icon: MySettingsImages.COUNTRY, title: 'LanguageCountrySettings.countryTitle' },
    { key: 'language', icon: MySettingsImages.LANGUAGE, title: 'Settings.languageItem' },
    { key: 'notification', icon: MySettingsImages.BELL, title: 'NotificationSettings.title' },
    { key: 'password', icon: MySettingsImages.LOCK, title: passwordTitle(situation) },
    {
      key: 'biometric',
      icon: device.platform === 'ios' ? MySettingsImages.FACE_SCAN : MySettingsImages.FINGERPRINT,
      title: 'Settings.biometricItem',
    },
    { key: 'logout', icon: ProfileImages.LOGOUT_ICON, title: 'Settings.logoutItem' },
  ];
  return rows.filter(({ key }) => isShown[key]);
}
