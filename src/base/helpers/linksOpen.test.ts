import { Alert, Linking, Platform } from 'react-native';
import { openDefaultMap, openDielpad, openWebAddress } from './linksOpen';

const opened: string[] = [];

beforeEach(() => {
  opened.length = 0;
  jest.spyOn(Linking, 'openURL').mockImplementation(async address => void opened.push(address));
});
afterEach(() => jest.restoreAllMocks());

test.each<[Parameters<typeof openDielpad>[0], string | undefined]>([
  ['+971 50-123 4567', 'tel:+971501234567'],
  [8001234, 'tel:8001234'],
  [{ countryCode: '+971', contactNumber: 41234567 }, 'tel:+97141234567'],
  ['*#06#', 'tel:06'],
  // Staff write several numbers, an extension or a note into one field.
  ['04/123 4567', 'tel:041234567'],
  ['04 123 4567 / 04 123 4568', 'tel:041234567'],
  ['04 1234567/8', 'tel:041234567'],
  ['050-123-45-67, 04 123 4568', 'tel:0501234567'],
  ['050 123 45 67 or 04 123 4568', 'tel:0501234567'],
  ['٠٤ ١٢٣ ٤٥٦٧ أو ٠٤ ١٢٣ ٤٥٦٨', 'tel:041234567'],
  ['041234567-041234568', 'tel:041234567'],
  ['011 400 0100\n011 400 0200', 'tel:0114000100'],
  ['800 123 45 67 - 800 5678', 'tel:8001234567'],
  ['800 1234\n800 5678', 'tel:8001234'],
  ['800 1234 (24/7)', 'tel:8001234'],
  ['(800) 123 4567', 'tel:8001234567'],
  ['Tel. 04 400 0100 ext. 12', 'tel:044000100'],
  ['600 500 800 ext 234', 'tel:600500800'],
  ['800-CARE (800 2273)', 'tel:8002273'],
  ['800 CARE (2273)', 'tel:8002273'],
  ['800 DHA (342)', 'tel:800342'],
  ['٨٠٠ DHA (٣٤٢)', 'tel:800342'],
  ['800-DHA (800 342)', 'tel:800342'],
  ['800 CARE or 04 400 0100', 'tel:044000100'],
  ['800 DOCTOR', undefined],
  ['800 342 (24/7)', 'tel:800342'],
  ['800 - 2273', 'tel:8002273'],
  ['800 (2273)', 'tel:8002273'],
  ['24/7: 800 342', 'tel:800342'],
  ['+971 800 342 (24 hours)', 'tel:+971800342'],
  ['800 342 / 800 343', 'tel:800342'],
  ['Ambulance: 998 (24/7)', 'tel:998'],
  ['Police 999 / 998', 'tel:999'],
  ['920003456', 'tel:920003456'],
  ['\u200f\u2066800\u00a0342\u2069', 'tel:800342'],
  ['+971 (0)4 400 0100', 'tel:+97144000100'],
  ['(+971 4) 400 0100 - 101', 'tel:+97144000100'],
  ['+971 4 400 0100-101', 'tel:+97144000100'],
  ['+971–50–123–45–67', 'tel:+971501234567'],
  ['00971 4 400 0100', 'tel:+97144000100'],
  ['+971 800 342', 'tel:+971800342'],
  ['+44 20 7946 0958', 'tel:+442079460958'],
  ['call us', undefined],
  ['', undefined],
  [{ countryCode: '971', contactNumber: '050 123 45 67' }, 'tel:+971501234567'],
  [{ countryCode: '+966', contactNumber: '+966 11 400 0100' }, 'tel:+966114000100'],
  [{ countryCode: '+971', contactNumber: '971-4-400 0100, 04 400 0200' }, 'tel:+97144000100'],
  [{ countryCode: '+971', contactNumber: '+44 20 7946 0958' }, 'tel:+442079460958'],
  [{ countryCode: '+971', contactNumber: '800 1234' }, 'tel:+9718001234'],
  [{ countryCode: '+971' }, undefined],
  [null, undefined],
])('the phone number %j is dialled as %s', async (number, address) => {
  const onFailure = jest.fn();
  await openDielpad(number, onFailure);
  expect([opened[0], onFailure.mock.calls.length]).toEqual([address, address ? 0 : 1]);
});

test('a device without a phone app shows the number, unless the screen has its own message', async () => {
  const showAlert = jest.spyOn(Alert, 'alert').mockImplementation();
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No Activity found to handle Intent'));
  await openDielpad('04 400 0100', () => {});
  await openDielpad('');
  expect(showAlert).not.toHaveBeenCalled();
  await openDielpad('04 400 0100 (24/7)');
  expect(showAlert.mock.calls[0]![0]).toContain('04 400 0100 (24/7)');
});

const place = { latitude: '25.1', longitude: 55.2 };
test.each<['ios' | 'android', Parameters<typeof openDefaultMap>[0], string | undefined]>([
  ['ios', place, 'maps:0,0?q=Clinic%20%26%20Co%20%28A%29@25.1,55.2'],
  ['android', place, 'geo:0,0?q=25.1,55.2(Clinic%20%26%20Co%20%28A%29)'],
  ['android', { latitude: '25&x=1', longitude: 'here' }, undefined],
  ['ios', undefined, undefined],
])('on %s the map opens %j as %s', async (system, location, address) => {
  jest.replaceProperty(Platform, 'OS', system);
  const onFailure = jest.fn();
  await openDefaultMap(location, 'Clinic & Co (A)', onFailure);
  expect([opened[0], onFailure.mock.calls.length]).toEqual([address, address ? 0 : 1]);
});

test('openWebAddress only opens web addresses, and returns false on a phone without a browser', async () => {
  expect(await openWebAddress('tel:999')).toBe(false);
  expect(await openWebAddress('https://pellio.example')).toBe(true);
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('none'));
  expect(await openWebAddress('https://pellio.example')).toBe(false);
  expect(opened).toEqual(['https://pellio.example']);
});
