import { Linking, Platform } from 'react-native';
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
  ['', undefined],
  [{ countryCode: '+971' }, undefined],
  [null, undefined],
])('the phone number %j is dialled as %s', async (number, address) => {
  const onFailure = jest.fn();
  await openDielpad(number, onFailure);
  expect([opened[0], onFailure.mock.calls.length]).toEqual([address, address ? 0 : 1]);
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
