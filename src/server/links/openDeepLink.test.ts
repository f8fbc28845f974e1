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
  ['https://wa.me/97143500100?text=Hello there', 'a screen'],
  ['intent://anything', 'nothing'],
  ['javascript:alert(1)', 'nothing'],
])('%s opens %s', async (link, expected) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const handleDeeplinks = jest.spyOn(DeepLink.getInstance(), 'handleDeeplinks').mockResolvedValue(undefined);
  openURL.mockClear();
  handleDeeplinks.mockClear();
  await openDeepLink(DEEPLINK_FROM.NORMAL, { link });
  expect([openURL.mock.calls.length, handleDeeplinks.mock.calls.length]).toEqual([
    Number(expected === 'the device'),
    Number(expected === 'a screen'),
  ]);
});
