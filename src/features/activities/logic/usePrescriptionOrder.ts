import { useState } from 'react';
import { getPrescriptionOrderDetails, type PrescriptionOrder } from '@/features/pharmacy/data/tracking';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { ActivityItem } from '../data/banners';

/** The prescription order that the user has opened, as long as there is a card for it. */
export function usePrescriptionOrder(activities: readonly ActivityItem[]) {
  const [opened, setOpened] = useState<{ erxId: string; order: PrescriptionOrder }>();
  const { mutateAsync: open } = useMutation(async ({ erxId = '' }: ActivityItem) => {
    try {
      const order = await sendRequest(getPrescriptionOrderDetails, { params: erxId });
      if (order.type) setOpened({ erxId, order });
    } catch (error) {
      errorToast(error);
    }
  });
  const item = activities.find(({ erxId }) => erxId && erxId === opened?.erxId);
  return { open, item, order: item && opened?.order, close: () => setOpened(undefined) };
}
