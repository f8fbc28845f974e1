/*
 * Saves one cart line for later in a mutation that depends on the account: without a userId it
 * passes the sku and quantity to signInForProduct and saves nothing itself, otherwise it saves the
 * line, shows the answer and reports it.
 */
import { useSelector } from 'react-redux';
import { analyticsAddToWishlist } from '@/base/analytics/events/pharmacyWishList';
import type { ReportedProduct } from '@/base/analytics/items/product';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { CartItem } from '../../data/pharmacyCart';
import { saveForLater } from '../../shared/cart';
import { signInForProduct } from '../../shared/productJourney';

/** Moves a product from the cart to the saved products. A guest has to sign in first. */
export function useSaveForLater(line: CartItem & ReportedProduct) {
  const { userId } = useSelector(signedInAccount);
  const saving = useMutation(async () => {
    if (!userId) return signInForProduct(line.sku, 'take out of the cart', line.qty);
    try {
      // Success toast and wishlist event both depend on this await: if the save rejects, the catch
      // shows the error and neither happens.
      successToast(await saveForLater([line]));
      analyticsAddToWishlist(getLocalizedText('MyShoppingList.header'), line);
    } catch (error) {
      errorToast(error);
    }
  });
  return { isSaving: saving.isPending, saveForLater: (): void => void saving.mutateAsync() };
}
