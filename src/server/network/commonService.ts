import { hasLists } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import {
  createActionCreator,
  createDeltaAction,
  createSignalAction,
  type RequestState,
} from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { getQuery } from './address';
import { EndpointConst } from './endpoints/endpoints';
import { defineRequests } from './defineRequests';
import { get, post, put } from './send';

/** What the identity service keeps of a person, by sections. Each is added by the feature that shows it. */
export interface IdentityData {}

/** The person, the sections asked for, and whatever else the service is to know. */
type Wanted = { userId: string } & Partial<
  Record<'address' | 'wishlist' | 'savedCards' | 'loyaltyPoints' | 'refreshCache', boolean>
> &
  Record<string, unknown>;

interface Locale {
  userId: string;
  data: { languageCode?: string | null; countryCode?: string | null };
}

const GET_COMMON_SERVICE_DATA_API = createSignalAction('GET_COMMON_SERVICE_DATA_API');

/** What is stored, with these sections replaced. */
const withKept = (sections?: IdentityData): IdentityData => ({
  ...store.getState().velmocore.getCommonServiceData?.data?.body,
  ...sections,
});

export const commonService = defineRequests('velmocore', {
  getCommonServiceData: {
    command: 'GET_COMMON_SERVICE_DATA',
    slot: 'getCommonServiceData',
    showsLoader: false,
    // Several readers ask for sections of their own at the same time.
    take: 'every',
    send: ({ userId, ...wanted }: Wanted, token): Promise<{ status: number; body?: IdentityData }> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.IDENTITY_SERVICE_BASE_URL +
          encodeURIComponent(userId) +
          getQuery(wanted),
        token,
      ),
    selectForStore: (answer: { status: number; body?: IdentityData }) => ({
      ...answer,
      body: withKept(answer.body),
    }),
    isValid: hasLists('body.addresses', 'body.savedCards', 'body.wishListItems'),
  },
  updateIdentityLocalData: {
    command: 'UPDATE_IDENTITY_LOCAL_DATA',
    runWorker(sections: IdentityData) {
      const kept = store.getState().velmocore.getCommonServiceData?.data;
      store.dispatch(GET_COMMON_SERVICE_DATA_API.progress({ ...kept, body: withKept(sections) }));
    },
  },
  resetIdentityLocalData: {
    command: 'RESET_IDENTITY_LOCAL_DATA',
    runWorker: () => void store.dispatch(GET_COMMON_SERVICE_DATA_API.clear()),
  },
  updateLocaleData: {
    command: 'UPDATE_LOCALE_DATA',
    slot: 'updateLocaleData',
    // A sign-in sends it once for each profile of the account.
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

/** @public Takes the place of all that pages outside this repository have kept there. */
export const WISHLIST_DATA = createDeltaAction('WISHLIST_DATA');
const SET_COMMON_SERVICE_DATA = createDeltaAction('SET_COMMON_SERVICE_DATA');
/** @public */
export const setCommonServiceData = createActionCreator<ServiceData>(SET_COMMON_SERVICE_DATA);

/** What such pages keep of a person for each other. No screen here reads it. */
export const commonServiceDataPart: StatePart<ServiceData> = {
  path: ['epharmacyNotPersist', 'commonServiceData'],
  initial: serviceInitialState,
  on: {
    [SET_COMMON_SERVICE_DATA]: (kept, { data }: { data?: ServiceData }) => ({ ...kept, ...data }),
    [WISHLIST_DATA]: (_, { data }: { data?: ServiceData }) => ({ ...data }),
    [createDeltaAction('RESET_IDENTITY_LOCAL_DATA')]: () => serviceInitialState,
  },
  leave: resetOnLeave('account', serviceInitialState),
  // It has a place for cards and readings.
  isOfRun: true,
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

const nothing: Record<string, never> = Object.freeze({});
const noItems: readonly { sku: string; status?: string }[] = Object.freeze([]);

export const serviceDataReducerSelector = (state: RootState): IdentityData =>
  state.velmocore.getCommonServiceData?.data?.body ?? nothing;

/** @public */
export const commonServiceSelector = (state: RootState) => state.epharmacyNotPersist.commonServiceData;

const noSkus: readonly string[] = Object.freeze([]);
/** @public The skus on the pharmacy's wish list. */
export const wishListSelector = (state: RootState) => state.epharmacy.getWishListSkuIDs?.data?.data ?? noSkus;

interface WishListMap {
  data: Record<string, { sku: string }>;
}
const maps = new WeakMap<object, WishListMap>();

/** The products on the pharmacy's wish list by their sku, as the list was last read. */
export function wishListMapSelector(state: RootState): WishListMap {
  const list = state.epharmacy.getWishList?.data?.body?.items ?? noItems;
  const known = maps.get(list);
  if (known) return known;
  // What is no longer sold has another status.
  const sold = list.filter(({ status }) => status === '1');
  const map = { data: Object.fromEntries(sold.map(({ sku }) => [sku, { sku }])) };
  maps.set(list, map);
  return map;
}
