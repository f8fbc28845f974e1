import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { requests } from '@/server/network/requests';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { inTurn } from './cartTurns';
import { customer } from './catalogueAddress';
import { localCart, type CartLine } from './localCart';

export interface CartItem {
  sku: string;
  qty: number;
  name: string;
  image_url?: string;
  /** Of one unit, now and otherwise. */
  sale_price: number;
  base_price: number;
  available_stock?: number;
  out_of_stock?: boolean;
  /** "RX" where a doctor has to prescribe it. */
  product_label?: string;
  /** For such a product: it is prescribed. */
  consultation_status?: boolean;
  /** A doctor can see somebody by video who has no prescription. */
  is_show_consultation?: boolean;
}

/** The cart as the server keeps it. */
export interface PharmacyCart {
  cart_id: string;
  total_quantity: number;
  currency?: string;
  total?: number;
  /** What comes together. */
  delivery_groups?: { delivery_type: string; items: CartItem[] }[];
  /** Of what was to be added: what can't be had. */
  failed_skus?: string[];
}

interface CartAnswer {
  body: PharmacyCart;
}
/** A refusal comes as if it were an answer. */
interface Refused {
  body: { statusCode?: string; data?: string };
}

interface Person {
  userId?: string;
  zones?: unknown;
}

const at = (path: string) => EndpointConst.BASE_URL + path;

async function cartIn(sent: Promise<CartAnswer | Refused>): Promise<CartAnswer> {
  const { body } = await sent;
  if (!('statusCode' in body) || !['10001', '10002'].includes(body.statusCode!))
    return { body } as CartAnswer;
  throw { errorCode: body.statusCode, data: { message: body.data } };
}

/** Each answer is the whole cart: what the phone knows of it follows. */
function keepCart({ body }: CartAnswer): void {
  const items = (body.delivery_groups ?? []).flatMap(group => group.items);
  store.dispatch(setCartId(body.cart_id));
  store.dispatch(setCartQuantity(body.total_quantity));
  store.dispatch(localCart.setCartInfo(items.map(({ sku, qty }) => ({ sku, quantity: qty }))));
}

/** The cart's own page shows it as it is now, whoever has changed it. */
function changeCart(answer: CartAnswer): void {
  store.dispatch(cart.signals.getCartDetails.success(answer));
  store.dispatch(localCart.setIsJoined(false));
  keepCart(answer);
}

/** Whoever had a cart of their own before they were a guest is asked what to keep. */
function joinCarts(answer: CartAnswer): void {
  const { cartQuantity: guests } = store.getState().epharmacyReducer.cartReducer;
  changeCart(answer);
  if (guests > 0 && answer.body.total_quantity > guests) store.dispatch(localCart.setIsJoined(true));
}

interface Chosen {
  data: PharmacyCart & { message?: string };
}

/** What to keep of two carts that have been joined. */
const choice = (path: 'MERGE_CART' | 'NEW_MERGE_CART' | 'CANCEL_MERGE_CART') => ({
  send: (wanted: { zoneIdList?: unknown }, token: TokenRecord): Promise<Chosen> =>
    put(at(EndpointConst[path]) + getQuery(wanted), token),
  gives: ({ data }: Chosen) => data.message,
  after: ({ data }: Chosen) => changeCart({ body: data }),
});

const theCart = ({ body }: CartAnswer) => body;

const line = (cartId: string, sku: string) =>
  EndpointConst.REMOVE_ITEM_FROM_CART({ cartId: encodeURIComponent(cartId), sku: encodeURIComponent(sku) });

