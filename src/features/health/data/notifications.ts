import type { PAY_AT_CLINIC_BOOKING, PAY_LATER_BOOKING } from '@/base/constants/appointments';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, remove } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';

/** A message from the hospitals and pharmacies to a patient. */
export interface Notification {
  id: string;
  message?: string;
  createdAt: string;
  /** How long ago it was sent, as a text, or a date. */
  timePassedOrDate?: string;
  /** 0 if the notification is unread. */
  isRead: number;
  /** JSON, sometimes in single quotes. Its first value is the link to open. */
  custom?: string;
  additionalData?: { serviceType?: string; notificationTitle?: string; imageUrl?: string };
}

interface NotificationParams {
  userId: string;
  userType: 'Patient';
  /** Includes the notifications of the family. */
  allProfile?: true;
}

interface NotificationsResponse {
  data?: Notification[] | null;
}

interface BookingNotification {
  resourceId: string;
  resourceType: 'patient';
  eventType: typeof PAY_LATER_BOOKING | typeof PAY_AT_CLINIC_BOOKING;
}

const getUrl = (params: NotificationParams) =>
  buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_NOTIFICATIONS, { ...params });

const setUnread = (count: number) => store.dispatch(sessionCreators.setUnreadNotificationCount(count));

export const notifications = defineRequests('teleconsultant', {
  /** Also stores the number of unread notifications in the session, for the badges. */
  getNotificationsList: {
    command: 'GET_NOTIFICATIONS',
    slot: 'getNotifications',
    showsLoader: false,
    send: (params: NotificationParams, token): Promise<NotificationsResponse> => get(getUrl(params), token),
    select: ({ data }: NotificationsResponse) => data ?? [],
    onStored: ({ data }: NotificationsResponse) =>
      setUnread((data ?? []).filter(({ isRead }) => isRead === 0).length),
  },
  setNotificationsAsRead: {
    command: 'SET_NOTIFICATIONS_AS_READ',
    slot: 'setNotificationsAsRead',
    send: (params: NotificationParams, token): Promise<NotificationsResponse> => post(getUrl(params), token),
    onStored: ({ data }: NotificationsResponse) => data?.length && setUnread(0),
  },
  clearAllNotifications: {
    command: 'CLEAR_ALL_NOTIFICATIONS',
    slot: 'clearall',
    send: (params: NotificationParams, token): Promise<object> => remove(getUrl(params), token),
  },
  /** Tells the hospital that an appointment is booked without an online payment. */
  notificationProduce: {
    command: 'NOTIFICATIONS_PRODUCE',
    send: (params: BookingNotification, token): Promise<object> =>
      post(EndpointConst.BASE_URL + EndpointConst.NOTIFICATION_PRODUCE, token, params),
  },
  /** Tells the hospital that a patient requests a lab report. */
  sendLabReportNotification: {
    command: 'SEND_LAB_REPORT_NOTIFICATION',
    send: (params: object, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.GET_LAB_NOTIFICATIONS, token, params),
  },
});

export const { getNotificationsList, setNotificationsAsRead, clearAllNotifications, notificationProduce } =
  notifications.commands;
