import { PermissionsAndroid } from 'react-native';
import { startApplication } from '../../../../testing/application';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { askForNotificationsOnce } from './notifications';

// An iPhone shows no message before the permission is given.
test('an iPhone asks for the permission to show messages, an Android phone only where there is one', async () => {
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
