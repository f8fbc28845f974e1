import { processValues } from '@/base/store/singletons/processValues';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { replaceStore } from '../../../testing/replaceStore';
import { Analytics } from './appAnalytics';

const everyEvent = { selected_country: 'uae', content_language: 'english' };
const screenFields = { screen_name: 'my profile', page_type: 'profile page', pellio_category: 'zeko' };

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const state = { userReducer: { epharmacyUserAddress: { cityName: 'Dubai' } }, epharmacy: {} };
  replaceStore(state);
  Object.assign(processValues, { countryCode: 'AE', languageCode: 'en' });
  forgetRecordedEvents();
});

afterEach(() => jest.restoreAllMocks());

const views = (service: string) =>
  recordedEvents(service).map(({ args }) => args[1] as { attributes?: object });

it.each<[string, object | undefined, object | undefined]>([
  ['a plain screen', screenFields, screenFields],
  ['an empty screen name', { ...screenFields, screen_name: '' }, { ...screenFields, screen_name: '' }],
  [
    'a page type without a value',
    { ...screenFields, page_type: undefined, pellio_category: 'zeko' },
    { ...screenFields, page_type: undefined },
  ],
  ['a route without a business line', { screen_name: 'a', page_type: 'b' }, undefined],
  ['a route without parameters', undefined, undefined],
  [
    "a screen that hasn't set its own fields yet",
    { ...screenFields, should_use_dynamicProps: true },
    undefined,
  ],
  [
    'a screen that has set its own fields',
    {
      ...screenFields,
      should_use_dynamicProps: true,
      dynamic_props: { screen_name: 'eye care', page_id: 7 },
    },
    { ...screenFields, screen_name: 'eye care', page_id: 7 },
  ],
  [
    'a screen that reports where the user shops',
    { ...screenFields, send_area_and_zone: true },
    { ...screenFields, user_area: 'Dubai', user_pharmacy_zone: '' },
  ],
])('the view of a route: %s', (_, params, expected) => {
  void Analytics.hitScreenViewAnalytics({ name: 'ProfileDetails', params });
  expect(views('appAnalytics')).toEqual(expected ? [{ ...expected, ...everyEvent }] : []);
  expect(views('marketing').map(properties => properties.attributes)).toEqual(views('appAnalytics'));
});

it('some routes have another screen name in reports', () => {
  expect(['Pharmacy', 'Cart'].map(Analytics.getScreenName)).toEqual(['Pharmacy home', 'Cart']);
});
