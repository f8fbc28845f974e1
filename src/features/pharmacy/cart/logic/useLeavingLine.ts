/*
 * Saves one cart line for later in a mutation that branches on the account: without a userId it
 * hands the sku and quantity to leaveWish and stops, otherwise it saves the line and then confirms
 * and reports it.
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
import { leaveWish } from '../../shared/leftWishes';

/** Puts something from the cart on the list of what one buys later. A guest signs in for it. */
export function useLeavingLine(line: CartItem & ReportedProduct) {
  const { userId } = useSelector(signedInAccount);
  const leave = useMutation(async () => {
    if (!userId) return leaveWish(line.sku, 'take out of the cart', line.qty);
    try {
      // The await comes first because a rejected save must reach errorToast without a success
      // message or a wishlist event.
      successToast(await saveForLater([line]));
      analyticsAddToWishlist(getLocalizedText('MyShoppingList.header'), line);
    } catch (error) {
      errorToast(error);
    }
  });
  return { isLeaving: leave.isPending, saveForLater: (): void => void leave.mutate() };
}
