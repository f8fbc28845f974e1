import {
  analyticsAddToWishlist,
  analyticsRemoveFromWishlist,
} from '@/base/analytics/events/pharmacyWishList';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import type { Product } from '../data/types';
import { addToWishList, removeFromWishList } from '../data/wishList';
import { useWishList, wishListKind } from '../logic/useWishList';
import type { Surroundings } from './surroundings';

/** What somebody has saved for later, and how to save more. A guest saves nothing. */
export function useSavedProducts({ section, page }: Surroundings) {
  const { userId, saved } = useWishList();
  const isSaved = ({ sku }: Product) => Boolean(saved.data?.items.some(item => item.sku === sku));

  const change = useAct(async (product: Product) => {
    const wanted = userZoneValueSendToAPIs({ ...wishListKind, sku: [product.sku], userId }, true, true, true);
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
