import { delay } from '@/base/helpers/promises';
import { withoutNulls } from '@/base/helpers/withoutNulls';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { bindToSession } from '@/base/helpers/sessionBound';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { refusalIn } from '@/server/network/refusals';
import { defineRequests } from '@/server/network/defineRequests';
import { informationToast } from '@/server/network/toasts';
import {
  get,
  post,
  put,
  remove,
  isTransientError,
  type ApiError,
  type TokenRecord,
} from '@/server/network/send';
import { inTurn } from './cartTurns';
import { customer } from './catalogueAddress';
import { asCustomer } from './customer';
import { localCart, type CartLine } from './localCart';
import type { TakenPrescription } from './order';
import {
  cartItemsOf,
  hasCartLists,
  isCartRefusal,
  quantitiesIn,
  type CartRefusal,
  type DeliveryGroup,
  type PharmacyCart,
} from './pharmacyCart';

/** A successful answer can contain a refusal. `ask` makes an error of it; the store, and senders outside, get it as it is. */
interface CartAnswer {
  /** Missing where the service only says that it is done. */
  body?: PharmacyCart | CartRefusal;
}

/** Whether the cart that this phone knows is still a guest's, though somebody has signed in. */
export function isGuestsCart() {
  const { epharmacyReducer, userReducer } = store.getState();
  return !!userReducer.loggedInUser.userId && !epharmacyReducer.cartReducer.cartUserId;
}

interface Person {
  userId?: string;
  zones?: unknown;
}
interface Change extends Person {
  /** Also replaces the cart that its page shows. */
  showCart?: boolean;
}
interface Sent {
  params?: { showCart?: boolean; cart_type?: string };
}

const at = (path: string) => EndpointConst.BASE_URL + path;
const id = encodeURIComponent;

const isOnPrescription = ({ delivery_type, items }: DeliveryGroup) =>
  items?.some(({ product_label }) => delivery_type?.toUpperCase() === 'RX' || product_label?.includes('RX'));

/** The prescription was for the products of this cart, so it isn't valid for others. */
export const forgetPrescription = () => keepPrescription({ pages: [], erxId: null });

/** Attaches a prescription to the cart: its pages, the products that each is for, and its id. */
export function keepPrescription({
  pages,
  skus = {},
  erxId,
}: Omit<TakenPrescription, 'erxId'> & { erxId: string | null }) {
  store.dispatch(localCart.setRxUri([...pages]));
  store.dispatch(localCart.setRxSkus(skus));
  store.dispatch(localCart.setPomErxId(erxId));
}

/** Updates the lines and numbers on this phone, since each answer is the whole cart. */
function keepCart({ body }: CartAnswer): void {
  if (!body || isCartRefusal(body)) return;
  // An answer without it is still about the same cart.
  if (body.cart_id) store.dispatch(setCartId(body.cart_id));
  store.dispatch(localCart.setCartUserId(store.getState().userReducer.loggedInUser.userId));
  store.dispatch(setCartQuantity(body.total_quantity));
  const lines = quantitiesIn(cartItemsOf(body));
  store.dispatch(localCart.setCartInfo(lines));
  deviceEvents.emit('setCartInfo', lines);
  const { pomErxId } = store.getState().epharmacyReducer.cartReducer;
  if (pomErxId && !body.delivery_groups?.some(isOnPrescription)) forgetPrescription();
}

/** What was asked for is done, and nobody has said what is in the cart now. */
function readAnew() {
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  const wanted = { cartId, cart_type: 'AE', page: 'CART', ...asCustomer() };
  store.dispatch(getCartDetails({ params: userZoneValueSendToAPIs(wanted, false, true, true) }));
}

function changeCart(answer: CartAnswer, { params }: Sent, own: unknown): void {
  if (!answer.body) return readAnew();
  if (refusalIn(answer)) return;
  if (params?.showCart) store.dispatch(cart.signals.getCartDetails.success(own));
  store.dispatch(localCart.setIsJoined(false));
  keepCart(answer);
}

/** Whoever had a cart of their own before they were a guest is asked what to keep. */
function joinCarts(answer: CartAnswer, _: unknown, own: unknown): void {
  const { cartQuantity: guests } = store.getState().epharmacyReducer.cartReducer;
  store.dispatch(localCart.setGuestCartId(''));
  changeCart(answer, { params: { showCart: true } }, own);
  const { body } = answer;
  if (!body || isCartRefusal(body)) return;
  if (body.failed_skus?.length) informationToast(getLocalizedText('MergeCart.notEnough'));
  if (guests > 0 && body.total_quantity > guests) store.dispatch(localCart.setIsJoined(true));
}

