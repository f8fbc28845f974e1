import { buildUrlWithoutEmptyValues, buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { enhanceWithSesionIdAndUserId } from '@/server/network/options';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import type { Coordinates } from '@/platform/position';
import { keepCareCart as keepCart, type CareCart } from './cartRecord';

/** Whose cart it is: a guest has no id, and is known by the phone. */
interface Person {
  userId?: string;
}
type InCart = Person & { cartId: string };

/** A new entry; its times say how long the wish is kept. */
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

/** A part of a day in which somebody could come. */
export interface HomecareSlotPeriod {
  /** "HH:mm" */
  fromTime: string;
  availability?: boolean;
  displayText?: string;
}
export type HomecareSlotDate = { date: string } & Record<string, HomecareSlotPeriod | string>;

/** Services that fit into one visit, and when that can be. */
export interface HomecareSlotGroup {
  services: { id: string; packageId?: string }[];
  availableDates: HomecareSlotDate[];
}

const customer = ({ userId }: Person) => enhanceWithSesionIdAndUserId({}, userId).headers;
const base = () => EndpointConst.HOMECARE_CART_API;
/** The address of one cart. `recordUrl` refuses an empty id, which would address all carts. */
const cartAt = ({ cartId }: InCart) => recordUrl(base(), cartId);

interface Times<Content> {
  response?: { data?: Content };
}
type Wanted = Coordinates & { services: string };
const slots = (path: string, wanted: object) =>
  buildUrlWithoutEmptyValues(EndpointConst.HOMECARE_SEARCH_API + path, { ...wanted });
const groupsIn = ({ response }: Times<HomecareSlotGroup[]>) => response?.data ?? [];
/** The visits that they take, and when each can be. `services` are ids with commas between them. */
const individual = {
  send: (wanted: Wanted, token: TokenRecord): Promise<Times<HomecareSlotGroup[]>> =>
    get(slots(EndpointConst.HOMECARE_MAIN_SLOT_CART, { ...wanted, sameSlot: false }), token),
  requiredFields: ['response.data[].services', 'response.data[].availableDates[].date'],
  selectForStore: (data: Times<HomecareSlotGroup[]>) => ({ data }),
};
const datesIn = ({ response }: Times<{ availableDates?: HomecareSlotDate[] }>) =>
  response?.data?.availableDates ?? [];

/** What somebody wants to have done at home. A guest has a cart too. */
export const careCart = defineRequests('homecare', {
  getHcCart: {
    command: 'GET_HC_CART',
    slot: 'getHcCart',
    // Prices differ from place to place.
    send: ({ zone = '', ...cart }: InCart & { zone?: string }, token): Promise<CareCart> =>
      get(buildUrlWithoutEmptyValues(cartAt(cart), { zone }), token, undefined, customer(cart)),
    onStored: keepCart,
  },
  updateCart: {
    command: 'UPDATE_CART',
    slot: 'updateCart',
    send: (
      { quantity, entryNo, ...cart }: InCart & { quantity: number; entryNo: number },
      token,
    ): Promise<CareCart> => put(cartAt(cart), token, { quantity, entryNo }, customer(cart)),
    onStored: keepCart,
  },
  /** What a guest has chosen becomes the cart of the person who has signed in. */
  updateCartMapUser: {
    command: 'UPDATE_CART_MAP_USER',
    slot: 'updateCartMapUser',
    send: (cart: InCart, token): Promise<CareCart> =>
      put(`${cartAt(cart)}/map-user`, token, undefined, customer(cart)),
  },
  createCart: {
    command: 'CREATE_CART',
    slot: 'createCart',
    send: ({ userId, ...entry }: Person & NewEntry, token): Promise<CareCart> =>
      post(base(), token, entry, customer({ userId })),
    onStored: keepCart,
  },
  deleteCart: {
    command: 'DELETE_CART',
    slot: 'deleteCart',
    send: (cart: InCart, token): Promise<CareCart> => remove(cartAt(cart), token, undefined, customer(cart)),
    onStored: () => keepCart({ count: 0 }),
  },
  deleteCartEntryNumber: {
    command: 'DELETE_CART_ENTRY_NUMBER',
    slot: 'deleteCartEntryNumber',
    send: ({ entryNo, ...cart }: InCart & { entryNo: number }, token): Promise<CareCart> =>
      remove(recordUrl(`${cartAt(cart)}/`, String(entryNo)), token, undefined, customer(cart)),
    onStored: keepCart,
  },
  deleteMultipleCartEntryNumber: {
    command: 'DELETE_MULTIPLE_CART_ENTRY_NUMBER',
    slot: 'deleteMultipleCartEntryNumber',
    send: ({ itemIDs = [], ...cart }: InCart & { itemIDs?: number[] }, token): Promise<CareCart> =>
      post(`${cartAt(cart)}/delete`, token, itemIDs, customer(cart)),
    onStored: keepCart,
  },
  /** Also returns the cart's id, which a new phone doesn't know. */
  getCartCount: {
    command: 'GET_CART_COUNT',
    slot: 'getCartCount',
    send: (
      { cartType, ...person }: Person & { cartType: string },
      token,
    ): Promise<CareCart & { status: number }> =>
      get(buildUrl(`${base()}count`, { cartType }), token, undefined, customer(person)),
    onStored: keepCart,
  },
  getCartSlot: {
    command: 'GET_CART_SLOT',
    slot: 'getCartSlot',
    send: (wanted: Wanted, token): Promise<Times<{ availableDates?: HomecareSlotDate[] }>> =>
      get(slots(EndpointConst.HOMECARE_SLOT_CART, wanted), token),
    requiredFields: 'response.data.availableDates[].date',
  },
  /** When all of them could be done in one visit. */
  getMainCartSlot: {
    command: 'GET_MAIN_CART_SLOT',
    slot: 'getMainCartSlot',
    send: (wanted: Wanted, token): Promise<Times<{ availableDates?: HomecareSlotDate[] }>> =>
      get(slots(EndpointConst.HOMECARE_MAIN_SLOT_CART, { ...wanted, sameSlot: true }), token),
    requiredFields: 'response.data.availableDates[].date',
    select: datesIn,
  },
  getIndividualCartSlot: {
    command: 'GET_INDIVIDUAL_CART_SLOT',
    slot: 'getIndividualCartSlot',
    ...individual,
  },
  /** What isn't offered at the place is in none of the visits. */
  getIndividualCartSlotEvery: {
    command: 'GET_INDIVIDUAL_CART_SLOT_EVERY',
    signal: 'GET_INDIVIDUAL_CART_SLOT_API_EVERY',
    slot: 'getIndividualCartSlotEvery',
    take: 'every',
    ...individual,
    select: groupsIn,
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
