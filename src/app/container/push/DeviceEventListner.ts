import { LOGGER } from '@/base/constants/websites';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { parseJSON } from '@/base/helpers/json';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { attribution } from '@/platform/analytics/attribution';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import type { ChannelEvent, PushPayload } from '@/platform/push/types';
import { registerForPush, setConfirmedPushToken } from '@/server/session/pushRegistration';

interface TokenEvent {
  token?: string;
}

/** `onSuccess` is called when the server has stored the token. */
interface UploadContext {
  onSuccess: (event: TokenEvent) => void;
}

const isAndroid = device.platform === 'android';

/** Listens to events of the device, such as new push tokens. */
export class DeviceEventListner {
  static instance?: DeviceEventListner;
  /** Set after the session has started. Earlier tokens aren't uploaded. */
  static onTokenReceivedData?: UploadContext;

  eventListener = deviceEvents.on('EventReminder', event => this.startListningEventsParse(event));

  startListningEventsParse({ eventName, data }: ChannelEvent) {
    const parsed =
      typeof data === 'string' ? parseJSON<PushPayload>(data) : (data as PushPayload | undefined);
    if (eventName === 'onTokenReceived' && parsed?.token) void this.callUploadToken(parsed);
    const isReported = isAndroid && UserManager.getInstance().getIsPublishNotificationLoggerEnable();
    if (eventName === 'pushNotificationReceived' && isReported) void this.sendPushEventToServer(parsed);
  }

  async callUploadToken(event: TokenEvent) {
    if (!DeviceEventListner.onTokenReceivedData) return attribution.setPushToken(event.token!);
    await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, event.token!);
    await this.callUploadTokenApi(event);
  }

  /** Registers this device for the user's push messages, unless it is registered already. */
  async callUploadTokenApi(event: TokenEvent) {
    const user = store.getState().userReducer.loggedInUser;
    UserManager.getInstance().setLoggedInUserDataTmp(user);
    const registration = `${user.primaryUserId} ${user.mobileNumber} ${event.token}`;
    if (!user.primaryUserId || store.getState().pushRegistration.confirmed === registration) return;
    try {
      await registerForPush(user, event.token!);
    } catch {
      // The next start of the app tries again.
      return;
    }
    store.dispatch(setConfirmedPushToken(registration));
    DeviceEventListner.onTokenReceivedData?.onSuccess(event);
  }

  /** Tells the server that a push message has arrived, which helps to find lost ones. */
  async sendPushEventToServer(payload: PushPayload = {}) {
    if (!LOGGER.PUSH_TO_SERVER) return;
    const record = {
      exchangeId: Math.random(),
      traceId: await device.id(),
      service: 'PushNotificationService',
      api: payload.source ?? '',
      request: JSON.stringify(payload),
      eventType: UserManager.getInstance().getLoggedInUserDataTmp().primaryUserId ?? '',
    };
    const headers = { Accept: 'application/json', 'Content-Type': 'application/json' };
    await fetch(LOGGER.PUSH_TO_SERVER, { method: 'POST', headers, body: JSON.stringify(record) }).catch(
      () => {},
    );
  }
}
