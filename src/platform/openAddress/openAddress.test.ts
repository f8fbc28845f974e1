import { Linking } from 'react-native';
import { openAddress } from '.';

jest.mock('../openedPage', () => ({ openedPage: 'https://app.pellio.example/core/home' }));

test.each([
  ['tel:+97140000000', 'tel:+97140000000'],
  ['tel:**21*0501234567%23', 'tel:210501234567'],
  ['TEL:%252a21%2523', 'TEL:21'],
  ['https://pellio.example/?a=%23', 'https://pellio.example/?a=%23'],
])('%s is opened as %s', async (address, openedAddress) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined as never);
  await openAddress(address);
  expect(openURL).toHaveBeenLastCalledWith(openedAddress);
});

test('the URL of the app itself doesn’t open in another tab', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockClear();
  expect(await openAddress('https://app.pellio.example/core/home')).toBe(true);
  expect(openURL).not.toHaveBeenCalled();
});
