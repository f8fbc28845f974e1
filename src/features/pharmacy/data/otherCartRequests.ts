/*
 * Defines the cart requests that stand beside the current cart service, and the two generations of
 * older ones. One factory builds the older requests for both URLs, and each change made through
 * them triggers a new read of the current cart, which is what the screens show. Adding and
 * updating through the second URL also keep a count of running changes in the store. The cart of a
 * prescription is created by a request, but emptied locally by sending an empty success signal.
 */
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { setCartOperationData } from '@/server/network/featureCommands';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import { getCartInfoAPI } from '../shared/cart';
import { bodyOf, dataOf } from './answerParts';
import { customerHeader } from './catalogueAddress';
import { localCart } from './localCart';
import type { CartItem, PharmacyCart } from './pharmacyCart';
import type { PharmacyProduct } from './types';

interface CartBanner {
  banner_id: string;
  imageMobile: string;
  linkMobile: string;
  couponCode?: string;
}

/** The list itself, or an object that contains the list. */
interface Fillers {
  body?: PharmacyProduct[] | { data?: PharmacyProduct[] };
}
/**
 * Turns both shapes into a list: [a] and { data: [a] } both give [a], and an answer without a body
 * gives [].
 */
const fillersIn = ({ body }: Fillers) => (Array.isArray(body) ? body : (body?.data ?? []));

interface RxCart {
  body?: PharmacyCart;
}

interface ProductList {
  data?: { productList?: PharmacyProduct[] };
}

/**
 * The older services call the quantity qty.
 */
interface OlderLine {
  sku: string;
  qty: number;
}
/** The cart in the format of the older services. */
interface OlderCart {
  data?: { itemsToCart?: CartItem[]; totalItems?: number };
}

/**
 * A function, so that the base address is read when a request is sent, not when this module loads.
 */
const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/** The older services have two URLs for the same cart. */
const olderCart = (path: () => string) => ({
  add: (line: OlderLine, token: TokenRecord): Promise<OlderCart> => post(getUrl(path()), token, line),
  update: (line: OlderLine, token: TokenRecord): Promise<OlderCart> => put(getUrl(path()), token, line),
  removeLines: (lines: { skus: string[] }, token: TokenRecord): Promise<OlderCart> =>
    remove(getUrl(path()), token, lines),
  // Callers may pass isShowLoader along with the zones. It is overwritten with undefined, so its
  // value doesn't end up in the URL.
  read: (
    params: { zoneIdList?: string; isShowLoader?: boolean } | undefined,
    token: TokenRecord,
  ): Promise<OlderCart> => get(getUrl(path()) + getQuery({ ...params, isShowLoader: undefined }), token),
});
/**
 * The path is passed as a function and read anew for each request.
 */
const olderCartV1 = olderCart(() => EndpointConst.OLDER_CART);
const olderCartV2 = olderCart(() => EndpointConst.OLDER_CART_V2);

/** The cart's icon and the products show the cart of the current service, so that cart is read after each change. */
const refetchCart = { onStored: () => void getCartInfoAPI().catch(() => {}) };
/**
 * For requests that add or update. Deletions take only refetchCart. The new read of the cart isn't
 * awaited and its failure is ignored, so a change that the server has accepted still counts as
 * successful. "as const" keeps the type of take as the literal 'every' instead of string.
 */
const changeRequest = { take: 'every', ...refetchCart } as const;

/**
 * Both are fields of cartOperationData, so the name can serve as the key for reading and for
 * writing.
 */
type Counter = 'add_to_cart_count' | 'update_to_cart_count';

/**
 * Reads and writes in one synchronous step, so two requests that end at nearly the same time can't
 * overwrite each other's count.
 */
function updateCounter(counter: Counter, by: number) {
  const { [counter]: running } = store.getState().epharmacyNotPersist.cartOperationData;
  // The lower limit matters if the state is reset while a request runs: 0 - 1 would give -1, and
  // the next change would then count as 0 instead of 1.
  store.dispatch(setCartOperationData({ [counter]: Math.max(0, running + by) }));
}

