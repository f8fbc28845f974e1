import { userZone, userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { failureToast, successToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { hitNotifyForStock } from '../data/products';
import { addToWishList, getWishList, removeFromWishList } from '../data/wishList';
import { wishListKind } from '../logic/useWishList';

const person = () => store.getState().userReducer.loggedInUser;

/** Keeps a product for later, or no longer. Gives what the shop says to it, once every place knows of it. */
export async function keepProduct(sku: string, isKept: boolean) {
  const { userId } = person();
  const wanted = userZoneValueSendToAPIs({ ...wishListKind, sku: [sku], userId }, true, true, true);
  const message = isKept
    ? await ask(addToWishList, {
        params: { ...wanted, wishlist_name: 'Shopping List 1', is_default: true },
        showLoader: false,
      })
    : await ask(removeFromWishList, { params: { ...wanted, addToCart: false }, showLoader: false });
  await readSaved().catch(() => {});
  return message;
}

/** What somebody has saved for later. */
export function readSaved() {
  const { userId } = person();
  const params = userZoneValueSendToAPIs({ userId: userId!, wishlist_type: 'AE' }, false, true, true);
  return ask(getWishList, { params, showLoader: false });
}

/** The shop will say when a product is back: every place that shows it knows that somebody is waiting. */
export async function wantNotice(sku: string) {
  const { userId, email = '' } = person();
  const manager = UserManager.getInstance();
  try {
    const { message } = await ask(hitNotifyForStock, {
      params: { eventId: sku, userId: userId!, email, zones: [...userZone()] },
    });
    manager.setWaitingStateForProduct(sku);
    return message || getLocalizedText('ProductDetail.notedNotification');
  } catch (error) {
    manager.removeWaitingStateForStock(sku);
    throw error;
  } finally {
    deviceEvents.emit(NOTICE, sku);
  }
}

/** Heard by whoever shows a product that is sold out. */
export const NOTICE = 'NotifiedForOOS';

/** Does what a guest has wanted of these products. */
export async function fulfil({ kept, awaited }: { kept?: string; awaited?: string }) {
  try {
    if (kept) successToast(await keepProduct(kept, true));
    if (awaited) successToast(await wantNotice(awaited));
  } catch (error) {
    failureToast(error);
  }
}
