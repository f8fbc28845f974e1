/*
 * Defines the commands for what surrounds the pharmacy's cart, and for the carts of two older
 * addresses. In each request, `send` builds the address and body from the parameters and the
 * token, the `select` functions pick the useful part of the answer, and `onStored` starts what has
 * to follow. Answers of the older cart addresses don't update the shared cart themselves: after a
 * change, `getCartInfoAPI` reads it from today's service. Adding and updating at the second older
 * address also keeps a count of running changes in the store.
 */
import { store } from '@/base/store/handle';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { setCartOperationData } from '@/server/network/featureCommands';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { getCartInfoAPI } from '../shared/cart';
import { bodyOf, dataOf } from './answerParts';
import { customer } from './catalogueAddress';
import { localCart } from './localCart';
import type { CartItem, PharmacyCart } from './pharmacyCart';
import type { PharmacyProduct } from './types';

interface CartBanner {
  banner_id: string;
  imageMobile: string;
  linkMobile: string;
  couponCode?: string;
}

/** The list itself, or what holds it. */
interface Fillers {
  body?: PharmacyProduct[] | { data?: PharmacyProduct[] };
}
/**
 * Brings both shapes to one list: `{ body: [p] }` and `{ body: { data: [p] } }` both give `[p]`,
 * and an answer without a body gives `[]`.
 */
const fillersIn = ({ body }: Fillers) => (Array.isArray(body) ? body : (body?.data ?? []));

/**
 * `body` is optional because `emptyRxCart` stores an answer without one.
 */
interface RxCart {
  body?: PharmacyCart;
}

interface ProductList {
  data?: { productList?: PharmacyProduct[] };
}

/**
 * The quantity is called `qty` here but `quantity` in the lines of today's cart, so the two kinds
 * of line can't be exchanged.
 */
