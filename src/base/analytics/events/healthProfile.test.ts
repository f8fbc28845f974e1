/*
 * Checks how the page of a health feed is named and that these names reach the sent event, while a
 * network error sends none.
 */
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { MODULE } from '@/base/helpers/businessLines';
import { captureEvents } from '../../../../testing/events';
import { GA_HEALTH_PROFILE } from '../names/healthProfileEvents';
import { analyticsHealthProfile, analyticsObject, healthProfileErrorEvent } from './healthProfile';

// An unknown code falls back to 'doctor consult'. A page's own name beats the given page type: 'My
// heart' with 'shop' gives 'landing page'.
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
] as const)('the page of the health feed of %j', (args, [pellioCategory, pageType, screenName]) =>
  expect(analyticsObject(...args)).toEqual({ pellioCategory, pageType, screenName }),
);

it('reports name the page of a health feed, and network errors are not reported', () => {
  // Takes the fields, the second element of the first event. If nothing was sent, `fields` is
  // undefined and `Object.fromEntries` below throws.
  const [[, fields] = []] = captureEvents(() =>
    analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.CARD_CLICK, ...analyticsObject(MODULE.AE) }),
  );
  const page = { screen_name: 'epharmacy homepage', pellio_category: 'epharmacy', page_type: 'home page' };
  // Fields outside `page`, such as `send_area_and_zone`, are ignored here.
  expect(Object.fromEntries(fields!)).toMatchObject(page);
  const networkError = { err_type: ERROR_ANALYTICS.NETWORK };
  expect(captureEvents(() => healthProfileErrorEvent('Allergies', 'No answer', networkError))).toEqual([]);
});
