import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { push } from '@/platform/push';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import {
  clearAllNotifications,
  getNotificationsList,
  setNotificationsAsRead,
  type Notification,
} from '../../data/notifications';

const getFamilyParams = (userId: string) => ({ userId, userType: 'Patient', allProfile: true }) as const;

/**
 * Reads the notifications of the patient and the family. This marks all of them as read, and removes them from the lock
 * screen. Notifications that were new in the `previous` list stay new until the user leaves the list.
 */
async function readList(userId: string, previous: readonly Notification[] = []) {
  const params = getFamilyParams(userId);
  const list = await sendRequest(getNotificationsList, { params });
  push.clear();
  if (list.length) sendRequest(setNotificationsAsRead, { params }).catch(errorToast);
  const wasNew = ({ id }: Notification) => previous.some(item => item.id === id && item.isRead === 0);
  return list.map(item => (wasNew(item) ? { ...item, isRead: 0 } : item));
}

export function useNotifications() {
  const { userId } = useSelector(signedInAccount);
  const list = useQuery(userId || null, readList);
  useOnReturn(list.refetch);
  const clear = useMutation(async () => {
    try {
      // New notifications may have arrived while the list was open.
      const latest = await readList(userId);
      const isSeen = ({ id }: Notification) => list.data?.some(item => item.id === id);
      if (!latest.every(isSeen)) {
        list.setData(latest);
        return informationToast(getLocalizedText('Notification.newFirst'));
      }
      await sendRequest(clearAllNotifications, { params: getFamilyParams(userId) });
      list.refetch();
    } catch (error) {
      errorToast(error);
    }
  });
  return { list, clear };
}
