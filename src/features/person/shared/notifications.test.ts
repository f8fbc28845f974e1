import { PermissionsAndroid } from 'react-native';
import { startApplication } from '../../../../testing/application';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { askForNotificationsOnce } from './notifications';

// Without the question an iPhone never shows a message.
test('an iPhone asks its owner about messages, an Android only where it has such a permission', async () => {
  await startApplication();
  const onIPhone = jest.spyOn(jest.requireMock('expo-notifications'), 'requestPermissionsAsync');
  const onAndroid = jest.spyOn(PermissionsAndroid, 'requestMultiple');
  const asked = () => [onIPhone.mock.calls.length, onAndroid.mock.calls.length];
  device.platform = 'ios';
  await askForNotificationsOnce();
  expect(asked()).toEqual([1, 0]);
  device.platform = 'android';
  permissions.notifications.isNeeded = false;
  await askForNotificationsOnce();
  expect(asked()).toEqual([1, 0]);
});
