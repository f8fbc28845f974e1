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
 * What the sender has put into the message. Of one that Android itself has displayed only the content is left, where a
 * body of JSON has been read already.
 */
function payloadOf({ request: { trigger, content } }: Notifications.Notification): PushPayload {
  if (!trigger || !('type' in trigger) || trigger.type !== 'push') return {};
  if ('payload' in trigger) return trigger.payload ?? {};
  const displayed = 'dataString' in content ? { body: JSON.stringify(content.data) } : content.data;
  const data: PushPayload = ('remoteMessage' in trigger && trigger.remoteMessage?.data) || displayed || {};
  return { body: data.body, data };
}

// Messages show themselves while the application is in front, too.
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
  report('pushNotificationReceived', payloadOf(message)),
);

let latestOpened: string | undefined;

export const push: Push = {
  requestToken: () =>
    void Notifications.getDevicePushTokenAsync().then(reportToken, () => {
      // Without the service there are no messages.
    }),
  clear: () => void Notifications.dismissAllNotificationsAsync().catch(() => {}),
  onOpened(listener) {
    function open({ notification }: Notifications.NotificationResponse) {
      const { identifier } = notification.request;
      if (identifier === latestOpened) return;
      latestOpened = identifier;
      // The phone would tell of it again after a restart of the application's own.
      Notifications.clearLastNotificationResponse();
      listener(payloadOf(notification));
    }
    const subscription = Notifications.addNotificationResponseReceivedListener(open);
    const launch = Notifications.getLastNotificationResponse();
    if (launch) open(launch);
    return () => subscription.remove();
  },
};
