import { hasLists } from '@/base/helpers/json';
import { withoutNulls } from '@/base/helpers/withoutNulls';
import { store } from '@/base/store/handle';
import { getQuery } from '@/server/network/address';
import { serviceDataReducerSelector, updateIdentityLocalData } from '@/server/network/commonService';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, remove } from '@/server/network/send';
import { dataOf } from './answerParts';
import { customer } from './catalogueAddress';
import type { PharmacyProduct } from './types';

interface Change {
  sku: string[];
  cart_type: string;
  wishlist_type: string;
  userId?: string;
  zones?: unknown;
}
export interface Changed {
  status: number;
  body?: { message?: string };
}
export type SavedProduct = PharmacyProduct & {
  status: string;
  /** How many of it somebody wants. */
  qty?: number;
};
/**
 * A saved product as the service writes it. It has two fields for sold out products; the first one that is set counts.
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

/** The saved products that are still sold, in the form of other lists. Others have a status other than "1". */
export const stillSold = (items: readonly SavedEntry[]) =>
  withoutNulls(items)
    .filter(({ status }) => status === '1')
    .map(({ out_of_stock, available_stock, ...product }): SavedProduct => {
      const { outOfStock = out_of_stock, inStock = true, availableStock = available_stock } = product;
      return { ...product, availableStock, inStock: outOfStock === undefined ? inStock : !outOfStock };
    });

declare module '@/server/network/commonService' {
  interface IdentityData {
    wishListItems?: SavedEntry[];
  }
}

const address = () => EndpointConst.BASE_URL + EndpointConst.CART_WISH_LIST;

/** Whoever asks for a change gets the shop's message. */
const message = ({ body }: Changed) => body?.message;

/** The products that somebody has saved for later. */
export const wishList = defineRequests('epharmacy', {
  getWishList: {
    command: 'GET_WISH_LIST',
    slot: 'getWishList',
    showsLoader: false,
    send: (
      { userId, ...wanted }: { userId: string; wishlist_type: string; zones?: unknown },
      token,
    ): Promise<WishListAnswer> => get(address() + getQuery(wanted), token, undefined, customer(userId)),
    // After a refusal what is known stays, as after a failure.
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
      { userId, ...product }: Change & { wishlist_name: string; is_default: boolean },
      token,
    ): Promise<Changed> => post(address(), token, product, customer(userId)),
    select: message,
  },
  removeFromWishList: {
    command: 'REMOVE_FROM_WISH_LIST',
    slot: 'removeFromWishList',
    showsLoader: false,
    take: 'every',
    // With `add_to_cart` the product moves from the list to the cart.
    send: (
      { userId, ...product }: Change & { addToCart?: false; add_to_cart?: boolean },
      token,
    ): Promise<Changed> => remove(address(), token, product, customer(userId)),
    select: message,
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

/** Changes the known list as the shop has confirmed it, without asking for it. */
export function noteSaved(skus: readonly string[], isKept: boolean) {
  const state = store.getState();
  const known = state.epharmacy.getWishList?.data as WishListAnswer | undefined;
  const others = (items: readonly SavedEntry[] = []) => items.filter(({ sku }) => !skus.includes(sku));
  const added = isKept ? skus.map(sku => ({ sku, status: '1' }) as SavedEntry) : [];
  const body = { ...known?.body, items: [...others(known?.body?.items), ...added] };
  store.dispatch(wishList.signals.getWishList.success({ ...known, body }));
  const { wishListItems } = serviceDataReducerSelector(state);
  // The page of saved products needs more of a new one than its number.
  if (wishListItems && !isKept)
    store.dispatch(updateIdentityLocalData({ wishListItems: others(wishListItems) }));
}
