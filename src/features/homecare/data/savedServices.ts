/*
 * Saves services for later, removes them, and reads them back in two steps: first the saved ids,
 * then what the catalogue says about them. The answers are kept in the slots of `savedServices`,
 * where the two selectors at the end read them in the server's own shape, not in the shape that
 * `select` gives. If the server reports that there are no ids, the first step also empties the
 * stored details.
 */
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import type { Coordinates } from '@/platform/position';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, remove } from '@/server/network/send';
import { buildUrlWithoutEmptyValues, recordUrl } from '@/server/network/url';
import type { HomecareItem } from './services';

interface SavedItem {
  itemID: HomecareItem['hisid'];
}

/**
 * Ids can be numbers or texts, and `recordUrl` gets a text in both cases, so 7 and "7" lead to the
 * same URL.
 */
const getItemUrl = (path: string, { itemID }: SavedItem) =>
  recordUrl(EndpointConst.BASE_URL + path, String(itemID));

/** Ids of entries that have lost their id. */
const invalidIds = ['', 'null', 'undefined'];

interface SavedIds {
  data?: Record<string, string | number> | null;
}

/** Requests for the services and packages at home that the user has saved for later. */
const savedServices = defineRequests('homecare', {
  addToWishHomecareList: {
    command: 'ADD_TO_WISH_HOMECARE_LIST',
    slot: 'addToWishHomecareList',
    take: 'every',
    // The id is already in the URL, so the request has no body.
    send: (item: SavedItem, token) => post(getItemUrl(EndpointConst.ADD_TO_WISH_HOMECARE_LIST, item), token),
  },
  removeFromWishHomecareList: {
    command: 'REMOVE_FROM_WISH_HOMECARE_LIST',
    slot: 'removeFromWishHomecareList',
    take: 'every',
    send: (item: SavedItem, token) =>
      remove(getItemUrl(EndpointConst.REMOVE_FROM_WISH_HOMECARE_LIST, item), token),
  },
  getWishListHomecareSkuIDs: {
    command: 'GET_WISH_LIST_HOMECARE_SKU_IDS',
    slot: 'getWishListHomecareSkuIDs',
    take: 'every',
    // The ids are the values of an object. Null means that there are none.
    send: (_: void, token): Promise<SavedIds> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_WISH_LIST_HOMECARE_SKU_IDS, token),
    keepsNulls: true,
    // Gives the record with its keys, and with invalid ids still in it. `select` below gives the
    // cleaned list.
    selectForSender: ({ data }: SavedIds) => data ?? {},
    // Values become texts before the filter, so a real null is dropped just like the text "null".
    // For example, `{ a: 12, b: null, c: 'HC4' }` gives `['12', 'HC4']`. Duplicates stay.
    select: ({ data }: SavedIds) =>
      Object.values(data ?? {})
        .map(String)
        .filter(id => !invalidIds.includes(id)),
    // Without this, details of services that are no longer saved would stay in the store. Only
    // null counts: a missing `data` changes nothing. The callback may use `savedServices` because
    // it runs after the constant has been set.
    onStored: ({ data }: { data?: object | null }): void => {
      if (data === null) store.dispatch(savedServices.signals.getWishHomecareList.success([]));
    },
  },
  getWishHomecareList: {
    command: 'GET_WISH_HOMECARE_LIST',
    slot: 'getWishHomecareList',
    send: (
      params: Coordinates & { ids: string; reschedule: true },
      token,
    ): Promise<{ response?: HomecareItem[] }> =>
      get(
        buildUrlWithoutEmptyValues(
          EndpointConst.HOMECARE_SEARCH_API + EndpointConst.HOMECARE_SERVICE_CATEGORIES_DETAIL,
          {
            ...params,
          },
        ),
        token,
      ),
    select: ({ response = [] }: { response?: HomecareItem[] }) => response,
  },
});

export const {
  addToWishHomecareList,
  removeFromWishHomecareList,
  getWishListHomecareSkuIDs,
  getWishHomecareList,
} = savedServices.commands;

/**
 * One shared list, so that the selectors return the same object while nothing is stored. A new
 * `[]` on each call would look like a change to components that compare by reference.
 */
const none: readonly HomecareItem[] = [];

/**
 * The saved ids, as the values of a record.
 * @public
 */
export const wishListHomecareSelector = () => (state: RootState) =>
  savedServices.slots.getWishListHomecareSkuIDs(state).data?.data ?? none;

/**
 * What the catalogue says about the saved services.
 * @public
 */
export const wishListDetailHomecareSelector = () => (state: RootState) =>
  savedServices.slots.getWishHomecareList(state).data?.response ?? none;
