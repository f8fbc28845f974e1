import type { Coordinates } from '@/platform/position';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { enhanceWithSesionIdAndUserId } from '@/server/network/options';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { buildUrlWithoutEmptyValues, buildUrl, recordUrl } from '@/server/network/url';
import { storeCareCart, type CareCart } from './cartRecord';

/** The owner of the cart. A guest has no id, and is recognised by the phone. */
interface CartOwner {
  userId?: string;
}
type CartParams = CartOwner & { cartId: string };

/** A new entry. Its times say how long the server keeps it. */
interface NewEntry {
  productId: string;
  productName: string;
  productDesc?: string;
  quantity: number;
  price?: number | string;
  startTime: string;
  endTime: string;
  cartType: string;
}

/** A part of a day in which a visit can begin. */
export interface HomecareSlotPeriod {
  /** "HH:mm" */
  fromTime: string;
  availability?: boolean;
  displayText?: string;
}
export type HomecareSlotDate = { date: string } & Record<string, HomecareSlotPeriod | string>;

/** Services that fit into one visit, and the days on which it can take place. */
export interface HomecareSlotGroup {
  services: { id: string; packageId?: string }[];
  availableDates?: HomecareSlotDate[];
}

const getOwnerHeaders = ({ userId }: CartOwner) => enhanceWithSesionIdAndUserId({}, userId).headers;
const getBaseUrl = () => EndpointConst.HOMECARE_CART_API;
/** The URL of one cart. `recordUrl` refuses an empty id, which would address all carts. */
const getCartUrl = ({ cartId }: CartParams) => recordUrl(getBaseUrl(), cartId);

interface SlotAnswer<Content> {
  response?: { data?: Content };
}
type SlotsQuery = Coordinates & { services: string };
const getSlotsUrl = (path: string, query: object) =>
  buildUrlWithoutEmptyValues(EndpointConst.HOMECARE_SEARCH_API + path, { ...query });
const getGroups = ({ response }: SlotAnswer<HomecareSlotGroup[]>) => response?.data ?? [];
/**
 * Reads into how many visits the services fit, and the free times of each visit. `services` are ids with commas between
 * them.
 */
const separateVisitsRequest = {
  send: (params: SlotsQuery, token: TokenRecord): Promise<SlotAnswer<HomecareSlotGroup[]>> =>
    get(getSlotsUrl(EndpointConst.HOMECARE_MAIN_SLOT_CART, { ...params, sameSlot: false }), token),
  requiredFields: ['response.data[].services', 'response.data[].availableDates[].date'],
  selectForStore: (data: SlotAnswer<HomecareSlotGroup[]>) => ({ data }),
};
const getDates = ({ response }: SlotAnswer<{ availableDates?: HomecareSlotDate[] }>) =>
  response?.data?.availableDates ?? [];

