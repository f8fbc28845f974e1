import { distanceAway, distanceOf } from './distances';
import { setTestLanguage } from '../../../testing/setTestLanguage';

afterAll(() => setTestLanguage('en'));

it.each([
  [0.44, '0.4'],
  [4, '4'],
  [12.34, '12.3'],
  [846.04, '846'],
  [1250, '1,250'],
])('%d kilometres are %s', async (kilometres, shown) => {
  await setTestLanguage('en');
  expect([distanceOf(kilometres), distanceAway(kilometres)]).toEqual([`${shown} km`, `${shown} km away`]);
  await setTestLanguage('ar');
  expect(distanceAway(kilometres)).toBe(`على بُعد ${shown} كم`);
});
