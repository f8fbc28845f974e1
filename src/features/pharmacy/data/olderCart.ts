/*
 * Defines the requests to two generations of older cart services, which share one set of methods
 * and differ in their path. Additions and quantity changes of the second generation also pass
 * through a wrapper that keeps a count in the store while they run. Some entries unwrap the answer
 * with `theCart`, others leave it as it came.
 */
import { store } from '@/base/store/handle';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { SET_CART_OPERATION_DATA } from './localCart';
import type { CartItem } from './pharmacyCart';

interface Line {
  sku: string;
  qty: number;
}

/** The cart as these services write it. */
interface OlderCart {
  data?: { itemsToCart?: CartItem[]; totalItems?: number };
}
/**
 * Gives an empty object if the answer has no `data`, so its fields can be read without a check.
 * The default replaces only undefined: a null would pass through. Single additions and quantity
 * changes don't use this function.
 */
const theCart = ({ data = {} }: OlderCart) => data;

type Counter = 'add_to_cart_count' | 'update_to_cart_count';

/**
 * Reads the current number at each call and dispatches at once, so overlapping changes add up: two
 * additions take the counter from 0 to 1 to 2, and back down as they finish.
 */
function count(counter: Counter, change: number) {
  const { [counter]: running } = store.getState().epharmacyNotPersist.cartOperationData;
  // Only one counter is sent, and the reducer merges it, so the other keeps its value. If the
  // counters are reset while a change is running, its end would give -1, which the lower limit
  // turns into 0.
  store.dispatch({ type: SET_CART_OPERATION_DATA, data: { [counter]: Math.max(0, running + change) } });
}

/** The store says how many changes are under way. */
const counted =
  <Wanted, Answer>(counter: Counter, send: (wanted: Wanted, token: TokenRecord) => Promise<Answer>) =>
  async (wanted: Wanted, token: TokenRecord) => {
    count(counter, 1);
    try {
      // The `await` is needed here. Without it, `finally` would run as soon as the promise exists,
      // and the counter would drop before the service has answered.
      return await send(wanted, token);
    } finally {
      // Runs after a failure too, so a failed change can't leave the counter raised. The error
      // still reaches the caller.
      count(counter, -1);
    }
  };

/** What both generations of the cart do. */
function cartAt(path: () => string) {
  // Built anew for each request, so the base and the path are read when it is sent.
  const address = () => EndpointConst.BASE_URL + path();
  return {
    add: (line: Line, token: TokenRecord): Promise<OlderCart> => post(address(), token, line),
    change: (line: Line, token: TokenRecord): Promise<OlderCart> => put(address(), token, line),
    // One request can remove several products, whatever their quantities, since it names only
    // their skus.
    leave: (lines: { skus: string[] }, token: TokenRecord): Promise<OlderCart> =>
      remove(address(), token, lines),
    read: (wanted: { zoneIdList?: string } | undefined, token: TokenRecord): Promise<OlderCart> =>
      get(address() + getQuery(wanted), token),
  };
}
const first = cartAt(() => EndpointConst.OLDER_CART);
/**
 * Only `add` and `change` of this generation are counted. Removals, reads and everything in
 * `first` leave the counters alone.
 */
const second = cartAt(() => EndpointConst.OLDER_CART_V2);

/** The cart services before today's. They know the same cart. */
export const olderCart = requests('epharmacy', {
  addToCart: {
    command: 'ADD_TO_CART',
    signal: 'ADD_TO_CART_API',
    slot: 'addToCart',
    showsLoader: true,
    serve: 'every',
    send: first.add,
  },
  updateProductQuantity: {
    command: 'UPDATE_PRODUCT_QUANTITY',
    signal: 'UPDATE_PRODUCT_QUANTITY_API',
    slot: 'updateCart',
    showsLoader: true,
    serve: 'every',
    send: first.change,
  },
  deleteProducts: {
    command: 'DELETE_ITEMS',
    signal: 'DELETE_ITEMS_API',
    slot: 'deleteProducts',
    showsLoader: true,
    send: first.leave,
    gives: theCart,
  },
  getCartInfo: {
    command: 'GET_CART',
    signal: 'GET_CART_API',
    slot: 'getCart',
    showsLoader: true,
    serve: 'every',
    send: first.read,
    gives: theCart,
  },
  addToCartV2: {
    command: 'ADD_TO_CART_V2',
    signal: 'ADD_TO_CART_API_V2',
    slot: 'addToCartV2',
    showsLoader: true,
    serve: 'every',
    send: counted('add_to_cart_count', second.add),
  },
  updateProductQauntityV2: {
    command: 'UPDATE_PRODUCT_QUANTITY_V2',
    signal: 'UPDATE_PRODUCT_QUANTITY_API_V2',
    slot: 'updateCartV2',
    showsLoader: true,
    serve: 'every',
    send: counted('update_to_cart_count', second.change),
  },
  deleteProductsV2: {
    command: 'DELETE_ITEMS_V2',
    signal: 'DELETE_ITEMS_API_V2',
    slot: 'deleteProductsV2',
    showsLoader: true,
    send: second.leave,
    gives: theCart,
  },
  getCartInfoV2: {
    command: 'GET_CART_V2',
    signal: 'GET_CART_API_V2',
    slot: 'getCartV2',
    serve: 'every',
    send: second.read,
    gives: theCart,
  },
  /** Products that are bought together, all at once. */
  FBTAddToCart: {
    command: 'FBT_ADD_TO_CART',
    signal: 'FBT_ADD_TO_CART_API',
    slot: 'FBTAddToCart',
    showsLoader: true,
    serve: 'every',
    // The set carries skus without quantities, unlike the lines of the other additions.
    send: (set: { skus: string[] }, token): Promise<OlderCart> =>
      post(EndpointConst.BASE_URL + EndpointConst.CART_SETS, token, set),
    gives: theCart,
  },
  velmoOnlineAddToCart: {
    command: 'VELMO_ONLINE_ADD_TO_CART',
    signal: 'VELMO_ONLINE_ADD_TO_CART_API',
    slot: 'velmoOnlineAddToCart',
    serve: 'every',
    // Sends several lines at once, each with its own quantity. The constant is used without the
    // base in front.
    send: (lines: { items: Line[] }, token): Promise<OlderCart> =>
      post(EndpointConst.VELMO_ONLINE_ADD_TO_CART, token, lines),
    gives: theCart,
  },
});
