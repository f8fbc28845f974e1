import type { PAY_AT_CLINIC_BOOKING, PAY_LATER_BOOKING } from '@/base/constants/appointments';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, remove } from '@/server/network/send';

/** Something that the group has told a patient. */
export interface Notification {
  id: string;
  message?: string;
  createdAt: string;
  /** How long ago in words, or a date. */
  timePassedOrDate?: string;
  /** 0 while it is unread. */
  isRead: number;
  /** JSON, at times in single quotes; its first value is the link to open. */
  custom?: string;
  additionalData?: { serviceType?: string; notificationTitle?: string; imageUrl?: string };
}

interface Whose {
  userId: string;
  userType: 'Patient';
  /** Those of the family too. */
  allProfile?: true;
}

interface Answer {
  data?: Notification[] | null;
}

interface BookingNews {
  resourceId: string;
  resourceType: 'patient';
  eventType: typeof PAY_LATER_BOOKING | typeof PAY_AT_CLINIC_BOOKING;
}

const addressOf = (whose: Whose) =>
  buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_NOTIFICATIONS, { ...whose });

const setUnread = (count: number) => store.dispatch(sessionCreators.setUnreadNotificationCount(count));

export const notifications = defineRequests('teleconsultant', {
  /** Also stores in the session how many are unread, for the badges. */
  getNotificationsList: {
    command: 'GET_NOTIFICATIONS',
    slot: 'getNotifications',
    showsLoader: false,
    send: (whose: Whose, token): Promise<Answer> => get(addressOf(whose), token),
    select: ({ data }: Answer) => data ?? [],
    onStored: ({ data }: Answer) => setUnread((data ?? []).filter(({ isRead }) => isRead === 0).length),
  },
  setNotificationsAsRead: {
    command: 'SET_NOTIFICATIONS_AS_READ',
    slot: 'setNotificationsAsRead',
    send: (whose: Whose, token): Promise<Answer> => post(addressOf(whose), token),
    onStored: ({ data }: Answer) => data?.length && setUnread(0),
  },
  clearAllNotifications: {
    command: 'CLEAR_ALL_NOTIFICATIONS',
    slot: 'clearall',
    send: (whose: Whose, token): Promise<object> => remove(addressOf(whose), token),
  },
  /** Tells the hospital that an appointment stands without an online payment. */
  notificationProduce: {
    command: 'NOTIFICATIONS_PRODUCE',
    send: (news: BookingNews, token): Promise<object> =>
      post(EndpointConst.BASE_URL + EndpointConst.NOTIFICATION_PRODUCE, token, news),
  },
  /** Likewise that a report of the laboratory is wanted. */
  sendLabReportNotification: {
    command: 'SEND_LAB_REPORT_NOTIFICATION',
    send: (wanted: object, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.GET_LAB_NOTIFICATIONS, token, wanted),
  },
});

export const { getNotificationsList, setNotificationsAsRead, clearAllNotifications, notificationProduce } =
  notifications.commands;