/** A merge that gets no answer is asked for again after these pauses: what the guest has chosen would be lost with it. */
const PAUSES = [1000, 3000, 9000];

async function sendUntilAnswered(send: () => Promise<CartAnswer>) {
  for (const ms of PAUSES) {
    try {
      return await send();
    } catch (error) {
      if (!isTransientError(error as object)) throw error;
      await delay(ms);
    }
  }
  return send();
}

/** Whether the server says something of the cart. That a token is refused says nothing about it either. */
export const isAboutCart = (error: ApiError) => !isTransientError(error) && error.errorCode !== 401;

/** Puts what is in the guest's cart into the person's own. Its id is kept until the server has said what came of that. */
async function join(
  { userId = '', ...wanted }: Person & { cart_type?: string },
  token: TokenRecord,
  send: typeof sendUntilAnswered = ask => ask(),
) {
  const { cartId, guestCartId } = store.getState().epharmacyReducer.cartReducer;
  const guests = guestCartId || cartId;
  store.dispatch(localCart.setGuestCartId(guests));
  const address = at(EndpointConst.MERGE_CART_DETAILS) + getQuery({ ...wanted, cart_id: id(guests) });
  try {
    return await bindToSession(send(() => put(address, token, undefined, { 'x-user-qmxId': userId })));
  } catch (error) {
    if (isAboutCart(error as ApiError)) store.dispatch(localCart.setGuestCartId(''));
    throw error;
  }
}

interface Chosen {
  data?: Parameters<typeof localCart.setCartData>[0] & { message?: string };
}

/**
 * A request for the choice after two carts were merged. The answer isn't the whole cart, so the sender reads that
 * again.
 */
const choice = (path: 'MERGE_CART' | 'NEW_MERGE_CART' | 'CANCEL_MERGE_CART') => ({
  showsLoader: true as const,
  send: (wanted: { zoneIdList?: unknown }, token: TokenRecord): Promise<Chosen> =>
    put(at(EndpointConst[path]) + getQuery(wanted), token),
  select: ({ data }: Chosen) => data?.message,
  onStored(answer: Chosen, _: unknown, { data }: Chosen) {
    // After a refusal the user can choose again.
    if (refusalIn(answer)) return;
    store.dispatch(localCart.setIsJoined(false));
    // Pages outside this repository read the cart from here, as the service has written it.
    store.dispatch(localCart.setCartData(data));
    store.dispatch(localCart.setLocalCartData(data?.items));
  },
});

/** Whoever asks gets the cart, or the refusal as an error. */
const theCart = {
  requiredFields: 'body.delivery_groups[].items[].sku',
  selectForSender: ({ body }: CartAnswer) => body ?? {},
  select: ({ body }: CartAnswer) => (body ?? {}) as PharmacyCart,
};

/** Without both ids the request would mean more than this line. */
function line(cartId: string, sku: string) {
  if (!cartId || !sku) throw new Error('Which product of which cart?');
  return EndpointConst.REMOVE_ITEM_FROM_CART({ cartId: id(cartId), sku: id(sku) });
}

interface Wanted extends Person {
  /** Without one, or with "", it is the person's current cart. */
  cartId: string;
  cart_type: string;
  page: string;
  merge_shipment?: boolean;
  /** Also checks the stock. */
  atpCheck?: boolean;
}

const readCart = ({ userId, cartId = '', ...wanted }: Wanted, token: TokenRecord): Promise<CartAnswer> =>
  get(at(EndpointConst.GET_CART_DETAILS(id(cartId))) + getQuery(wanted), token, undefined, customer(userId));

/**
 * Reads a cart. If the server refuses one's own, which may have expired, the present one is read. For somebody who has
 * signed in, a guest's cart that is still waiting is merged first.
 */
async function readOwnCart(wanted: Wanted, token: TokenRecord) {
  const { userId, zones, cart_type } = wanted;
  const { guestCartId } = store.getState().epharmacyReducer.cartReducer;
  if (guestCartId && token.isAccessTokenAvailable)
    await join({ userId, zones, cart_type }, token).then(
      answer => joinCarts(withoutNulls(answer), undefined, answer),
      () => {
        // The next look tries again.
      },
    );
  if (!wanted.cartId) return readCart(wanted, token);
  const found = await readCart(wanted, token).catch((error: ApiError) => {
    if (!isAboutCart(error) || isGuestsCart()) throw error;
  });
  return found && !isCartRefusal(found.body) ? found : readCart({ ...wanted, cartId: '' }, token);
}

