import { delay } from '@/base/helpers/promises';
import { removeNulls } from '@/base/helpers/removeNulls';
import { bindToSession } from '@/base/helpers/sessionBound';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { refusalIn } from '@/server/network/refusals';
import {
  get,
  post,
  put,
  remove,
  isTransientError,
  type ApiError,
  type TokenRecord,
} from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { getQuery } from '@/server/network/url';
import { runInCartQueue } from './cartQueue';
import { customerHeader } from './catalogueAddress';
import { getCustomerParams } from './customer';
import { localCart, type CartLine } from './localCart';
import type { AttachedPrescription } from './order';
import {
  cartItemsOf,
  hasCartLists,
  isCartRefusal,
  quantitiesIn,
  type CartRefusal,
  type DeliveryGroup,
  type PharmacyCart,
} from './pharmacyCart';

/**
 * A successful answer can contain a refusal. `sendRequest` throws it; the store and outside senders get the answer as
 * it is.
 */
interface CartAnswer {
  /** Missing if the service only confirms the change. */
  body?: PharmacyCart | CartRefusal;
}

/** Whether the cart on this device is still a guest's, although the user has signed in. */
export function isGuestCart() {
  const { epharmacyReducer, userReducer } = store.getState();
  return !!userReducer.loggedInUser.userId && !epharmacyReducer.cartReducer.cartUserId;
}

