import { hasLists } from '@/base/helpers/json';
import { removeNulls } from '@/base/helpers/removeNulls';
import { store } from '@/base/store/store';
import { serviceDataReducerSelector, updateIdentityLocalData } from '@/server/network/commonService';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, remove } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import { dataOf } from './answerParts';
import { customerHeader } from './catalogueAddress';
import type { PharmacyProduct } from './types';

interface ChangeParams {
  sku: string[];
  cart_type: string;
  wishlist_type: string;
  userId?: string;
  zones?: unknown;
}
export interface WishListChangeAnswer {
  status: number;
  body?: { message?: string };
}
export type SavedProduct = PharmacyProduct & {
  status: string;
  /** The quantity that the user wants. */
  qty?: number;
};
/**
 * A saved product in the service's format. It has two fields for sold out products; the first field that is set counts.
 */
interface SavedEntry extends SavedProduct {
  out_of_stock?: boolean;
  available_stock?: number;
}
export interface WishList {
  items: SavedEntry[];
  currency?: string;
}

interface WishListAnswer {
  /** A refusal has no list. */
  body: WishList | { items?: undefined };
}

/** Leaves out products that are no longer sold. The others get the stock fields of other lists. */
export const withoutDiscontinued = (items: readonly SavedEntry[]) =>
  removeNulls(items)
    .filter(({ status }) => `${status}` === '1')
    .map(({ out_of_stock, available_stock, ...product }): SavedProduct => {
      const { outOfStock = out_of_stock, inStock = true, availableStock = available_stock } = product;
      return { ...product, availableStock, inStock: outOfStock === undefined ? inStock : !outOfStock };
    });

declare module '@/server/network/commonService' {
  interface IdentityData {
    wishListItems?: SavedEntry[];
  }
}

const getUrl = () => EndpointConst.BASE_URL + EndpointConst.CART_WISH_LIST;

/** The sender of a change gets the shop's message. */
const getMessage = ({ body }: WishListChangeAnswer) => body?.message;

/** Requests for the products that the user has saved for later. */
export const wishList = defineRequests('epharmacy', {
  getWishList: {
    command: 'GET_WISH_LIST',
    slot: 'getWishList',
    showsLoader: false,
    send: (
      { userId, ...query }: { userId: string; wishlist_type: string; zones?: unknown },
      token,
    ): Promise<WishListAnswer> => get(getUrl() + getQuery(query), token, undefined, customerHeader(userId)),
    // After a refusal the stored list stays, as after a failure.
    selectForStore: (answer: WishListAnswer) =>
      answer.body?.items ? answer : store.getState().epharmacy.getWishList?.data,
    keepsDataOnFailure: true,
    isValid: hasLists('body.items'),
    selectForSender: ({ body }: WishListAnswer) => body,
    // The identity service also returns this list, so it is stored in that part.
    onStored: (_: unknown, _command: object, { body }: WishListAnswer) =>
      body?.items && void store.dispatch(updateIdentityLocalData({ wishListItems: [...body.items] })),
  },
  addToWishList: {
    command: 'ADD_TO_WISH_LIST',
    slot: 'addToWishList',
    showsLoader: true,
    take: 'every',
    send: (
      { userId, ...product }: ChangeParams & { wishlist_name: string; is_default: boolean },
      token,
    ): Promise<WishListChangeAnswer> => post(getUrl(), token, product, customerHeader(userId)),
    select: getMessage,
  },
  removeFromWishList: {
    command: 'REMOVE_FROM_WISH_LIST',
    slot: 'removeFromWishList',
    showsLoader: false,
    take: 'every',
    // With `add_to_cart` the product moves from the list to the cart.
    send: (
      { userId, ...product }: ChangeParams & { addToCart?: false; add_to_cart?: boolean },
      token,
    ): Promise<WishListChangeAnswer> => remove(getUrl(), token, product, customerHeader(userId)),
    select: getMessage,
  },
  getWishListSkuIDs: {
    command: 'GET_WISH_LIST_SKU_IDS',
    slot: 'getWishListSkuIDs',
    showsLoader: false,
    take: 'every',
    send: (_: void, token): Promise<{ data?: string[] }> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_WISH_LIST_SKU_IDS, token),
    selectForSender: dataOf,
  },
});

export const { getWishList, addToWishList, removeFromWishList } = wishList.commands;

/** Applies a change that the shop has confirmed to the stored list, without reading the list again. */
export function updateStoredWishList(skus: readonly string[], isSaved: boolean) {
  const state = store.getState();
  const storedAnswer = state.epharmacy.getWishList?.data as WishListAnswer | undefined;
  const others = (items: readonly SavedEntry[] = []) => items.filter(({ sku }) => !skus.includes(sku));
  const added = isSaved ? skus.map(sku => ({ sku, status: '1' }) as SavedEntry) : [];
  const body = { ...storedAnswer?.body, items: [...others(storedAnswer?.body?.items), ...added] };
  store.dispatch(wishList.signals.getWishList.success({ ...storedAnswer, body }));
  const { wishListItems } = serviceDataReducerSelector(state);
  // The page of saved products needs more than the sku of a new product, so here only removed products are updated.
  if (wishListItems && !isSaved)
    store.dispatch(updateIdentityLocalData({ wishListItems: others(wishListItems) }));
}
