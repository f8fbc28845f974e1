import { analyticsRemoveToWishlistHC } from '@/base/analytics/events/homecareWishList';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { getLocalizedText } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import type { HomecareItem } from '../../data/services';
import { useSavedServices } from '../../logic/useSavedServices';
import { removeFromCareCart } from '../../shared/careCart';
import type { DetailedCartItem } from './useVisitGroups';

const readIds = () => sendRequest(getWishListHomecareSkuIDs);

/** Converts a service in the cart to the format of the catalogue. */
const toCatalogueItem = ({ productId, productName, price, details }: DetailedCartItem): HomecareItem => ({
  name: productName,
  ...details,
  hisid: productId,
  price: { ServiceId: productId, salesPrice: price?.sale, originalPrice: price?.base },
});

/** Removes services from the cart, or saves them for later. */
export function useCartChanges() {
  const { saved, change } = useSavedServices(readIds, {
    screenName: HOMECARE_PAGE.HOMECARE,
    route: { name: 'HCCart' },
  });
  const remove = useMutation(async (ids: readonly string[], isSilent = false) => {
    try {
      await removeFromCareCart(ids);
    } catch (error) {
      return errorToast(error);
    }
    if (!isSilent) successToast(getLocalizedText('ServiceAndPackage.removeMsg'));
  });
  /** The service is removed from the cart only once it is saved. */
  const save = useMutation((line: DetailedCartItem) =>
    change(toCatalogueItem(line), false, () => remove.mutateAsync([String(line.productId)], true)),
  );
  return {
    isBusy: remove.isPending || save.isPending,
    isSaved: ({ productId }: DetailedCartItem) => !!saved.data?.includes(String(productId)),
    remove(line: DetailedCartItem) {
      // Reports have a single event for all removals, from the cart and from the saved services.
      void analyticsRemoveToWishlistHC({ ...toCatalogueItem(line) });
      void remove.mutateAsync([String(line.productId)]);
    },
    /** Removes services that aren't offered at the new address. The patient has just agreed to this. */
    removeUnavailable: (lines: readonly DetailedCartItem[]) =>
      void remove.mutateAsync(
        lines.map(({ productId }) => String(productId)),
        true,
      ),
    save: (line: DetailedCartItem) => void save.mutateAsync(line),
    unsave: (line: DetailedCartItem) => void change(toCatalogueItem(line), true),
  };
}
