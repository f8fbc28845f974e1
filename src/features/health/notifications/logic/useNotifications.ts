import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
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
  const list = await sendRequest(getNotificationsList, { params });
  if (list.length) sendRequest(setNotificationsAsRead, { params }).catch(errorToast);
  const wasNew = ({ id }: Notification) => last.some(one => one.id === id && one.isRead === 0);
  return list.map(one => (wasNew(one) ? { ...one, isRead: 0 } : one));
}

export function useNotifications() {
  const { userId } = useSelector(signedInAccount);
  const list = useQuery(userId || null, readList);
  useOnReturn(list.refetch);
  const clear = useMutation(async () => {
    try {
      // Something may have come while the list stood open.
      const now = await readList(userId);
      const isSeen = ({ id }: Notification) => list.data?.some(seen => seen.id === id);
      if (!now.every(isSeen)) {
        list.setData(now);
        return informationToast(getLocalizedText('Notification.newFirst'));
      }
      await sendRequest(clearAllNotifications, { params: ofFamily(userId) });
      list.refetch();
    } catch (error) {
      errorToast(error);
    }
  });
  return { list, clear };
}