interface OlderLine {
  sku: string;
  qty: number;
}
/** The cart as the older services write it. */
interface OlderCart {
  /**
   * These fields differ from `delivery_groups` and `total_quantity` in today's cart, so code that
   * reads a `PharmacyCart` can't use this answer.
   */
  data?: { itemsToCart?: CartItem[]; totalItems?: number };
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/** The older services have two addresses for the same cart. */
const olderCart = (path: () => string) => ({
  // `path` is a function, so the address is looked up for each request and not when this module
  // loads.
  add: (line: OlderLine, token: TokenRecord): Promise<OlderCart> => post(at(path()), token, line),
  update: (line: OlderLine, token: TokenRecord): Promise<OlderCart> => put(at(path()), token, line),
  leave: (lines: { skus: string[] }, token: TokenRecord): Promise<OlderCart> =>
    remove(at(path()), token, lines),
  // `isShowLoader` is an instruction to the application, not to the service. It has to be
  // overwritten after the spread, which would otherwise bring it back. `wanted` may be undefined,
  // since spreading that adds nothing.
  read: (
    wanted: { zoneIdList?: string; isShowLoader?: boolean } | undefined,
    token: TokenRecord,
  ): Promise<OlderCart> => get(at(path()) + getQuery({ ...wanted, isShowLoader: undefined }), token),
});
const first = olderCart(() => EndpointConst.OLDER_CART);
/**
 * Adding and updating here go through `counted`, unlike at the first address.
 */
const second = olderCart(() => EndpointConst.OLDER_CART_V2);

/** The cart's icon and the products show the cart of today's service, so that is read after each change. */
const readAgain = { onStored: () => void getCartInfoAPI().catch(() => {}) };
/**
 * Used for adding and updating. Deletions take `readAgain` alone and so don't set `take`. `as
 * const` keeps `'every'` a literal type.
 */
const change = { take: 'every', ...readAgain } as const;

type Counter = 'add_to_cart_count' | 'update_to_cart_count';

function count(counter: Counter, by: number) {
  // Reads the current number at the moment of the call, so that overlapping changes add up: two
  // quick additions take it from 0 to 1 to 2, and their ends bring it back to 0.
  const { [counter]: running } = store.getState().epharmacyNotPersist.cartOperationData;
  // Stops at 0, for instance if the counter was reset while a change was still running: 0 - 1
  // stays 0.
  store.dispatch(setCartOperationData({ [counter]: Math.max(0, running + by) }));
}

/** Counts the changes that are underway. */
const counted =
  (counter: Counter, send: typeof first.add): typeof send =>
  async (line, token) => {
    // Raised before the request leaves, so the store shows the change as underway from the start.
    count(counter, 1);
    // `finally` lowers the counter after a failure too, and passes the result or the error on
    // unchanged. Otherwise one failed change would leave the counter raised.
    return send(line, token).finally(() => count(counter, -1));
  };

/**
 * Requests for the surroundings of the cart: recommended products, banners, and the separate cart of a prescription.
 */
export const aroundCart = defineRequests('epharmacy', {
  getCartFillers: {
    command: 'GET_CART_FILLERS',
    send: (wanted: { cart_id?: string; skus?: string; zone?: string } | undefined, token): Promise<Fillers> =>
      get(at(EndpointConst.CART_FILLERS) + getQuery(wanted), token),
    selectForSender: bodyOf,
    select: fillersIn,
    // Copies the list to the local cart with the same function as `select`, so both agree for
    // either shape of the answer.
    onStored: (answer: Fillers) => void store.dispatch(localCart.setCartFillersData(fillersIn(answer))),
  },
  getCartMarketingBanner: {
    command: 'GET_CART_MARKETING_BANNER',
    slot: 'getCartMarketBanner',
    showsLoader: false,
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: CartBanner[] }> =>
      get(at(EndpointConst.GET_CART_MARKETING_BANNER), token),
    selectForSender: dataOf,
    // Gives an empty list if there are no banners, whereas `dataOf` gives an empty object.
    select: ({ data }: { data?: CartBanner[] }) => data ?? [],
  },
  /** Creates the separate cart for medicines on prescription. */
  createRxCart: {
    command: 'CREATE_RX_CART',
    slot: 'createRxCart',
    take: 'every',
    showsLoader: true,
    // The parameters go to different places: `zones`, `skus` and `cartId` into the body, `userId`
    // to `customer`, and what remains into the query. `{ skus: ['A1'], page: 'CART' }` sends
    // `page` in the query and `A1` in the body, with an empty list of zones. A new parameter lands
    // in the query unless it is named here.
    send: (
      {
        userId,
        zones = [],
        skus = [],
        cartId = '',
        ...rest
      }: { userId?: string; zones?: unknown; skus?: string[]; cartId?: string; page?: string } = {},
      token,
    ): Promise<RxCart> =>
      post(
        at(EndpointConst.CREATE_RX_CART) + getQuery(rest),
        token,
        { zones, skus, cart_id: cartId },
        customer(userId),
      ),
    selectForSender: bodyOf,
    // Undefined after `emptyRxCart`, so readers must expect that there is no cart.
    select: ({ body }: RxCart) => body,
  },
  resetRxCart: { command: 'RESET_RX_CART', runWorker: emptyRxCart },
  getTopSellingProducts: {
    command: 'GET_TOP_SELLING_PRODUCT',
    slot: 'topSellingProducts',
    owner: 'everyone',
    showsLoader: true,
    send: (wanted: { zone?: string } | undefined, token): Promise<ProductList> =>
      get(at(EndpointConst.TOP_SELLING_PRODUCTS) + getQuery(wanted), token),
    // `data` and `productList` can each be missing. The sender gets an empty list in both cases.
    selectForSender: ({ data }: ProductList) => data?.productList ?? [],
  },
  cartProductsRecommendation: {
    command: 'CART_PRODUCTS_RECOMMENDATION',
    slot: 'cartProductsRecommendation',
    owner: 'everyone',
    showsLoader: true,
    // Picks the two fields by name, so anything else a sender passes stays out of the query.
    send: (
      { pageSize, pageFrom }: { pageSize: number; pageFrom: number },
      token,
    ): Promise<{ data?: PharmacyProduct[] }> =>
      get(at(EndpointConst.CART_RECOMMENDATIONS) + getQuery({ pageSize, pageFrom }), token),
  },
  /** How much is in the carts of all sides of the application. The credential says whose they are. */
  getCommonServiceCartData: {
    command: 'GET_COMMON_SERVICE_CART_DATA',
    slot: 'getCommonServiceCartData',
    take: 'every',
    showsLoader: true,
    // `userId` is accepted but overwritten with undefined. That has to come after the spread, or
    // the id would return.
    send: (
      wanted: { userId?: string; zone?: string } | undefined,
      token,
    ): Promise<{ data?: { epharmacy?: { cartId: string; count: number } } }> =>
      get(at(EndpointConst.GET_CART_INFO) + getQuery({ ...wanted, userId: undefined }), token),
  },
  addToCart: { command: 'ADD_TO_CART', slot: 'addToCart', showsLoader: true, send: first.add, ...change },
  updateProductQuantity: {
    command: 'UPDATE_PRODUCT_QUANTITY',
    slot: 'updateCart',
    showsLoader: true,
    send: first.update,
    ...change,
  },
  deleteProducts: {
    command: 'DELETE_ITEMS',
    slot: 'deleteProducts',
    showsLoader: true,
    send: first.leave,
    selectForSender: dataOf,
    ...readAgain,
  },
  getCartInfo: {
    command: 'GET_CART',
    slot: 'getCart',
    showsLoader: true,
    take: 'every',
    send: first.read,
    selectForSender: dataOf,
  },
  addToCartV2: {
    command: 'ADD_TO_CART_V2',
    signal: 'ADD_TO_CART_API_V2',
    slot: 'addToCartV2',
    showsLoader: true,
    send: counted('add_to_cart_count', second.add),
    ...change,
  },
  updateProductQauntityV2: {
    command: 'UPDATE_PRODUCT_QUANTITY_V2',
    signal: 'UPDATE_PRODUCT_QUANTITY_API_V2',
    slot: 'updateCartV2',
    showsLoader: true,
    send: counted('update_to_cart_count', second.update),
    ...change,
  },
  deleteProductsV2: {
    command: 'DELETE_ITEMS_V2',
    signal: 'DELETE_ITEMS_API_V2',
    slot: 'deleteProductsV2',
    showsLoader: true,
    send: second.leave,
    selectForSender: dataOf,
    ...readAgain,
  },
  getCartInfoV2: {
    command: 'GET_CART_V2',
    signal: 'GET_CART_API_V2',
    slot: 'getCartV2',
    showsLoader: false,
    take: 'every',
    send: second.read,
    selectForSender: dataOf,
  },
  /** Products that are bought together. */
  FBTAddToCart: {
    command: 'FBT_ADD_TO_CART',
    slot: 'FBTAddToCart',
    showsLoader: true,
    send: (set: { skus: string[] }, token): Promise<OlderCart> =>
      post(at(EndpointConst.CART_SETS), token, set),
    selectForSender: dataOf,
    ...change,
  },
  velmoOnlineAddToCart: {
    command: 'VELMO_ONLINE_ADD_TO_CART',
    slot: 'velmoOnlineAddToCart',
    showsLoader: false,
    // This address is used as it is, without `at`, so it doesn't get the base URL in front.
    send: (lines: { items: OlderLine[] }, token): Promise<OlderCart> =>
      post(EndpointConst.VELMO_ONLINE_ADD_TO_CART, token, lines),
    selectForSender: dataOf,
    ...change,
  },
});

/**
 * Makes no request: it reports a successful `createRxCart` with an empty answer, which replaces
 * the stored one. The definition above can name this function because declarations are hoisted,
 * and `aroundCart` exists by the time the command runs.
 */
function emptyRxCart(): void {
  store.dispatch(aroundCart.signals.createRxCart.success({}));
}

/**
 * The remaining commands, among them those of the older carts, are reached through
 * `aroundCart.commands`.
 */
export const { getCartFillers, getCartMarketingBanner, createRxCart, resetRxCart } = aroundCart.commands;
