/*
 * Feeds four sets of conditions to settingsRows and compares the keys of the returned rows, joined
 * by spaces, so that both the choice of rows and their order are checked.
 */
import { settingsRows, type SettingsConditions } from './settingsRows';

/**
 * Biometrics are offered here on purpose: the first case shows that being a guest is enough to
 * hide that row.
 */
const guest: SettingsConditions = { country: 'AE', userId: '', isGuest: true, isBiometricOffered: true };
const patient: SettingsConditions = { ...guest, userId: '7', isGuest: false };

test.each<[string, SettingsConditions, string]>([
  ['a guest', guest, 'country'],
  ['a guest in Saudi Arabia', { ...guest, country: 'SA' }, 'country language'],
  ['a patient', patient, 'country notification password biometric logout'],
  [
    'a patient in Saudi Arabia whose phone has no sensor',
    { ...patient, country: 'SA', isBiometricOffered: false },
    'country language notification password logout',
  ],
])('%s sees only the settings that apply', (_, conditions, expected) => {
  const keys = settingsRows(conditions).map(({ key }) => key);
  expect(keys.join(' ')).toBe(expected);
});
