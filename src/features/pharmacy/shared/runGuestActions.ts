import { errorToast, successToast } from '@/server/network/toasts';
import { saveForLater } from './cart';
import { setProductSaved, requestStockNotice } from './savedProducts';

export interface GuestActions {
  /** The sku of a product to save. With `isInCart`, the product also leaves the cart. */
  skuToSave?: string;
  isInCart?: boolean;
  /** How many units leave the cart. If it is missing, all of them do. */
  quantity?: number;
  /** The sku of a product for which the guest wants a notice when it is back in stock. */
  skuToNotify?: string;
}

/** Does what the user wanted to do with these products as a guest. */
export async function runGuestActions({
  skuToSave,
  isInCart,
  quantity = Infinity,
  skuToNotify,
}: GuestActions) {
  try {
    if (skuToSave)
      successToast(
        await (isInCart
          ? saveForLater([{ sku: skuToSave, qty: quantity }])
          : setProductSaved(skuToSave, true)),
      );
    const message = skuToNotify && (await requestStockNotice(skuToNotify));
    // Without a message of the shop, the product's page shows that the notice is set.
    if (message) successToast(message);
  } catch (error) {
    errorToast(error);
  }
}