/** Requests for the cart of services at home. A guest has a cart, too. */
export const careCart = defineRequests('homecare', {
  getHcCart: {
    command: 'GET_HC_CART',
    slot: 'getHcCart',
    // Prices differ from place to place.
    send: ({ zone = '', ...cart }: CartParams & { zone?: string }, token): Promise<CareCart> =>
      get(buildUrlWithoutEmptyValues(getCartUrl(cart), { zone }), token, undefined, getOwnerHeaders(cart)),
    onStored: storeCareCart,
  },
  updateCart: {
    command: 'UPDATE_CART',
    slot: 'updateCart',
    send: (
      { quantity, entryNo, ...cart }: CartParams & { quantity: number; entryNo: number },
      token,
    ): Promise<CareCart> => put(getCartUrl(cart), token, { quantity, entryNo }, getOwnerHeaders(cart)),
    onStored: storeCareCart,
  },
  /** The cart of a guest becomes the cart of the account after the sign-in. */
  updateCartMapUser: {
    command: 'UPDATE_CART_MAP_USER',
    slot: 'updateCartMapUser',
    send: (cart: CartParams, token): Promise<CareCart> =>
      put(`${getCartUrl(cart)}/map-user`, token, undefined, getOwnerHeaders(cart)),
  },
  createCart: {
    command: 'CREATE_CART',
    slot: 'createCart',
    send: ({ userId, ...entry }: CartOwner & NewEntry, token): Promise<CareCart> =>
      post(getBaseUrl(), token, entry, getOwnerHeaders({ userId })),
    onStored: storeCareCart,
  },
  deleteCart: {
    command: 'DELETE_CART',
    slot: 'deleteCart',
    send: (cart: CartParams, token): Promise<CareCart> =>
      remove(getCartUrl(cart), token, undefined, getOwnerHeaders(cart)),
    onStored: () => storeCareCart({ count: 0 }),
  },
  deleteCartEntryNumber: {
    command: 'DELETE_CART_ENTRY_NUMBER',
    slot: 'deleteCartEntryNumber',
    send: ({ entryNo, ...cart }: CartParams & { entryNo: number }, token): Promise<CareCart> =>
      remove(recordUrl(`${getCartUrl(cart)}/`, String(entryNo)), token, undefined, getOwnerHeaders(cart)),
    onStored: storeCareCart,
  },
  deleteMultipleCartEntryNumber: {
    command: 'DELETE_MULTIPLE_CART_ENTRY_NUMBER',
    slot: 'deleteMultipleCartEntryNumber',
    send: ({ itemIDs = [], ...cart }: CartParams & { itemIDs?: number[] }, token): Promise<CareCart> =>
      post(`${getCartUrl(cart)}/delete`, token, itemIDs, getOwnerHeaders(cart)),
    onStored: storeCareCart,
  },
  /** Also returns the cart's id, which a new phone doesn't know. */
  getCartCount: {
    command: 'GET_CART_COUNT',
    slot: 'getCartCount',
    send: (
      { cartType, ...owner }: CartOwner & { cartType: string },
      token,
    ): Promise<CareCart & { status: number }> =>
      get(buildUrl(`${getBaseUrl()}count`, { cartType }), token, undefined, getOwnerHeaders(owner)),
    onStored: storeCareCart,
  },
  getCartSlot: {
    command: 'GET_CART_SLOT',
    slot: 'getCartSlot',
    send: (params: SlotsQuery, token): Promise<SlotAnswer<{ availableDates?: HomecareSlotDate[] }>> =>
      get(getSlotsUrl(EndpointConst.HOMECARE_SLOT_CART, params), token),
    requiredFields: 'response.data.availableDates[].date',
  },
  /** The days on which all services could be done in one visit. */
  getMainCartSlot: {
    command: 'GET_MAIN_CART_SLOT',
    slot: 'getMainCartSlot',
    send: (params: SlotsQuery, token): Promise<SlotAnswer<{ availableDates?: HomecareSlotDate[] }>> =>
      get(getSlotsUrl(EndpointConst.HOMECARE_MAIN_SLOT_CART, { ...params, sameSlot: true }), token),
    requiredFields: 'response.data.availableDates[].date',
    select: getDates,
  },
  getIndividualCartSlot: {
    command: 'GET_INDIVIDUAL_CART_SLOT',
    slot: 'getIndividualCartSlot',
    ...separateVisitsRequest,
  },
  /** Services that aren't offered at the place are in none of the visits. */
  getIndividualCartSlotEvery: {
    command: 'GET_INDIVIDUAL_CART_SLOT_EVERY',
    signal: 'GET_INDIVIDUAL_CART_SLOT_API_EVERY',
    slot: 'getIndividualCartSlotEvery',
    take: 'every',
    ...separateVisitsRequest,
    select: getGroups,
  },
});

export const {
  getHcCart,
  updateCartMapUser,
  createCart,
  deleteCartEntryNumber,
  deleteMultipleCartEntryNumber,
  getCartCount,
  getMainCartSlot,
  getIndividualCartSlotEvery,
} = careCart.commands;
