import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { isSameId } from '@/base/helpers/ids';
import { createQueue } from '@/base/helpers/queue';
import { userZone } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { informationToast } from '@/server/network/toasts';
import {
  createCart,
  deleteCartEntryNumber,
  deleteMultipleCartEntryNumber,
  getCartCount,
  getHcCart,
  updateCartMapUser,
} from '../data/cart';
import {
  cartRecord,
  isInCareCart,
  storeCareCart,
  type CareCart,
  type CareCartItem,
} from '../data/cartRecord';
import type { HomecareItem } from '../data/services';

const DAY_MS = 86_400_000;

/** The server keeps a service that nobody books for this many days. */
const EXPIRY_DAYS = 30;
const MAX_NAME_LENGTH = 100;

/** The error code for an entry or a cart that no longer exists. */
const NOT_FOUND = 'CART004';
const isGone = ({ errorCode, data }: ApiError) => errorCode === 404 || data?.code === NOT_FOUND;
/** The server has answered, but refuses the cart. Then the app looks for another one. */
const isRefused = (error: ApiError) => !isTransientError(error);

// Each answer contains the whole cart, so an older answer must not overwrite a newer one.
const runInCartQueue = createQueue();

const getOwner = () => ({ userId: store.getState().userReducer.loggedInUser.userId || undefined });

/** Whether the stored cart belongs to the current user. */
function hasOwnCart() {
  const { cartInfo, userId } = cartRecord();
  return !!cartInfo.cartId && userId === getOwner().userId;
}

/**
 * Returns undefined in place of an error for which `isExpected` is true, such as that of a cart that no longer exists.
 */
const undefinedIf = <Answer>(isExpected: (error: ApiError) => boolean, request: Promise<Answer>) =>
  request.catch((error: ApiError) => {
    if (!isExpected(error)) throw error;
    return undefined;
  });

/** Users who sign in to book a single service may have put others into the cart long ago. They are told about these. */
function mentionOtherServices({ items: guestItems }: CareCart, joinedCart?: CareCart) {
  const isNew = ({ productId }: CareCartItem) =>
    !guestItems!.some(item => isSameId(item.productId, productId));
  if (guestItems && joinedCart?.items?.some(isNew)) informationToast(getLocalizedText('CareCart.hadOthers'));
}

const fetchCart = (cartId: string) =>
  undefinedIf(
    isRefused,
    sendRequest(getHcCart, { params: { cartId, zone: userZone()?.join(), ...getOwner() } }),
  );

/** Reads the stored cart, or else the one that the server knows for this user. */
async function readCart(): Promise<CareCart | undefined> {
  const { userId } = getOwner();
  const { cartInfo, userId: owner } = cartRecord();
  const { cartId: storedCartId } = cartInfo;
  if (hasOwnCart()) {
    const cart = await fetchCart(storedCartId!);
    if (cart) return cart;
  } else if (storedCartId && userId && !owner) {
    // The services that a guest has chosen join the cart of the account.
    const joined = await undefinedIf(
      isRefused,
      sendRequest(updateCartMapUser, { params: { cartId: storedCartId, userId } }),
    );
    if (joined) {
      const cart = await fetchCart(joined.cartId ?? storedCartId);
      mentionOtherServices(cartInfo, cart);
      return cart;
    }
  }
  const { cartId } = await sendRequest(getCartCount, {
    params: { cartType: HOMECARE_PAGE.HOMECARE, userId },
  });
  const cart = cartId ? await fetchCart(cartId) : undefined;
  if (!cart) storeCareCart({ count: 0 });
  return cart;
}

/** Reads the cart, which may have changed on another device. Undefined if there is none yet. */
export const readCareCart = () => runInCartQueue(readCart);

/** Adds a service unless the cart has it already, from another window or from a request whose answer was lost. */
export const addToCareCart = ({ hisid, name = '', price }: HomecareItem) =>
  runInCartQueue(async () => {
    // A guest's cart first becomes the cart of the account.
    await readCart();
    if (isInCareCart(hisid)(store.getState())) return;
    const now = serverNow();
    await sendRequest(createCart, {
      params: {
        productId: String(hisid),
        productName: name.slice(0, MAX_NAME_LENGTH),
        quantity: 1,
        price: price?.salesPrice || price?.originalPrice,
        startTime: new Date(now).toISOString(),
        endTime: new Date(now + EXPIRY_DAYS * DAY_MS).toISOString(),
        cartType: HOMECARE_PAGE.HOMECARE,
        ...getOwner(),
      },
    });
  });

/** Removes services, however often each is in the cart. Services that are gone already cause no error. */
export const removeFromCareCart = (ids: readonly HomecareItem['hisid'][]) =>
  runInCartQueue(async () => {
    if (!hasOwnCart()) await readCart();
    const { cartId, items = [] } = cartRecord().cartInfo;
    const productIds = ids.map(String);
    const itemIDs = items
      .filter(({ productId }) => productIds.includes(String(productId)))
      .map(({ entryNo }) => entryNo);
    if (!cartId || !itemIDs.length) return readCart();
    const cart = { cartId, ...getOwner() };
    const removal =
      itemIDs.length === 1
        ? sendRequest(deleteCartEntryNumber, { params: { ...cart, entryNo: itemIDs[0]! } })
        : sendRequest(deleteMultipleCartEntryNumber, { params: { ...cart, itemIDs } });
    return (await undefinedIf(isGone, removal)) ?? readCart();
  });
