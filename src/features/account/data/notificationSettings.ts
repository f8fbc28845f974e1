import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, remove } from '@/server/network/send';
import { queryWithEmptyValues } from '@/server/network/url';

/** The channels through which the user wants to be notified. Push messages depend on the phone's permission instead. */
export interface NotificationChannels {
  isInApp: boolean;
  isEmail: boolean;
  isSMS: boolean;
}

interface Settings<Params> {
  userId: string;
  params: Params;
}

/** A channel without a stored setting is null. */
interface SettingsResponse {
  data?: { [Channel in keyof NotificationChannels]?: boolean | null };
}

const getSettingsUrl = (userId: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.GET_NOTIFICATION_SETTING_URL}/${encodeURIComponent(userId)}`;

const getBiometricsUrl = (operation: string) =>
  `${EndpointConst.BASE_URL}user-common-service/Keycloak/${operation}`;

export const notificationSettings = defineRequests('velmocore', {
  getNotificationSettings: {
    command: 'GET_NOTIFICATION_SETTING',
    slot: 'getNotificationSetting',
    send: ({ userId, params }: Settings<{ userType: 'PATIENT' }>, token): Promise<SettingsResponse> =>
      get(getSettingsUrl(userId) + queryWithEmptyValues(params), token),
  },
  updateNotificationSettings: {
    command: 'UPDATE_NOTIFICATION_SETTING',
    slot: 'updateNotificationSetting',
    send: (
      { userId, params }: Settings<{ userType: 'PATIENT' } & NotificationChannels>,
      token,
    ): Promise<SettingsResponse> => post(getSettingsUrl(userId), token, params),
  },
  // For pages outside this repository: the app's own screens register the phone with the login service.
  enableBiometricSettings: {
    command: 'ENABLE_BIOMETRIC_SETTING',
    slot: 'enableBiometricSetting',
    showsLoader: false,
    send: (registration: object, token) => post(getBiometricsUrl('createBiomatric'), token, registration),
  },
  deleteBiometricSettings: {
    command: 'DELETE_BIOMETRIC_SETTING',
    slot: 'deleteBiometricSetting',
    showsLoader: false,
    send: (registration: object, token) => remove(getBiometricsUrl('deleteBiomatric'), token, registration),
  },
});

export const { getNotificationSettings, updateNotificationSettings } = notificationSettings.commands;
