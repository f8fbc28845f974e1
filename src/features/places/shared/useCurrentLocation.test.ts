import { renderHook, waitFor } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { updateLocaleCheck } from '@/base/texts/language';
import { pass } from '../../../../testing/clock';
import { getCurrentLocationEpharmacy, getLocationPermission } from './position';
import { useCurrentLocation } from './useCurrentLocation';

const mockAsk = jest.fn();
const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: () => mockAsk(),
  latestPosition: () => mockPosition(),
}));

const dubai = { latitude: 25.1972, longitude: 55.2744 };
const riyadh = { latitude: 24.6907, longitude: 46.6851 };
const atSea = { latitude: 25.6, longitude: 54.2 };

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});
beforeEach(() => {
  application.gateway.reset();
  mockAsk.mockResolvedValue('granted');
});

test.each([
  ['in Dubai', dubai, true],
  ['in Riyadh', riyadh, false],
  ['where nothing has a name', atSea, true],
  ['where nobody knows', undefined, true],
])('a device %s', async (_, place, expected) => {
  for (const language of ['en', 'ar']) {
    await updateLocaleCheck(language, false);
    mockPosition.mockResolvedValue(place);
    const { result } = await renderHook(useCurrentLocation);
    await waitFor(() => expect(result.current.inUAE).toBe(expected));
  }
});

test.each([
  ['refused', () => mockAsk.mockResolvedValue('denied')],
  [
    'without geocoding',
    () => application.gateway.troubles.push({ path: 'geocode', mode: 'fail', status: 500, times: 1, ms: 0 }),
  ],
])('counts as being in the Emirates when it is %s', async (_, happens) => {
  mockPosition.mockResolvedValue(riyadh);
  happens();
  const { result } = await renderHook(useCurrentLocation);
  await waitFor(() => expect(result.current.inUAE).toBe(true));
});

test('nobody waits longer than they say for the position', async () => {
  mockPosition.mockReturnValue(new Promise(() => {}));
  const position = getCurrentLocationEpharmacy(2000);
  await pass(2000);
  expect(await position).toBeUndefined();
});

test('only a phone that no longer asks is a failure', async () => {
  mockAsk.mockResolvedValueOnce('denied').mockResolvedValueOnce('blocked');
  expect(await getLocationPermission()).toBe(true);
  await expect(getLocationPermission()).rejects.toThrow('PERMISSION_BLOCKED');
});
