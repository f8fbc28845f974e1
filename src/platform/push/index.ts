import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { deviceEvents } from '../events';
import type { Push, PushPayload } from './types';

const report = (eventName: string, data: object) =>
  deviceEvents.emit('EventReminder', {
    eventName,
    data: Platform.OS === 'android' ? JSON.stringify(data) : data,
  });

const reportToken = ({ data }: Notifications.DevicePushToken) => report('onTokenReceived', { token: data });

/**
 * The data that the sender has put into a message. If Android has displayed the message itself, only its content is
 * left. If its body was JSON, this content is already parsed.
 */
function getPayload({ request: { trigger, content } }: Notifications.Notification): PushPayload {
  if (!trigger || !('type' in trigger) || trigger.type !== 'push') return {};
  if ('payload' in trigger) return trigger.payload ?? {};
  const displayed = 'dataString' in content ? { body: JSON.stringify(content.data) } : content.data;
  const data: PushPayload = ('remoteMessage' in trigger && trigger.remoteMessage?.data) || displayed || {};
  return { body: data.body, data };
}

// Show messages also while the app is in the foreground.
Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});
Notifications.addPushTokenListener(reportToken);
Notifications.addNotificationReceivedListener(message =>
  report('pushNotificationReceived', getPayload(message)),
);

let latestOpened: string | undefined;

export const push: Push = {
  requestToken: () =>
    void Notifications.getDevicePushTokenAsync().then(reportToken, () => {
      // Without a push service, the app gets no messages.
    }),
  clear() {
    void Notifications.dismissAllNotificationsAsync().catch(() => {});
    void Notifications.setBadgeCountAsync(0).catch(() => {});
  },
  onOpened(listener) {
    function open({ notification }: Notifications.NotificationResponse) {
      const { identifier } = notification.request;
      if (identifier === latestOpened) return;
      latestOpened = identifier;
      // Otherwise the phone would report the same message again after the app has restarted itself.
      Notifications.clearLastNotificationResponse();
      listener(getPayload(notification));
    }
    const subscription = Notifications.addNotificationResponseReceivedListener(open);
    const launch = Notifications.getLastNotificationResponse();
    if (launch) open(launch);
    return () => subscription.remove();
  },
};