/** Counts the changes that are running. */
const withCounter =
  (counter: Counter, send: typeof olderCartV1.add): typeof send =>
  async (line, token) => {
    // Raised before the request is sent, so the store shows the change for the whole time it runs.
    updateCounter(counter, 1);
    // Runs after success and after failure, and passes the result or the error on unchanged. A
    // refused change takes the counter from 0 to 1 and back to 0, and the caller still gets the
    // rejection.
    return send(line, token).finally(() => updateCounter(counter, -1));
  };

/**
 * Requests related to the cart: recommended products, banners, the separate cart of a prescription, and the older cart
 * services.
 */
export const otherCartRequests = defineRequests('epharmacy', {
  getCartFillers: {
    command: 'GET_CART_FILLERS',
    send: (params: { cart_id?: string; skus?: string; zone?: string } | undefined, token): Promise<Fillers> =>
      get(getUrl(EndpointConst.CART_FILLERS) + getQuery(params), token),
    selectForSender: bodyOf,
    select: fillersIn,
    // onStored receives the whole answer, so the list has to be taken out of it here as well. An
    // answer without products replaces the earlier ones with an empty list.
    onStored: (answer: Fillers) => void store.dispatch(localCart.setCartFillersData(fillersIn(answer))),
  },
  getCartMarketingBanner: {
    command: 'GET_CART_MARKETING_BANNER',
    slot: 'getCartMarketBanner',
    showsLoader: false,
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: CartBanner[] }> =>
      get(getUrl(EndpointConst.GET_CART_MARKETING_BANNER), token),
    selectForSender: dataOf,
    // Without data, an empty list takes the place of undefined.
    select: ({ data }: { data?: CartBanner[] }) => data ?? [],
  },
  /** Creates the separate cart for medicines on prescription. */
  createRxCart: {
    command: 'CREATE_RX_CART',
    slot: 'createRxCart',
    take: 'every',
    showsLoader: true,
    // Splits the parameters over three places: userId goes into a header, page into the query, and
    // the rest into the body, where cartId becomes cart_id. With { skus: ['14111'], page: 'CART'
    // }, the body has these skus and an empty list of zones, and the query has the page. The
    // defaults allow a call without parameters.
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
        getUrl(EndpointConst.CREATE_RX_CART) + getQuery(rest),
        token,
        { zones, skus, cart_id: cartId },
        customerHeader(userId),
      ),
    selectForSender: bodyOf,
    // The cart itself without its wrapper; undefined if the answer has no body.
    select: ({ body }: RxCart) => body,
  },
  resetRxCart: { command: 'RESET_RX_CART', runWorker: clearRxCart },
  getTopSellingProducts: {
    command: 'GET_TOP_SELLING_PRODUCT',
    slot: 'topSellingProducts',
    owner: 'everyone',
    showsLoader: true,
    send: (params: { zone?: string } | undefined, token): Promise<ProductList> =>
      get(getUrl(EndpointConst.TOP_SELLING_PRODUCTS) + getQuery(params), token),
    // The sender always gets a list, even if data or productList is missing.
    selectForSender: ({ data }: ProductList) => data?.productList ?? [],
  },
  cartProductsRecommendation: {
    command: 'CART_PRODUCTS_RECOMMENDATION',
    slot: 'cartProductsRecommendation',
    owner: 'everyone',
    showsLoader: true,
    // Picks the two fields by name, so anything else in the caller's object stays out of the URL.
    send: (
      { pageSize, pageFrom }: { pageSize: number; pageFrom: number },
      token,
    ): Promise<{ data?: PharmacyProduct[] }> =>
      get(getUrl(EndpointConst.CART_RECOMMENDATIONS) + getQuery({ pageSize, pageFrom }), token),
  },
  /** The number of products in the carts of all business lines. The token says whose carts they are. */
  getCommonServiceCartData: {
    command: 'GET_COMMON_SERVICE_CART_DATA',
    slot: 'getCommonServiceCartData',
    take: 'every',
    showsLoader: true,
    // Callers may pass a userId, but its value is dropped from the query.
    send: (
      params: { userId?: string; zone?: string } | undefined,
      token,
    ): Promise<{ data?: { epharmacy?: { cartId: string; count: number } } }> =>
      get(getUrl(EndpointConst.GET_CART_INFO) + getQuery({ ...params, userId: undefined }), token),
  },
  addToCart: {
    command: 'ADD_TO_CART',
    slot: 'addToCart',
    showsLoader: true,
    send: olderCartV1.add,
    ...changeRequest,
  },
  updateProductQuantity: {
    command: 'UPDATE_PRODUCT_QUANTITY',
    slot: 'updateCart',
    showsLoader: true,
    send: olderCartV1.update,
    ...changeRequest,
  },
  deleteProducts: {
    command: 'DELETE_ITEMS',
    slot: 'deleteProducts',
    showsLoader: true,
    send: olderCartV1.removeLines,
    selectForSender: dataOf,
    ...refetchCart,
  },
  getCartInfo: {
    command: 'GET_CART',
    slot: 'getCart',
    showsLoader: true,
    take: 'every',
    send: olderCartV1.read,
    selectForSender: dataOf,
  },
  addToCartV2: {
    command: 'ADD_TO_CART_V2',
    signal: 'ADD_TO_CART_API_V2',
    slot: 'addToCartV2',
    showsLoader: true,
    send: withCounter('add_to_cart_count', olderCartV2.add),
    ...changeRequest,
  },
  updateProductQauntityV2: {
    command: 'UPDATE_PRODUCT_QUANTITY_V2',
    signal: 'UPDATE_PRODUCT_QUANTITY_API_V2',
    slot: 'updateCartV2',
    showsLoader: true,
    send: withCounter('update_to_cart_count', olderCartV2.update),
    ...changeRequest,
  },
  deleteProductsV2: {
    command: 'DELETE_ITEMS_V2',
    signal: 'DELETE_ITEMS_API_V2',
    slot: 'deleteProductsV2',
    showsLoader: true,
    send: olderCartV2.removeLines,
    selectForSender: dataOf,
    ...refetchCart,
  },
  getCartInfoV2: {
    command: 'GET_CART_V2',
    signal: 'GET_CART_API_V2',
    slot: 'getCartV2',
    showsLoader: false,
    take: 'every',
    send: olderCartV2.read,
    selectForSender: dataOf,
  },
  /** Products that are bought together. */
  FBTAddToCart: {
    command: 'FBT_ADD_TO_CART',
    slot: 'FBTAddToCart',
    showsLoader: true,
    // Takes only the ids of the set, without quantities.
    send: (set: { skus: string[] }, token): Promise<OlderCart> =>
      post(getUrl(EndpointConst.CART_SETS), token, set),
    selectForSender: dataOf,
    ...changeRequest,
  },
  velmoOnlineAddToCart: {
    command: 'VELMO_ONLINE_ADD_TO_CART',
    slot: 'velmoOnlineAddToCart',
    showsLoader: false,
    // The constant is used without getUrl, so it must hold the complete address. Unlike the other
    // older requests that add products, this one can carry several lines with their own
    // quantities.
    send: (lines: { items: OlderLine[] }, token): Promise<OlderCart> =>
      post(EndpointConst.VELMO_ONLINE_ADD_TO_CART, token, lines),
    selectForSender: dataOf,
    ...changeRequest,
  },
});

/**
 * A function declaration, because the definitions above refer to it before this point; a const
 * would not be initialised yet. It uses otherCartRequests only when it runs, and by then the
 * object exists.
 */
function clearRxCart(): void {
  // Acts as if createRxCart had been answered with nothing, which clears the stored cart without a
  // request to the server.
  store.dispatch(otherCartRequests.signals.createRxCart.success({}));
}

/**
 * Only these commands are exported by name. The others, including those of the older services, are
 * reached through otherCartRequests.commands.
 */
export const { getCartFillers, getCartMarketingBanner, createRxCart, resetRxCart } =
  otherCartRequests.commands;
