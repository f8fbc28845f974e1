import { analyticsRemoveToWishlistHC } from '@/base/analytics/events/homecareWishList';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import type { CareCartItem } from '../../data/cartRecord';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import { useSavedServices } from '../../logic/useSavedServices';
import { removeFromCareCart } from '../../shared/careCart';

const readIds = () => ask(getWishListHomecareSkuIDs);

/** Takes services out of the cart, for good or to keep them for another time. */
export function useCartChanges() {
  const { saved, change } = useSavedServices(readIds, {
    screenName: HOMECARE_PAGE.HOMECARE,
    route: { name: 'HCCart' },
  });
  const remove = useAct(async (ids: readonly string[], isQuiet = false) => {
    try {
      await removeFromCareCart(ids);
    } catch (error) {
      errorToast(error);
      return false;
    }
    if (!isQuiet) successToast(getLocalizedText('ServiceAndPackage.removeMsg'));
    return true;
  });
  return {
    isBusy: remove.isActing,
    isSaved: ({ productId }: CareCartItem) => !!saved.data?.includes(String(productId)),
    remove(items: readonly CareCartItem[]) {
      // Reports count it as something that isn't wanted any more, wherever it stood.
      for (const item of items) void analyticsRemoveToWishlistHC({ ...item });
      void remove.run(items.map(({ productId }) => String(productId)));
    },
    save({ productId, productName }: CareCartItem) {
      change({ hisid: productId, name: productName }, false);
      void remove.run([String(productId)], true);
    },
  };
}
