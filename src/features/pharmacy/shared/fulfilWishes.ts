import { errorToast, successToast } from '@/server/network/toasts';
import { saveForLater } from './cart';
import { keepProduct, wantNotice } from './savedProducts';

export interface Wishes {
  /** To be saved for later, and to leave the cart if it was touched there. */
  kept?: string;
  isInCart?: boolean;
  /** To hear when it is back. */
  awaited?: string;
}

/** Does what a guest has wanted of these products. */
export async function fulfil({ kept, isInCart, awaited }: Wishes) {
  try {
    if (kept) successToast(await (isInCart ? saveForLater([kept]) : keepProduct(kept, true)));
    const message = awaited && (await wantNotice(awaited));
    // Without a word from the shop the product's page says it.
    if (message) successToast(message);
  } catch (error) {
    errorToast(error);
  }
}