/** The pharmacy's cart. A guest has one too. */
export const cart = defineRequests('epharmacy', {
  getCartDetails: {
    command: 'GET_CART_DETAILS',
    slot: 'getCartDetails',
    showsLoader: false,
    take: 'every',
    // Pages outside this repository may send it without parameters.
    send: (wanted: Wanted, token) => readOwnCart({ ...wanted }, token),
    // A refusal says nothing about what is in the cart, so the one that is shown stays.
    selectForStore: (answer: CartAnswer): CartAnswer | undefined =>
      isCartRefusal(answer.body) ? (store.getState().epharmacy.getCartDetails?.data as CartAnswer) : answer,
    ...theCart,
    isValid: hasCartLists,
    // The separate cart of a prescription must not replace the everyday one.
    onStored: (answer: CartAnswer, { params }: Sent) => params?.cart_type !== 'RX' && keepCart(answer),
    keepsDataOnFailure: true,
  },
  /**
   * The cart as it would be ordered. It has a slot of its own, since the cart's page below the checkout shows the
   * everyday one.
   */
  getCartToOrder: {
    command: 'GET_CART_TO_ORDER',
    take: 'every',
    send: readCart,
    ...theCart,
    // After a cancelled payment the cart can have another id, which later changes need.
    onStored({ body }: CartAnswer, { params }: Sent) {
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
      { userId, zones, cartType = '', items, ...rest }: Change & { cartType?: string; items: CartLine[] },
      token,
    ): Promise<CartAnswer> =>
      post(
        at(EndpointConst.ADD_ITEMS_TO_CART) + getQuery(rest),
        token,
        { user_id: userId ?? '', zones, cart_type: cartType, items },
        customer(userId),
      ),
    ...theCart,
    onStored: changeCart,
  },
  updateItemsInCart: {
    command: 'UPDATE_ITEMS_IN_CART',
    take: 'every',
    send: (
      { userId, zones, cartId = '', sku, quantity, ...rest }: Change & CartLine & { cartId: string },
      token,
    ): Promise<CartAnswer> =>
      put(
        at(EndpointConst.UPDATE_ITEMS_IN_CART(id(cartId))) + getQuery(rest),
        token,
        { sku, user_id: userId ?? '', zones, quantity },
        customer(userId),
      ),
    ...theCart,
    onStored: changeCart,
  },
  removeItemFromCart: {
    command: 'REMOVE_ITEM_FROM_CART',
    take: 'every',
    send: (
      { userId, cartId, sku, ...rest }: Change & { cartId: string; sku: string },
      token,
    ): Promise<CartAnswer> => remove(at(line(cartId, sku)) + getQuery(rest), token, rest, customer(userId)),
    ...theCart,
    onStored: changeCart,
  },
  /** `skus` are joined with commas. The cart's page reads it anew afterwards. */
  removeItemsFromCart: {
    command: 'REMOVE_MULTIPLE_ITEMS_FROM_CART',
    take: 'every',
    send: (
      { userId, cartId, skus, ...rest }: Change & { cartId: string; skus: string; page: string },
      token,
    ): Promise<CartAnswer> => {
      if (!cartId || !skus) throw new Error('Which products of which cart?');
      const address = at(EndpointConst.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: id(cartId) }));
      const query = getQuery({ skus: skus.split(',').map(id).join(), ...rest });
      return remove(address + query, token, undefined, customer(userId));
    },
    ...theCart,
    onStored: (answer: CartAnswer) => (answer.body ? keepCart(answer) : readAnew()),
  },
  mergeCartDetails: {
    command: 'MERGE_CART_DETAILS',
    slot: 'mergeCartDetails',
    showsLoader: true,
    take: 'every',
    // What somebody has put into the cart as a guest is found by its id. This service wants the header from guests too.
    send: (wanted: (Person & { cart_type?: string }) | undefined, token: TokenRecord) =>
      inTurn((): Promise<CartAnswer> => join({ ...wanted }, token, sendUntilAnswered)),
    ...theCart,
    onStored: joinCarts,
  },
  mergeCart: { command: 'MERGE_CART', slot: 'mergeCart', ...choice('MERGE_CART') },
  newMergeCart: {
    command: 'NEW_MERGE_CART',
    slot: 'newMergeCart',
    ...choice('NEW_MERGE_CART'),
  },
  cancelMergeCart: {
    command: 'CANCEL_MERGE_CART',
    slot: 'cancelMergeCart',
    ...choice('CANCEL_MERGE_CART'),
  },
  /** Shows a cart that somebody has got otherwise. It stands in the command itself. */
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

function shownCart(state: RootState): CartAnswer | undefined {
  return cart.slots.getCartDetails(state).data ?? undefined;
}

/** The cart as it was last known, or nothing before anybody has asked. */
export function lastKnownCart(state: RootState): PharmacyCart | undefined {
  const body = shownCart(state)?.body;
  return isCartRefusal(body) ? undefined : body;
}
