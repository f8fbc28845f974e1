import { onSessionEnd } from '@/base/helpers/sessionBound';
import { userZone, userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { hitNotifyForStock } from '../data/products';
import { addToWishList, getWishList, updateStoredWishList, removeFromWishList } from '../data/wishList';
import { contactOf } from './contactOf';

/** The parameters for the list of saved products and its cart. */
export const wishListParams = { cart_type: 'AE', wishlist_type: 'AE' };

const getUser = () => store.getState().userReducer.loggedInUser;

/**
 * Waits for a change of the saved products, and then reads them again, even after a failure: the change may have been
 * made although its answer was lost. If they can't be read, the stored list is updated with the confirmed change.
 */
export async function changeAndReadSaved<Answer>(
  skus: readonly string[],
  isSaved: boolean,
  change: Promise<Answer>,
) {
  let isDone = false;
  try {
    const answer = await change;
    isDone = true;
    return answer;
  } finally {
    await readSavedProducts().catch(() => isDone && updateStoredWishList(skus, isSaved));
  }
}

/** Saves a product or removes it from the saved ones, and reads the list again. Resolves with the shop's message. */
export async function setProductSaved(sku: string, isSaved: boolean) {
  const { userId } = getUser();
  const params = userZoneValueSendToAPIs({ ...wishListParams, sku: [sku], userId }, true, true, true);
  const change = isSaved
    ? sendRequest(addToWishList, {
        params: { ...params, wishlist_name: 'Shopping List 1', is_default: true },
        showLoader: false,
      })
    : sendRequest(removeFromWishList, { params: { ...params, addToCart: false }, showLoader: false });
  return changeAndReadSaved([sku], isSaved, change);
}

/** Reads the products that the user has saved for later. */
export async function readSavedProducts() {
  const { userId } = getUser();
  const params = userZoneValueSendToAPIs({ userId: userId!, wishlist_type: 'AE' }, false, true, true);
  const list = await sendRequest(getWishList, { params, showLoader: false });
  // A refusal is a successful answer without a list.
  if (!list?.items) throw { data: list };
  return list;
}

let pendingRead: { zone: string; answer: ReturnType<typeof readSavedProducts> } | undefined;
onSessionEnd(() => void (pendingRead = undefined));

/** Reads the saved products once if several parts of a page need them at the same time. */
export function readSavedProductsOnce(zone: string) {
  if (pendingRead?.zone === zone) return pendingRead.answer;
  const answer = readSavedProducts().finally(() => void (pendingRead = undefined));
  pendingRead = { zone, answer };
  return answer;
}

/** Asks the shop for a notice when a product is back in stock. All parts that show the product are updated. */
export async function requestStockNotice(sku: string) {
  const user = getUser();
  const manager = UserManager.getInstance();
  try {
    const { message } = await sendRequest(hitNotifyForStock, {
      params: {
        eventId: sku,
        userId: user.userId,
        email: contactOf(user).userEmail,
        zones: [...userZone()],
      },
    });
    manager.setWaitingStateForProduct(sku);
    return message;
  } catch (error) {
    manager.removeWaitingStateForStock(sku);
    throw error;
  } finally {
    deviceEvents.emit('NotifiedForOOS', sku);
  }
}
