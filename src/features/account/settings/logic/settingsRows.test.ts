import { settingsRows, type Situation } from './settingsRows';

const guest: Situation = { country: 'AE', userId: '', isGuest: true, isBiometricOffered: true };
const patient: Situation = { ...guest, userId: '7', isGuest: false };

test.each<[string, Situation, string]>([
  ['a guest', guest, 'country'],
  ['a guest in Saudi Arabia', { ...guest, country: 'SA' }, 'country language'],
  ['a patient', patient, 'country notification password biometric logout'],
  [
    'a patient in Saudi Arabia, with a phone without a sensor',
    { ...patient, country: 'SA', isBiometricOffered: false },
    'country language notification password logout',
  ],
])('%s sees the settings that mean something there', (_, situation, expected) => {
  const keys = settingsRows(situation).map(({ key }) => key);
  expect(keys.join(' ')).toBe(expected);
});
