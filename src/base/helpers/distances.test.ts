/*
 * Formats each distance with both functions in English, then with the longer one in Arabic, where
 * the digits stay Latin.
 */
import { setTestLanguage } from '../../../testing/setTestLanguage';
import { formatDistanceAway, formatDistance } from './distances';

// Each row ends in Arabic, so English is restored after the last one.
afterAll(() => setTestLanguage('en'));

it.each([
  [0.44, '0.4'],
  [4, '4'],
  [12.34, '12.3'],
  [846.04, '846'],
  [1250, '1,250'],
])('%d kilometres are %s', async (kilometres, formatted) => {
  await setTestLanguage('en');
  expect([formatDistance(kilometres), formatDistanceAway(kilometres)]).toEqual([
    `${formatted} km`,
    `${formatted} km away`,
  ]);
  await setTestLanguage('ar');
  expect(formatDistanceAway(kilometres)).toBe(`على بُعد ${formatted} كم`);
});
