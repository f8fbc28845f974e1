import type { LoggedInUser } from '@/base/store/slices/user';
import { device } from '@/platform/device';
import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import { post, type TokenRecord } from './send';

export interface PushTokenRegistration {
  userId: string;
  userType: 'Patient';
  deviceId: string;
  /** The phone's push token; without one the registration is removed. */
  pnsHandle: string;
  deviceType: 'apns' | 'fcm';
  mobileNumber: string;
}

/** The data that registers this phone for a user's push messages. An empty `token` removes the registration. */
export const buildPushRegistration = async (
  { primaryUserId, mobileNumber }: Pick<LoggedInUser, 'primaryUserId' | 'mobileNumber'>,
  token: string,
): Promise<PushTokenRegistration> => ({
  userId: primaryUserId,
  userType: 'Patient',
  deviceId: await device.id(),
  pnsHandle: token,
  deviceType: device.platform === 'ios' ? 'apns' : 'fcm',
  mobileNumber,
});

export const sendPushRegistration = (params: PushTokenRegistration, token: TokenRecord) =>
  post(EndpointConst.BASE_URL + EndpointConst.UPLOAD_PUSH_NOTIFICATION_TOKEN, token, params);

export const pushTokens = defineRequests('teleconsultant', {
  uploadPushNotificationToken: {
    command: 'UPLOAD_PUSH_NOTIFICATION_TOKEN',
    send: sendPushRegistration,
  },
});

export const { uploadPushNotificationToken } = pushTokens.commands;
