import { analyticsRemoveToWishlistHC } from '@/base/analytics/events/homecareWishList';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import type { HomecareItem } from '../../data/services';
import { useSavedServices } from '../../logic/useSavedServices';
import { removeFromCareCart } from '../../shared/careCart';
import type { CareLine } from './useVisitGroups';

const readIds = () => sendRequest(getWishListHomecareSkuIDs);

/** A line of the cart in the form of the catalogue's items. */
const asItem = ({ productId, productName, price, details }: CareLine): HomecareItem => ({
  name: productName,
  ...details,
  hisid: productId,
  price: { ServiceId: productId, salesPrice: price?.sale, originalPrice: price?.base },
});

/** Takes services out of the cart, for good or to keep them for another time. */
export function useCartChanges() {
  const { saved, change } = useSavedServices(readIds, {
    screenName: HOMECARE_PAGE.HOMECARE,
    route: { name: 'HCCart' },
  });
  const remove = useMutation(async (ids: readonly string[], isQuiet = false) => {
    try {
      await removeFromCareCart(ids);
    } catch (error) {
      return errorToast(error);
    }
    if (!isQuiet) successToast(getLocalizedText('ServiceAndPackage.removeMsg'));
  });
  /** The service leaves the cart only once it is saved. */
  const save = useMutation((line: CareLine) =>
    change(asItem(line), false, () => remove.mutate([String(line.productId)], true)),
  );
  return {
    isBusy: remove.isPending || save.isPending,
    isSaved: ({ productId }: CareLine) => !!saved.data?.includes(String(productId)),
    remove(line: CareLine) {
      // Reports have one event for all removals, from the cart and from the saved services.
      void analyticsRemoveToWishlistHC({ ...asItem(line) });
      void remove.mutate([String(line.productId)]);
    },
    /** Removes services that aren't offered at the new address. The patient has just agreed to that. */
    removeLost: (lines: readonly CareLine[]) =>
      void remove.mutate(
        lines.map(({ productId }) => String(productId)),
        true,
      ),
    save: (line: CareLine) => void save.mutate(line),
    unsave: (line: CareLine) => void change(asItem(line), true),
  };
}
