import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { createQueue } from '@/base/helpers/queue';
import { userZone } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import {
  createCart,
  deleteCartEntryNumber,
  deleteMultipleCartEntryNumber,
  getCartCount,
  getHcCart,
  updateCartMapUser,
} from '../data/cart';
import { cartRecord, isInCareCart, keepCareCart, type CareCart, type CareCartItem } from '../data/cartRecord';
import type { HomecareItem } from '../data/services';

const DAY_MS = 86_400_000;

/** For so long the server keeps what nobody has booked. */
const KEPT_DAYS = 30;
const LONGEST_NAME = 100;

/** The error for an entry or a cart that no longer exists. */
const GONE = 'CART004';
const isGone = ({ errorCode, data }: ApiError) => errorCode === 404 || data?.code === GONE;
/** The server has answered, but refuses the cart. Then another one is looked for. */
const isRefused = (error: ApiError) => !isTransientError(error);

// Each answer is the whole cart, so an older one must not undo a newer.
const inTurn = createQueue();

const person = () => ({ userId: store.getState().userReducer.loggedInUser.userId || undefined });

/** Whether the cart that was last seen is this person's. */
function isKnown() {
  const { cartInfo, userId } = cartRecord();
  return !!cartInfo.cartId && userId === person().userId;
}

/**
 * Returns undefined in place of an error for which `isExpected` is true, such as that of a cart that no longer exists.
 */
const undefinedIf = <Answer>(isExpected: (error: ApiError) => boolean, asked: Promise<Answer>) =>
  asked.catch((error: ApiError) => {
    if (!isExpected(error)) throw error;
    return undefined;
  });

/** Whoever signs in to book a single service may have chosen others long ago. */
function tellOfOthers({ items: chosen }: CareCart, joined?: CareCart) {
  const isNew = ({ productId }: CareCartItem) =>
    !chosen!.some(item => String(item.productId) === String(productId));
  if (chosen && joined?.items?.some(isNew)) informationToast(getLocalizedText('CareCart.hadOthers'));
}

const readAt = (cartId: string) =>
  undefinedIf(
    isRefused,
    sendRequest(getHcCart, { params: { cartId, zone: userZone()?.join(), ...person() } }),
  );

/** The cart that was last seen, and otherwise whichever the server knows of. */
async function read(): Promise<CareCart | undefined> {
  const { userId } = person();
  const { cartInfo, userId: owner } = cartRecord();
  const { cartId: known } = cartInfo;
  if (isKnown()) {
    const cart = await readAt(known!);
    if (cart) return cart;
  } else if (known && userId && !owner) {
    // What a guest has chosen goes along into the account.
    const joined = await undefinedIf(
      isRefused,
      sendRequest(updateCartMapUser, { params: { cartId: known, userId } }),
    );
    if (joined) {
      const cart = await readAt(joined.cartId ?? known);
      tellOfOthers(cartInfo, cart);
      return cart;
    }
  }
  const { cartId } = await sendRequest(getCartCount, {
    params: { cartType: HOMECARE_PAGE.HOMECARE, userId },
  });
  const cart = cartId ? await readAt(cartId) : undefined;
  if (!cart) keepCareCart({ count: 0 });
  return cart;
}

/** Reads the cart, which may have changed on another device. Undefined if there is none yet. */
export const readCareCart = () => inTurn(read);

/** Adds a service unless the cart has it already, from another window or from a request whose answer was lost. */
export const addToCareCart = ({ hisid, name = '', price }: HomecareItem) =>
  inTurn(async () => {
    // A guest's cart first becomes the person's own.
    await read();
    if (isInCareCart(hisid)(store.getState())) return;
    const now = serverNow();
    await sendRequest(createCart, {
      params: {
        productId: String(hisid),
        productName: name.slice(0, LONGEST_NAME),
        quantity: 1,
        price: price?.salesPrice || price?.originalPrice,
        startTime: new Date(now).toISOString(),
        endTime: new Date(now + KEPT_DAYS * DAY_MS).toISOString(),
        cartType: HOMECARE_PAGE.HOMECARE,
        ...person(),
      },
    });
  });

/** Takes services out, however often each is in it. What is gone already isn't missed. */
export const removeFromCareCart = (ids: readonly HomecareItem['hisid'][]) =>
  inTurn(async () => {
    if (!isKnown()) await read();
    const { cartId, items = [] } = cartRecord().cartInfo;
    const wanted = ids.map(String);
    const itemIDs = items
      .filter(({ productId }) => wanted.includes(String(productId)))
      .map(({ entryNo }) => entryNo);
    if (!cartId || !itemIDs.length) return read();
    const cart = { cartId, ...person() };
    const removal =
      itemIDs.length === 1
        ? sendRequest(deleteCartEntryNumber, { params: { ...cart, entryNo: itemIDs[0]! } })
        : sendRequest(deleteMultipleCartEntryNumber, { params: { ...cart, itemIDs } });
    return (await undefinedIf(isGone, removal)) ?? read();
  });
