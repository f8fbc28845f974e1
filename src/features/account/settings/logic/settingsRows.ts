import { supportedCountryCodes } from '@/base/constants/app';
import type { Picture } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { TextKey } from '@/base/texts/text';
import { device } from '@/platform/device';
import { MySettingsImages } from '../components/MySettingsImages';

/** The conditions that decide which settings the user sees. */
export interface SettingsConditions {
  country: string | null;
  userId: string;
  isGuest: boolean;
  /** Undefined until this is known. */
  passwordCreated?: boolean;
  /** The phone has a sensor, and signing in with it is enabled. */
  isBiometricOffered: boolean;
}

export type SettingsKey = 'country' | 'language' | 'notification' | 'password' | 'biometric' | 'logout';

export interface SettingsRow {
  key: SettingsKey;
  icon: Picture;
  title: TextKey;
}

const getPasswordTitle = ({ passwordCreated }: SettingsConditions): TextKey => {
  if (passwordCreated === undefined) return 'Settings.passwordItem';
  return passwordCreated ? 'Settings.changePaswordItem' : 'Settings.createPaswordItem';
};

/** The settings that the user sees, in their order on the screen. */
export function settingsRows(conditions: SettingsConditions): SettingsRow[] {
  const { country, userId, isGuest, isBiometricOffered } = conditions;
  const isShown: Record<SettingsKey, boolean> = {
    country: true,
    // The Emirates' pages are in English only.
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
    { key: 'password', icon: MySettingsImages.LOCK, title: getPasswordTitle(conditions) },
    {
      key: 'biometric',
      icon: device.platform === 'ios' ? MySettingsImages.FACE_SCAN : MySettingsImages.FINGERPRINT,
      title: 'Settings.biometricItem',
    },
    { key: 'logout', icon: ProfileImages.LOGOUT_ICON, title: 'Settings.logoutItem' },
  ];
  return rows.filter(({ key }) => isShown[key]);
}
