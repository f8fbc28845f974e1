import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { post } from '@/server/network/send';

/** Whether the phone allows the app to show notifications. */
interface PushPermission {
  isNotificationsAllowed: boolean;
  platform: 'android' | 'ios';
  deviceId: string;
  userId: string;
  mobileNumber: string;
}

export const pushPermission = defineRequests('epharmacy', {
  postNotificationData: {
    command: 'POST_NOTIFICATION_DATA',
    slot: 'postNotificationData',
    send: (permission: PushPermission, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.USER_NOTIFICATION_DATA, token, permission),
  },
});

export const { postNotificationData } = pushPermission.commands;
