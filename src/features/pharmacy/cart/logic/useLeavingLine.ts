import { analyticsAddToWishlist } from '@/base/analytics/events/pharmacyWishList';
import { getLocalizedText } from '@/base/texts/text';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import type { CartItem } from '../../data/pharmacyCart';
import { saveForLater } from '../../shared/cart';

/** Puts something from the cart on the list of what one buys later. */
export function useLeavingLine({ sku, name }: CartItem) {
  const leave = useAct(async () => {
    try {
      successToast(await saveForLater([sku]));
      analyticsAddToWishlist(getLocalizedText('MyShoppingList.header'), { sku, name });
    } catch (error) {
      failureToast(error);
    }
  });
  return { isLeaving: leave.isActing, saveForLater: (): void => void leave.run() };
}
