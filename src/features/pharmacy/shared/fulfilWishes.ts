import { errorToast, successToast } from '@/server/network/toasts';
import { saveForLater } from './cart';
import { keepProduct, wantNotice } from './savedProducts';

export interface Wishes {
  /** The sku of a product to save. With `isInCart` it also leaves the cart. */
  kept?: string;
  isInCart?: boolean;
  /** How many of it leave the cart. Left out, it is all of them. */
  quantity?: number;
  /** The sku for a notice when it is back in stock. */
  awaited?: string;
}

/** Does what a guest has wanted of these products. */
export async function fulfil({ kept, isInCart, quantity = Infinity, awaited }: Wishes) {
  try {
    if (kept)
      successToast(await (isInCart ? saveForLater([{ sku: kept, qty: quantity }]) : keepProduct(kept, true)));
    const message = awaited && (await wantNotice(awaited));
    // Without a message of the shop, the product's page shows that the notice is set.
    if (message) successToast(message);
  } catch (error) {
    errorToast(error);
  }
}
