import { replaceStore } from '../../../testing/held';
import { UserManager } from '@/base/store/singletons/userManager';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { setUserZone, userZone, userZoneValueSendToAnalytics, userZoneValueSendToAPIs } from './zones';

const records = [{ zoneId: 12, name: 'Marina & JBR' }];
const answer = { data: [12, 15], additionalInfo: records };

const stored = (epharmacy: object) => replaceStore({ epharmacy, userReducer: {} });

let reports: jest.SpyInstance;
beforeEach(() => {
  UserManager.getInstance().resetInstance();
  reports = jest.spyOn(crashReports, 'message').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

// As-list, single key, zone records.
test.each<[boolean[], object]>([
  [[true, true, true], { zones: records }],
  [[false, true, true], { zones: '%5B%7B%22zoneId%22%3A12%2C%22name%22%3A%22Marina%20%26%20JBR%22%7D%5D' }],
  [[false, true], { zone: '12,15' }],
  [[], { zoneIdList: '12,15' }],
  [[true], { zoneIdList: [12, 15] }],
])('with the flags %j a request gets %j', (flags, added) => {
  stored({ getUserZone: { data: answer } });
  const params = { sku: 's' };
  expect(userZoneValueSendToAPIs(params, ...flags)).toEqual({ sku: 's', ...added });
  expect(params).toEqual({ sku: 's' });
});

test('the zone comes from the update, the lookup, the kept answer, then the configuration', () => {
  const heard = jest.fn();
  const stop = deviceEvents.on('onUpdateUserZone', heard);
  stored({ updateUserZone: { data: { data: [1] } }, getUserZone: { data: { data: [2] } } });
  expect(userZone()).toEqual([1]);
  stored({ updateUserZone: { data: { data: [] } }, getUserZone: { data: { data: [2] } } });
  expect(userZone()).toEqual([2]);

  stored({ getUserZone: { data: null } });
  setUserZone({ data: [3] });
  expect([userZone(), heard.mock.calls]).toEqual([[3], [[{ data: [3] }]]]);
  // Without records the ids stand in for them, unencoded.
  expect(userZoneValueSendToAPIs({}, false, true, true)).toEqual({ zones: [3] });
  expect(reports).not.toHaveBeenCalled();

  setUserZone({});
  UserManager.getInstance().setDefaultUserZoneFromAppConfig([4]);
  expect(userZone()).toEqual([4]);
  expect(reports).toHaveBeenCalledTimes(1);
  stop();
});

test('a request without any zone goes out as it is, and an event reports nothing', () => {
  stored({});
  expect(userZoneValueSendToAPIs({ sku: 's' })).toEqual({ sku: 's' });
  reports.mockClear();
  expect(userZoneValueSendToAnalytics()).toBe('');
  expect(reports).not.toHaveBeenCalled();
});

test('a listener that fails holds no request back', () => {
  stored({});
  setUserZone({ data: [3] });
  const stop = deviceEvents.on('onUpdateUserZone', () => {
    throw new Error('a fault of a screen');
  });
  expect(userZoneValueSendToAPIs({ sku: 's' })).toEqual({ sku: 's' });
  stop();
});
