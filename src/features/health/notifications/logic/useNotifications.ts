import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { RootState } from '@/base/store/state';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import {
  clearAllNotifications,
  getNotificationsList,
  setNotificationsAsRead,
  type Notification,
} from '../../data/notifications';

const ofFamily = (userId: string) => ({ userId, userType: 'Patient', allProfile: true }) as const;

/**
 * The notifications of the patient and the family. Reading the list marks all as read, so what was new in the `last` one
 * stays new until the list is left.
 */
async function readList(userId: string, last: readonly Notification[] = []) {
  const params = ofFamily(userId);
  const list = await ask(getNotificationsList, { params });
  if (list.length) ask(setNotificationsAsRead, { params }).catch(errorToast);
  const wasNew = ({ id }: Notification) => last.some(one => one.id === id && one.isRead === 0);
  return list.map(one => (wasNew(one) ? { ...one, isRead: 0 } : one));
}

export function useNotifications() {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const list = useRead(userId || null, readList);
  useOnReturn(list.readAgain);
  const clear = useAct(async () => {
    try {
      // Something may have come while the list stood open.
      const now = await readList(userId);
      const isSeen = ({ id }: Notification) => list.data?.some(seen => seen.id === id);
      if (!now.every(isSeen)) {
        list.show(now);
        return informationToast(getLocalizedText('Notification.newFirst'));
      }
      await ask(clearAllNotifications, { params: ofFamily(userId) });
      list.readAgain();
    } catch (error) {
      errorToast(error);
    }
  });
  return { list, clear };
}
