import { PermissionsAndroid } from 'react-native';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import { startApplication } from '../../../../testing/application';
import { askForNotificationsOnce } from './notifications';

// An iPhone shows no notifications before the user has given permission.
test('an iPhone always asks for permission to show notifications, an Android phone only if it needs one', async () => {
  await startApplication();
  const onIPhone = jest.spyOn(jest.requireMock('expo-notifications'), 'requestPermissionsAsync');
  const onAndroid = jest.spyOn(PermissionsAndroid, 'requestMultiple');
  const requestCounts = () => [onIPhone.mock.calls.length, onAndroid.mock.calls.length];
  device.platform = 'ios';
  await askForNotificationsOnce();
  expect(requestCounts()).toEqual([1, 0]);
  device.platform = 'android';
  permissions.notifications.isNeeded = false;
  await askForNotificationsOnce();
  expect(requestCounts()).toEqual([1, 0]);
});
