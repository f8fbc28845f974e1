import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, remove } from '@/server/network/send';
import { queryWithEmptyValues } from '@/server/network/address';

/** By which ways a person wants to be reached. Pushes follow the permission of the phone instead. */
export interface NotificationChannels {
  isInApp: boolean;
  isEmail: boolean;
  isSMS: boolean;
}

interface Settings<Params> {
  userId: string;
  params: Params;
}

/** The server counts only while `status` is 200; a channel it has nothing about is null. */
interface Answer {
  status: number;
  data?: { [Channel in keyof NotificationChannels]?: boolean | null };
}

const settingsOf = (userId: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.GET_NOTIFICATION_SETTING_URL}/${encodeURIComponent(userId)}`;

const biometrics = (operation: string) =>
  `${EndpointConst.BASE_URL}user-common-service/Keycloak/${operation}`;

export const notificationSettings = defineRequests('velmocore', {
  getNotificationSettings: {
    command: 'GET_NOTIFICATION_SETTING',
    slot: 'getNotificationSetting',
    send: ({ userId, params }: Settings<{ userType: 'PATIENT' }>, token): Promise<Answer> =>
      get(settingsOf(userId) + queryWithEmptyValues(params), token),
  },
  updateNotificationSettings: {
    command: 'UPDATE_NOTIFICATION_SETTING',
    slot: 'updateNotificationSetting',
    send: (
      { userId, params }: Settings<{ userType: 'PATIENT' } & NotificationChannels>,
      token,
    ): Promise<Answer> => post(settingsOf(userId), token, params),
  },
  // Screens register a phone with the login service instead.
  enableBiometricSettings: {
    command: 'ENABLE_BIOMETRIC_SETTING',
    slot: 'enableBiometricSetting',
    showsLoader: false,
    send: (registration: object, token) => post(biometrics('createBiomatric'), token, registration),
  },
  deleteBiometricSettings: {
    command: 'DELETE_BIOMETRIC_SETTING',
    slot: 'deleteBiometricSetting',
    showsLoader: false,
    send: (registration: object, token) => remove(biometrics('deleteBiomatric'), token, registration),
  },
});

export const { getNotificationSettings, updateNotificationSettings } = notificationSettings.commands;