/** The pharmacy's cart. A guest has one too. */
export const cart = requests('epharmacy', {
  getCartDetails: {
    command: 'GET_CART_DETAILS',
    signal: 'GET_CART_DETAILS_API',
    slot: 'getCartDetails',
    send: (
      { userId, cartId, ...wanted }: Person & { cartId: string; cart_type: string; page: string },
      token,
    ) =>
      cartIn(
        get(
          at(EndpointConst.GET_CART_DETAILS(encodeURIComponent(cartId))) + getQuery(wanted),
          token,
          undefined,
          customer(userId),
        ),
      ),
    gives: theCart,
    after: keepCart,
    keepsLast: true,
  },
  addItemsToCart: {
    command: 'ADD_ITEMS_TO_CART',
    signal: 'ADD_ITEMS_TO_CART_API',
    send: ({ userId, zones, cartType, items }: Person & { cartType: string; items: CartLine[] }, token) =>
      cartIn(
        post(
          at(EndpointConst.ADD_ITEMS_TO_CART),
          token,
          { user_id: userId ?? '', zones, cart_type: cartType, items },
          customer(userId),
        ),
      ),
    gives: theCart,
    after: changeCart,
  },
  updateItemsInCart: {
    command: 'UPDATE_ITEMS_IN_CART',
    signal: 'UPDATE_ITEMS_IN_CART_API',
    send: ({ userId, zones, cartId, sku, quantity }: Person & CartLine & { cartId: string }, token) =>
      cartIn(
        put(
          at(EndpointConst.UPDATE_ITEMS_IN_CART(encodeURIComponent(cartId))),
          token,
          { sku, user_id: userId ?? '', zones, quantity },
          customer(userId),
        ),
      ),
    gives: theCart,
    after: changeCart,
  },
  removeItemFromCart: {
    command: 'REMOVE_ITEM_FROM_CART',
    signal: 'REMOVE_ITEM_FROM_CART_API',
    send: ({ userId, cartId, sku, ...rest }: Person & { cartId: string; sku: string }, token) =>
      cartIn(remove(at(line(cartId, sku)) + getQuery(rest), token, rest, customer(userId))),
    gives: theCart,
    after: changeCart,
  },
  /** `skus` are joined with commas. */
  removeMultipleItemsFromCart: {
    command: 'REMOVE_MULTIPLE_ITEMS_FROM_CART',
    signal: 'REMOVE_MULTIPLE_ITEMS_FROM_CART_API',
    send: (
      { userId, cartId, skus, ...rest }: Person & { cartId: string; skus: string; page: string },
      token,
    ) =>
      cartIn(
        remove(
          at(EndpointConst.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: encodeURIComponent(cartId) })) +
            getQuery({ skus: skus.split(',').map(encodeURIComponent).join(), ...rest }),
          token,
          undefined,
          customer(userId),
        ),
      ),
    gives: theCart,
    after: changeCart,
  },
  mergeCartDetails: {
    command: 'MERGE_CART_DETAILS',
    signal: 'MERGE_CART_DETAILS_API',
    slot: 'mergeCartDetails',
    // What somebody has put into the cart as a guest is found by its id.
    send: ({ userId, ...wanted }: Person & { cart_type?: string }, token: TokenRecord) =>
      inTurn(() => {
        const { cartId } = store.getState().epharmacyReducer.cartReducer;
        const query = getQuery({ ...wanted, cart_id: encodeURIComponent(cartId) });
        return cartIn(put(at(EndpointConst.MERGE_CART_DETAILS) + query, token, undefined, customer(userId)));
      }),
    gives: theCart,
    after: joinCarts,
  },
  mergeCart: { command: 'MERGE_CART', signal: 'MERGE_CART_API', slot: 'mergeCart', ...choice('MERGE_CART') },
  newMergeCart: {
    command: 'NEW_MERGE_CART',
    signal: 'NEW_MERGE_CART_API',
    slot: 'newMergeCart',
    ...choice('NEW_MERGE_CART'),
  },
  cancelMergeCart: {
    command: 'CANCEL_MERGE_CART',
    signal: 'CANCEL_MERGE_CART_API',
    slot: 'cancelMergeCart',
    ...choice('CANCEL_MERGE_CART'),
  },
});

export const {
  getCartDetails,
  addItemsToCart,
  updateItemsInCart,
  removeItemFromCart,
  mergeCart,
  newMergeCart,
  cancelMergeCart,
} = cart.commands;

/** The cart as it was last known, or nothing before anybody has asked. */
export const cartSelector = (state: RootState) => cart.slots.getCartDetails(state).data?.body;