interface CustomerParams {
  userId?: string;
  zones?: unknown;
}
interface ChangeParams extends CustomerParams {
  /** Also updates the cart screen. */
  showCart?: boolean;
}
interface SentCommand {
  params?: { showCart?: boolean; cart_type?: string };
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
const encode = encodeURIComponent;

const isOnPrescription = ({ delivery_type, items }: DeliveryGroup) =>
  items?.some(({ product_label }) => delivery_type?.toUpperCase() === 'RX' || product_label?.includes('RX'));

/** Removes the prescription from the cart. It is valid only for the products for which it was uploaded. */
export const forgetPrescription = () => attachPrescription({ pages: [], erxId: null });

/** Attaches a prescription to the cart: its pages, the products that each page is for, and its id. */
export function attachPrescription({
  pages,
  skus = {},
  erxId,
}: Omit<AttachedPrescription, 'erxId'> & { erxId: string | null }) {
  store.dispatch(localCart.setRxUri([...pages]));
  store.dispatch(localCart.setRxSkus(skus));
  store.dispatch(localCart.setPomErxId(erxId));
}

/** Updates the cart's id, lines and quantity on this device, since each answer contains the whole cart. */
function storeCart({ body }: CartAnswer): void {
  if (!body || isCartRefusal(body)) return;
  // An answer without an id is still about the same cart. An empty id means that there is no cart.
  if (body.cart_id !== undefined) store.dispatch(setCartId(body.cart_id));
  store.dispatch(localCart.setCartUserId(store.getState().userReducer.loggedInUser.userId));
  store.dispatch(setCartQuantity(body.total_quantity));
  const lines = quantitiesIn(cartItemsOf(body));
  store.dispatch(localCart.setCartInfo(lines));
  deviceEvents.emit('setCartInfo', lines);
  const { pomErxId } = store.getState().epharmacyReducer.cartReducer;
  if (pomErxId && !body.delivery_groups?.some(isOnPrescription)) forgetPrescription();
}

/** Reads the cart after a change whose answer doesn't contain it. */
function refetchCart() {
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  const params = { cartId, cart_type: 'AE', page: 'CART', ...getCustomerParams() };
  store.dispatch(getCartDetails({ params: userZoneValueSendToAPIs(params, false, true, true) }));
}

function storeChangedCart(answer: CartAnswer, { params }: SentCommand, rawAnswer: unknown): void {
  if (!answer.body) return refetchCart();
  if (refusalIn(answer)) return;
  if (params?.showCart) store.dispatch(cart.signals.getCartDetails.success(rawAnswer));
  store.dispatch(localCart.setIsJoined(false));
  storeCart(answer);
}

/** Users who already had a cart before they filled one as a guest are asked which products to keep. */
function storeMergedCart(answer: CartAnswer, _: unknown, rawAnswer: unknown): void {
  const { cartQuantity: guestQuantity } = store.getState().epharmacyReducer.cartReducer;
  store.dispatch(localCart.setGuestCartId(''));
  storeChangedCart(answer, { params: { showCart: true } }, rawAnswer);
  const { body } = answer;
  if (!body || isCartRefusal(body)) return;
  if (body.failed_skus?.length) informationToast(getLocalizedText('MergeCart.notEnough'));
  if (guestQuantity > 0 && body.total_quantity > guestQuantity) store.dispatch(localCart.setIsJoined(true));
}

/** The delays before a merge without an answer is repeated. Without the merge, the guest's products would be lost. */
const RETRY_DELAYS = [1000, 3000, 9000];

async function sendUntilAnswered(send: () => Promise<CartAnswer>) {
  for (const ms of RETRY_DELAYS) {
    try {
      return await send();
    } catch (error) {
      if (!isTransientError(error as object)) throw error;
      await delay(ms);
    }
  }
  return send();
}

/** Whether the error is the server's decision about the cart. A transient error or a refused token isn't. */
export const isCartError = (error: ApiError) => !isTransientError(error) && error.errorCode !== 401;

/** Merges the guest's cart into the user's own. Its id is kept until the server has decided about the merge. */
async function mergeGuestCart(
  { userId = '', ...query }: CustomerParams & { cart_type?: string },
  token: TokenRecord,
  send: typeof sendUntilAnswered = request => request(),
) {
  const { cartId, guestCartId } = store.getState().epharmacyReducer.cartReducer;
  const mergedCartId = guestCartId || cartId;
  store.dispatch(localCart.setGuestCartId(mergedCartId));
  const url =
    getUrl(EndpointConst.MERGE_CART_DETAILS) + getQuery({ ...query, cart_id: encode(mergedCartId) });
  try {
    return await bindToSession(send(() => put(url, token, undefined, { 'x-user-qmxId': userId })));
  } catch (error) {
    if (isCartError(error as ApiError)) store.dispatch(localCart.setGuestCartId(''));
    throw error;
  }
}

interface ChoiceAnswer {
  data?: Parameters<typeof localCart.setCartData>[0] & { message?: string };
}

/**
 * A request with the user's choice after two carts were merged. The answer doesn't contain the whole cart, so the
 * sender reads the cart again.
 */
const mergeChoice = (path: 'MERGE_CART' | 'NEW_MERGE_CART' | 'CANCEL_MERGE_CART') => ({
  showsLoader: true as const,
  send: (query: { zoneIdList?: unknown }, token: TokenRecord): Promise<ChoiceAnswer> =>
    put(getUrl(EndpointConst[path]) + getQuery(query), token),
  select: ({ data }: ChoiceAnswer) => data?.message,
  onStored(answer: ChoiceAnswer, _: unknown, { data }: ChoiceAnswer) {
    // After a refusal the user can choose again.
    if (refusalIn(answer)) return;
    store.dispatch(localCart.setIsJoined(false));
    // Pages outside this repository read the cart here, in the format of the service.
    store.dispatch(localCart.setCartData(data));
    store.dispatch(localCart.setLocalCartData(data?.items));
  },
});

/** The sender gets the cart, or the refusal as an error. */
const cartResponse = {
  requiredFields: 'body.delivery_groups[].items[].sku',
  selectForSender: ({ body }: CartAnswer) => body ?? {},
  select: ({ body }: CartAnswer) => (body ?? {}) as PharmacyCart,
};

/** Without both ids, the request would remove more than this line. */
function linePath(cartId: string, sku: string) {
  if (!cartId || !sku) throw new Error('Which product of which cart?');
  return EndpointConst.REMOVE_ITEM_FROM_CART({ cartId: encode(cartId), sku: encode(sku) });
}

interface CartParams extends CustomerParams {
  /** Without an id, the server returns the user's current cart. */
  cartId: string;
  cart_type: string;
  page: string;
  merge_shipment?: boolean;
  /** Also checks the stock. */
  atpCheck?: boolean;
}

const noCart: CartAnswer = { body: { cart_id: '', total_quantity: 0 } };

async function readCart(
  { userId, cartId = '', ...query }: CartParams,
  token: TokenRecord,
): Promise<CartAnswer> {
  const url = getUrl(EndpointConst.GET_CART_DETAILS(encode(cartId))) + getQuery(query);
  try {
    const answer: CartAnswer = await get(url, token, undefined, customerHeader(userId));
    const refusal = refusalIn(answer);
    if (refusal?.errorCode === 404) throw refusal;
    return answer;
  } catch (error) {
    // A new user may have no cart yet, and after an order there may be none either.
    if (cartId || (error as ApiError).errorCode !== 404) throw error;
    return noCart;
  }
}

/**
 * Reads a cart. If the server refuses the user's own cart, which may have expired, the current one is read. If a
 * guest's cart is still waiting after the sign-in, it is merged first.
 */
async function readOwnCart(params: CartParams, token: TokenRecord) {
  const { userId, zones, cart_type } = params;
  const { guestCartId } = store.getState().epharmacyReducer.cartReducer;
  if (guestCartId && token.isAccessTokenAvailable)
    await mergeGuestCart({ userId, zones, cart_type }, token).then(
      answer => storeMergedCart(removeNulls(answer), undefined, answer),
      () => {
        // The next read tries again.
      },
    );
  if (!params.cartId) return readCart(params, token);
  const ownCart = await readCart(params, token).catch((error: ApiError) => {
    if (!isCartError(error) || isGuestCart()) throw error;
  });
  return ownCart && !isCartRefusal(ownCart.body) ? ownCart : readCart({ ...params, cartId: '' }, token);
}

/** Requests for the pharmacy's cart. Guests have a cart too. */
export const cart = defineRequests('epharmacy', {
  getCartDetails: {
    command: 'GET_CART_DETAILS',
    slot: 'getCartDetails',
    showsLoader: false,
    take: 'every',
    // Pages outside this repository may send this command without parameters.
    send: (params: CartParams, token) => readOwnCart({ ...params }, token),
    // A refusal doesn't say what the cart contains, so the stored cart stays.
    selectForStore: (answer: CartAnswer): CartAnswer | undefined =>
      isCartRefusal(answer.body) ? (store.getState().epharmacy.getCartDetails?.data as CartAnswer) : answer,
    ...cartResponse,
    isValid: hasCartLists,
    // The separate cart of a prescription must not replace the everyday one.
    onStored: (answer: CartAnswer, { params }: SentCommand) =>
      params?.cart_type !== 'RX' && storeCart(answer),
    keepsDataOnFailure: true,
  },
  /**
   * The cart as it would be ordered. It has a slot of its own, since the cart screen below the checkout shows the
   * everyday cart.
   */
  getCartToOrder: {
    command: 'GET_CART_TO_ORDER',
    take: 'every',
    send: readCart,
    ...cartResponse,
    // After a cancelled payment the cart can have another id, which later changes need.
    onStored({ body }: CartAnswer, { params }: SentCommand) {
      if (body && !isCartRefusal(body) && params?.cart_type !== 'RX' && body.cart_id)
        store.dispatch(setCartId(body.cart_id));
    },
  },
  addItemsToCart: {
    command: 'ADD_ITEMS_TO_CART',
    slot: 'addItemsToCart',
    showsLoader: false,
    take: 'every',
    send: (
      {
        userId,
        zones,
        cartType = '',
        items,
        ...rest
      }: ChangeParams & { cartType?: string; items: CartLine[] },
      token,
    ): Promise<CartAnswer> =>
      post(
        getUrl(EndpointConst.ADD_ITEMS_TO_CART) + getQuery(rest),
        token,
        { user_id: userId ?? '', zones, cart_type: cartType, items },
        customerHeader(userId),
      ),
    ...cartResponse,
    onStored: storeChangedCart,
  },
  updateItemsInCart: {
    command: 'UPDATE_ITEMS_IN_CART',
    take: 'every',
    send: (
      { userId, zones, cartId = '', sku, quantity, ...rest }: ChangeParams & CartLine & { cartId: string },
      token,
    ): Promise<CartAnswer> =>
      put(
        getUrl(EndpointConst.UPDATE_ITEMS_IN_CART(encode(cartId))) + getQuery(rest),
        token,
        { sku, user_id: userId ?? '', zones, quantity },
        customerHeader(userId),
      ),
    ...cartResponse,
    onStored: storeChangedCart,
  },
  removeItemFromCart: {
    command: 'REMOVE_ITEM_FROM_CART',
    take: 'every',
    send: (
      { userId, cartId, sku, ...rest }: ChangeParams & { cartId: string; sku: string },
      token,
    ): Promise<CartAnswer> =>
      remove(getUrl(linePath(cartId, sku)) + getQuery(rest), token, rest, customerHeader(userId)),
    ...cartResponse,
    onStored: storeChangedCart,
  },
  /** `skus` are separated by commas. The cart screen reads the cart again afterwards. */
  removeItemsFromCart: {
    command: 'REMOVE_MULTIPLE_ITEMS_FROM_CART',
    take: 'every',
    send: (
      { userId, cartId, skus, ...rest }: ChangeParams & { cartId: string; skus: string; page: string },
      token,
    ): Promise<CartAnswer> => {
      if (!cartId || !skus) throw new Error('Which products of which cart?');
      const url = getUrl(EndpointConst.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: encode(cartId) }));
      const query = getQuery({ skus: skus.split(',').map(encode).join(), ...rest });
      return remove(url + query, token, undefined, customerHeader(userId));
    },
    ...cartResponse,
    onStored: (answer: CartAnswer) => (answer.body ? storeCart(answer) : refetchCart()),
  },
  mergeCartDetails: {
    command: 'MERGE_CART_DETAILS',
    slot: 'mergeCartDetails',
    showsLoader: true,
    take: 'every',
    // The server finds the guest's products by the cart's id. This service needs the customer header from guests too.
    send: (params: (CustomerParams & { cart_type?: string }) | undefined, token: TokenRecord) =>
      runInCartQueue((): Promise<CartAnswer> => mergeGuestCart({ ...params }, token, sendUntilAnswered)),
    ...cartResponse,
    onStored: storeMergedCart,
  },
  mergeCart: { command: 'MERGE_CART', slot: 'mergeCart', ...mergeChoice('MERGE_CART') },
  newMergeCart: {
    command: 'NEW_MERGE_CART',
    slot: 'newMergeCart',
    ...mergeChoice('NEW_MERGE_CART'),
  },
  cancelMergeCart: {
    command: 'CANCEL_MERGE_CART',
    slot: 'cancelMergeCart',
    ...mergeChoice('CANCEL_MERGE_CART'),
  },
  /** Shows a cart that was read in another way. The command itself contains the cart. */
  updateUserCartData: {
    command: 'UPDATE_USER_CART_DATA',
    take: 'every',
    runWorker(answer: Partial<CartAnswer>) {
      if (answer.body) store.dispatch(cart.signals.getCartDetails.success(answer));
    },
  },
});

export const {
  getCartDetails,
  getCartToOrder,
  addItemsToCart,
  updateItemsInCart,
  removeItemFromCart,
  removeItemsFromCart,
  mergeCart,
  newMergeCart,
  cancelMergeCart,
} = cart.commands;

function storedAnswer(state: RootState): CartAnswer | undefined {
  return cart.slots.getCartDetails(state).data ?? undefined;
}

/** The cart of the last answer. Undefined until the cart has been read. */
export function lastKnownCart(state: RootState): PharmacyCart | undefined {
  const body = storedAnswer(state)?.body;
  return isCartRefusal(body) ? undefined : body;
}
