import { MODULE } from '@/base/helpers/businessLines';
import { analyticsObject } from './healthProfile';

it.each([
  [[MODULE.HOMECARE], ['homecare', 'home page', 'homecare homepage']],
  [
    [MODULE.AE, undefined, 'shop'],
    ['epharmacy', 'shop', 'epharmacy homepage'],
  ],
  [['SOMETHING'], ['doctor consult', 'home page', 'doctor consult homepage']],
  [
    [MODULE.ZEKO, 'My heart', 'shop'],
    ['zeko', 'landing page', 'My heart'],
  ],
] as const)('a health feed of %j', (given, [pellioCategory, pageType, screenName]) =>
  expect(analyticsObject(...given)).toEqual({ pellioCategory, pageType, screenName }),
);
