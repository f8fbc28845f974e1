import { act, renderHook } from '@testing-library/react-native';
import { useIsFarFrom } from './useIsFarFrom';

const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({ latestPosition: () => mockPosition() }));

const home = '25.2000,55.2700';

test.each([
  ['one street away', home, { latitude: 25.202, longitude: 55.27 }, false],
  ['some streets away', home, { latitude: 25.203, longitude: 55.27 }, true],
  [
    'some streets away, as far as the device knows',
    home,
    { latitude: 25.203, longitude: 55.27, accuracy: 100 },
    false,
  ],
  ['the device doesn’t know its position', home, undefined, false],
  ['the address has no position', undefined, { latitude: 25.2, longitude: 55.27 }, false],
])('whether a user is far from home: %s', async (_, latLong, devicePosition, expected) => {
  mockPosition.mockResolvedValue(devicePosition);
  const { result } = await renderHook(() => useIsFarFrom({ latLong }));
  await act(async () => {});
  expect(result.current).toBe(expected);
});
