import { onSessionEnd } from '@/base/helpers/sessionBound';
import { userZone, userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/wrapper';
import { hitNotifyForStock } from '../data/products';
import { addToWishList, getWishList, noteSaved, removeFromWishList } from '../data/wishList';
import { contactOf } from './contactOf';

/** The parameters that name the list of saved products and its cart. */
export const wishListKind = { cart_type: 'AE', wishlist_type: 'AE' };

const person = () => store.getState().userReducer.loggedInUser;

/**
 * Waits for a change of the saved products, and reads them again, even after a failure: the change may have worked though
 * its answer was lost. Where they can't be read, what the shop has confirmed counts until the next time.
 */
export async function withSaved<Answer>(skus: readonly string[], isKept: boolean, change: Promise<Answer>) {
  let isDone = false;
  try {
    const answer = await change;
    isDone = true;
    return answer;
  } finally {
    await readSaved().catch(() => isDone && noteSaved(skus, isKept));
  }
}

/** Saves a product or removes it from the saved ones. Resolves to the shop's message, after the list was read again. */
export async function keepProduct(sku: string, isKept: boolean) {
  const { userId } = person();
  const wanted = userZoneValueSendToAPIs({ ...wishListKind, sku: [sku], userId }, true, true, true);
  const change = isKept
    ? sendRequest(addToWishList, {
        params: { ...wanted, wishlist_name: 'Shopping List 1', is_default: true },
        showLoader: false,
      })
    : sendRequest(removeFromWishList, { params: { ...wanted, addToCart: false }, showLoader: false });
  return withSaved([sku], isKept, change);
}

/** What somebody has saved for later. */
export async function readSaved() {
  const { userId } = person();
  const params = userZoneValueSendToAPIs({ userId: userId!, wishlist_type: 'AE' }, false, true, true);
  const list = await sendRequest(getWishList, { params, showLoader: false });
  // A refusal comes as if it were a list.
  if (!list?.items) throw { data: list };
  return list;
}

let asked: { zone: string; answer: ReturnType<typeof readSaved> } | undefined;
onSessionEnd(() => void (asked = undefined));

/** The same, asked for once where many places of a page want it at one moment. */
export function savedNow(zone: string) {
  if (asked?.zone === zone) return asked.answer;
  const answer = readSaved().finally(() => void (asked = undefined));
  asked = { zone, answer };
  return answer;
}

/** Asks the shop for a notice when a product is back in stock. All places that show the product are updated. */
export async function wantNotice(sku: string) {
  const somebody = person();
  const manager = UserManager.getInstance();
  try {
    const { message } = await sendRequest(hitNotifyForStock, {
      params: {
        eventId: sku,
        userId: somebody.userId,
        email: contactOf(somebody).userEmail,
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
