import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { notifyButtonPressAnalytics } from '@/base/analytics/events/pharmacy';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { userZone } from '@/base/helpers/zones';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { hitNotifyForStock } from '../data/products';
import type { Product } from '../data/types';
import type { Surroundings } from '../shared/surroundings';

/** The word that a product is back. Whoever wants it has to be known. */
export function useStockNotice({ sku, name }: Product, { page }: Surroundings) {
  const { userId, email = '' } = useSelector(loggedInUserSelector());
  const { navigate } = useNavigation();
  const [isComing, setIsComing] = useState(false);

  const want = useAct(async () => {
    if (!userId) return navigate('LoginSSO');
    try {
      const notice = { eventId: sku, userId, email, zones: [...userZone()] };
      const { message } = await ask(hitNotifyForStock, { params: notice });
      setIsComing(true);
      successToast(message);
      notifyButtonPressAnalytics({
        ...page,
        product_sku: sku,
        product_name: name,
        pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      });
    } catch (error) {
      failureToast(error);
    }
  });
  return { isComing, isAsking: want.isActing, want: (): void => void want.run() };
}
