import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlist,
  analyticsRemoveFromWishlist,
} from '@/base/analytics/events/pharmacyWishList';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import type { Product } from '../data/types';
import { addToWishList, getWishList, removeFromWishList } from '../data/wishList';
import type { Surroundings } from './surroundings';

const list = { cart_type: 'AE', wishlist_type: 'AE' };

/** What somebody has saved for later, and how to save more. A guest saves nothing. */
export function useSavedProducts({ section, page }: Surroundings) {
  const { userId } = useSelector(loggedInUserSelector());
  const saved = useRead(userId || null, () =>
    ask(getWishList, {
      params: userZoneValueSendToAPIs({ userId, wishlist_type: 'AE' }, false, true, true),
    }),
  );
  // Another screen may have changed it.
  useWhenSeen(saved.readAgain);
  const isSaved = ({ sku }: Product) => Boolean(saved.data?.items.some(item => item.sku === sku));

  const change = useAct(async (product: Product) => {
    const wanted = userZoneValueSendToAPIs({ ...list, sku: [product.sku], userId }, true, true, true);
    const wasSaved = isSaved(product);
    try {
      const message = wasSaved
        ? await ask(removeFromWishList, { params: { ...wanted, addToCart: false } })
        : await ask(addToWishList, {
            params: { ...wanted, wishlist_name: 'Shopping List 1', is_default: true },
          });
      saved.readAgain();
      successToast(message);
      (wasSaved ? analyticsRemoveFromWishlist : analyticsAddToWishlist)(section, product, page);
    } catch (error) {
      failureToast(error);
    }
  });
  return { isGuest: !userId, isSaved, change: (product: Product): void => void change.run(product) };
}
export type SavedProducts = ReturnType<typeof useSavedProducts>;
