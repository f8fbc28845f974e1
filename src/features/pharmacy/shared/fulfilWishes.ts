import { getLocalizedText } from '@/base/texts/text';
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
    if (!awaited) return;
    await wantNotice(awaited);
    successToast(getLocalizedText('ProductDetail.notedNotification'));
  } catch (error) {
    errorToast(error);
  }
}
