import { hasLists } from '@/base/helpers/json';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import {
  createActionCreator,
  createDeltaAction,
  createSignalAction,
  type RequestState,
} from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import { get, post, put } from './send';
import { getQuery } from './url';

/** The user's data at the identity service, by sections. Each feature adds the sections that it shows. */
export interface IdentityData {}

/** The user, the requested sections, and further parameters of the service. */
type IdentityParams = { userId: string } & Partial<
  Record<'address' | 'wishlist' | 'savedCards' | 'loyaltyPoints' | 'refreshCache', boolean>
> &
  Record<string, unknown>;

interface Locale {
  userId: string;
  data: { languageCode?: string | null; countryCode?: string | null };
}

const GET_COMMON_SERVICE_DATA_API = createSignalAction('GET_COMMON_SERVICE_DATA_API');

/** The stored data, with these sections replaced. */
const mergeSections = (sections?: IdentityData): IdentityData => ({
  ...store.getState().velmocore.getCommonServiceData?.data?.body,
  ...sections,
});

export const commonService = defineRequests('velmocore', {
  getCommonServiceData: {
    command: 'GET_COMMON_SERVICE_DATA',
    slot: 'getCommonServiceData',
    showsLoader: false,
    // Several components request different sections at the same time.
    take: 'every',
    send: (
      { userId, ...sections }: IdentityParams,
      token,
    ): Promise<{ status: number; body?: IdentityData }> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.IDENTITY_SERVICE_BASE_URL +
          encodeURIComponent(userId) +
          getQuery(sections),
        token,
      ),
    selectForStore: (answer: { status: number; body?: IdentityData }) => ({
      ...answer,
      body: mergeSections(answer.body),
    }),
    isValid: hasLists('body.addresses', 'body.savedCards', 'body.wishListItems'),
  },
  updateIdentityLocalData: {
    command: 'UPDATE_IDENTITY_LOCAL_DATA',
    runWorker(sections: IdentityData) {
      const storedData = store.getState().velmocore.getCommonServiceData?.data;
      store.dispatch(GET_COMMON_SERVICE_DATA_API.progress({ ...storedData, body: mergeSections(sections) }));
    },
  },
  resetIdentityLocalData: {
    command: 'RESET_IDENTITY_LOCAL_DATA',
    runWorker: () => void store.dispatch(GET_COMMON_SERVICE_DATA_API.clear()),
  },
  updateLocaleData: {
    command: 'UPDATE_LOCALE_DATA',
    slot: 'updateLocaleData',
    // A sign-in sends this request once for each profile of the account.
    take: 'every',
    send: ({ userId, data }: Locale, token) =>
      put(EndpointConst.BASE_URL + EndpointConst.LOCALE_UPDATE_URL + encodeURIComponent(userId), token, data),
  },
  captureAreaLead: {
    command: 'CAPTURE_AREA_LEAD',
    slot: 'captureAreaLead',
    send: (lead: Record<string, unknown> = {}, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.OUT_OF_SERVICE, token, lead),
  },
});

export const { getCommonServiceData, updateIdentityLocalData, updateLocaleData, captureAreaLead } =
  commonService.commands;

const serviceInitialState = {
  notifications: [] as unknown[],
  loyaltyPoints: [] as unknown[],
  healthProfile: [] as unknown[],
  address: [] as unknown[],
  savedCards: [] as unknown[],
  wishlist: [] as unknown[],
  insurance: [] as unknown[],
  myPackages: [] as unknown[],
};
type ServiceData = Partial<typeof serviceInitialState>;

/** @public Replaces all data that pages outside this repository have stored here. */
export const WISHLIST_DATA = createDeltaAction('WISHLIST_DATA');
const SET_COMMON_SERVICE_DATA = createDeltaAction('SET_COMMON_SERVICE_DATA');
/** @public */
export const setCommonServiceData = createActionCreator<ServiceData>(SET_COMMON_SERVICE_DATA);

/** The data that these pages store for each other. No screen in this repository reads it. */
export const commonServiceDataPart: StatePart<ServiceData> = {
  path: ['epharmacyNotPersist', 'commonServiceData'],
  initial: serviceInitialState,
  on: {
    [SET_COMMON_SERVICE_DATA]: (current, { data }: { data?: ServiceData }) => ({ ...current, ...data }),
    [WISHLIST_DATA]: (_, { data }: { data?: ServiceData }) => ({ ...data }),
    [createDeltaAction('RESET_IDENTITY_LOCAL_DATA')]: () => serviceInitialState,
  },
  reset: resetOnLeave('account', serviceInitialState),
  // The data can include cards and health readings, so it is never stored on the device.
  isMemoryOnly: true,
};

declare module '@/base/store/state' {
  interface EpharmacyNotPersist {
    commonServiceData: ServiceData;
  }
  interface RootState {
    epharmacyNotPersist: EpharmacyNotPersist;
  }
  interface CoreSlots {
    getCommonServiceData?: RequestState<{ status?: number; body?: IdentityData }>;
  }
  interface PharmacySlots {
    getWishListSkuIDs?: RequestState<{ data?: string[] }>;
    getWishList?: RequestState<{ body?: { items?: { sku: string; status?: string }[] } }>;
  }
}

const emptyData: Record<string, never> = Object.freeze({});
const noItems: readonly { sku: string; status?: string }[] = Object.freeze([]);

export const serviceDataReducerSelector = (state: RootState): IdentityData =>
  state.velmocore.getCommonServiceData?.data?.body ?? emptyData;

/** @public */
export const commonServiceSelector = (state: RootState) => state.epharmacyNotPersist.commonServiceData;

const noSkus: readonly string[] = Object.freeze([]);
/** @public The skus on the pharmacy's wish list. */
export const wishListSelector = (state: RootState) => state.epharmacy.getWishListSkuIDs?.data?.data ?? noSkus;

interface WishListMap {
  data: Record<string, { sku: string }>;
}
const maps = new WeakMap<object, WishListMap>();

/** The products on the pharmacy's wish list by their sku, as of the last request for the list. */
export function wishListMapSelector(state: RootState): WishListMap {
  const list = state.epharmacy.getWishList?.data?.body?.items ?? noItems;
  const cachedMap = maps.get(list);
  if (cachedMap) return cachedMap;
  // Products that are no longer sold have another status.
  const available = list.filter(({ status }) => `${status}` === '1');
  const map = { data: Object.fromEntries(available.map(({ sku }) => [sku, { sku }])) };
  maps.set(list, map);
  return map;
}
