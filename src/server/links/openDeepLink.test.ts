import { Linking } from 'react-native';
import { DeepLink } from './deepLink';
import { openDeepLink } from './openDeepLink';
import { DEEPLINK_FROM } from './origins';

it.each([
  ['tel:+97143500100', 'the device'],
  ['mailto:help@pellio.example', 'the device'],
  ['core/insurance', 'a screen'],
  ['onevelmo://core/insurance', 'a screen'],
  ['https://other.example/a', 'a screen'],
  ['intent://anything', 'nothing'],
  ['javascript:alert(1)', 'nothing'],
])('%s opens %s', async (link, opened) => {
  const device = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const screens = jest.spyOn(DeepLink.getInstance(), 'handleDeeplinks').mockResolvedValue(undefined);
  device.mockClear();
  screens.mockClear();
  await openDeepLink(DEEPLINK_FROM.NORMAL, { link });
  expect([device.mock.calls.length, screens.mock.calls.length]).toEqual([
    Number(opened === 'the device'),
    Number(opened === 'a screen'),
  ]);
});
