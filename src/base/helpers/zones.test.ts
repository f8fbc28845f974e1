/*
 * Checks which source supplies the delivery zone and in which format requests and analytics
 * receive it. The zone can come from the store or from the `UserManager` singleton, so each test
 * replaces the store and the singleton is reset before each one. The spy on crash reports shows
 * when the last fallback was reached.
 */
import { UserManager } from '@/base/store/singletons/userManager';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { replaceStore } from '../../../testing/replaceStore';
import { setUserZone, userZone, userZoneValueSendToAnalytics, userZoneValueSendToAPIs } from './zones';

/**
 * The space and the ampersand show that the name is encoded for a URL.
 */
const records = [{ zoneId: 12, name: 'Marina & JBR' }];
const answer = { data: [12, 15], additionalInfo: records };

const setStoredAnswers = (epharmacy: object) => replaceStore({ epharmacy, userReducer: {} });

let reports: jest.SpyInstance;
beforeEach(() => {
  UserManager.getInstance().resetInstance();
  reports = jest.spyOn(crashReports, 'message').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

// The arguments are `asList`, `singleKey` and `zoneRecords`.
test.each<[boolean[], object]>([
  [[true, true, true], { zones: records }],
  [[false, true, true], { zones: '%5B%7B%22zoneId%22%3A12%2C%22name%22%3A%22Marina%20%26%20JBR%22%7D%5D' }],
  [[false, true], { zone: '12,15' }],
  [[], { zoneIdList: '12,15' }],
  [[true], { zoneIdList: [12, 15] }],
])('with the arguments %j, a request gets the parameters %j', (flags, zoneParams) => {
  setStoredAnswers({ getUserZone: { data: answer } });
  const params = { sku: 's' };
  expect(userZoneValueSendToAPIs(params, ...flags)).toEqual({ sku: 's', ...zoneParams });
  // The zone goes into a copy, so the caller's parameters stay as they were.
  expect(params).toEqual({ sku: 's' });
});

test('the zone comes from the update, the lookup, the cached answer, and then the configuration', () => {
  const onUpdate = jest.fn();
  const removeListener = deviceEvents.on('onUpdateUserZone', onUpdate);
  setStoredAnswers({ updateUserZone: { data: { data: [1] } }, getUserZone: { data: { data: [2] } } });
  expect(userZone()).toEqual([1]);
  // An empty list counts as no zone, so the lookup's `[2]` is used.
  setStoredAnswers({ updateUserZone: { data: { data: [] } }, getUserZone: { data: { data: [2] } } });
  expect(userZone()).toEqual([2]);

  setStoredAnswers({ getUserZone: { data: null } });
  setUserZone({ data: [3] });
  // Falling back to the cached answer also emits it whole to the listeners, once for this call.
  expect([userZone(), onUpdate.mock.calls]).toEqual([[3], [[{ data: [3] }]]]);
  // Without zone records, the ids are sent instead, as a list.
  expect(userZoneValueSendToAPIs({}, false, true, true)).toEqual({ zones: [3] });
  expect(reports).not.toHaveBeenCalled();

  // An answer without ids leaves only the configured zone, and reaching that sends the single
  // report expected below.
  setUserZone({});
  UserManager.getInstance().setDefaultUserZoneFromAppConfig([4]);
  expect(userZone()).toEqual([4]);
  expect(reports).toHaveBeenCalledTimes(1);
  removeListener();
});

test('without any zone, a request is sent unchanged, and an event sends no crash report', () => {
  setStoredAnswers({});
  expect(userZoneValueSendToAPIs({ sku: 's' })).toEqual({ sku: 's' });
  // The request above has already reported the missing zone, so the count starts again for the
  // event.
  reports.mockClear();
  expect(userZoneValueSendToAnalytics()).toBe('');
  expect(reports).not.toHaveBeenCalled();
});

test('a failing listener does not prevent a request', () => {
  setStoredAnswers({});
  setUserZone({ data: [3] });
  const removeListener = deviceEvents.on('onUpdateUserZone', () => {
    throw new Error('a fault of a screen');
  });
  // The listener throws while the zone is being read, so the request goes out without `zoneIdList`
  // although zone 3 is cached.
  expect(userZoneValueSendToAPIs({ sku: 's' })).toEqual({ sku: 's' });
  removeListener();
});
