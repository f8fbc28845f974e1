import { store } from '@/base/store/handle';
import type { StatePart } from '@/base/store/parts';
import {
  createActionCreator,
  createDeltaAction,
  createSignalAction,
  type RequestState,
} from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { getQuery } from './address';
import { EndpointConst } from './endpoints/endpoints';
import { requests } from './requests';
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

export const commonService = requests('velmocore', {
  getCommonServiceData: {
    command: 'GET_COMMON_SERVICE_DATA',
    signal: 'GET_COMMON_SERVICE_DATA_API',
    slot: 'getCommonServiceData',
    // Several readers ask for sections of their own at the same time.
    serve: 'every',
    send: ({ userId, ...wanted }: Wanted, token): Promise<{ status: number; body?: IdentityData }> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.IDENTITY_SERVICE_BASE_URL +
          encodeURIComponent(userId) +
          getQuery(wanted),
        token,
      ),
    keeps: (answer: { status: number; body?: IdentityData }) => ({ ...answer, body: withKept(answer.body) }),
  },
  updateIdentityLocalData: {
    command: 'UPDATE_IDENTITY_LOCAL_DATA',
    work(sections: IdentityData) {
      const kept = store.getState().velmocore.getCommonServiceData?.data;
      store.dispatch(GET_COMMON_SERVICE_DATA_API.progress({ ...kept, body: withKept(sections) }));
    },
  },
  resetIdentityLocalData: {
    command: 'RESET_IDENTITY_LOCAL_DATA',
    work() {
      store.dispatch(GET_COMMON_SERVICE_DATA_API.clear());
    },
  },
  updateLocaleData: {
    command: 'UPDATE_LOCALE_DATA',
    signal: 'UPDATE_LOCALE_DATA_API',
    slot: 'updateLocaleData',
    // A sign-in sends it once for each profile of the account.
    serve: 'every',
    send: ({ userId, data }: Locale, token) =>
      put(EndpointConst.BASE_URL + EndpointConst.LOCALE_UPDATE_URL + encodeURIComponent(userId), token, data),
  },
  captureAreaLead: {
    command: 'CAPTURE_AREA_LEAD',
    signal: 'CAPTURE_AREA_LEAD_API',
    slot: 'captureAreaLead',
    send: (lead: Record<string, unknown> = {}, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.OUT_OF_SERVICE, token, lead),
  },
});

export const {
  getCommonServiceData,
  updateIdentityLocalData,
  resetIdentityLocalData,
  updateLocaleData,
  captureAreaLead,
} = commonService.commands;

export const serviceInitialState = {
  notifications: [] as unknown[],
  loyaltyPoints: [] as unknown[],
  healthProfile: [] as unknown[],
  address: [] as unknown[],
  savedCards: [] as unknown[],
  wishlist: [] as unknown[],
  insurance: [] as unknown[],
  myPackages: [] as unknown[],
};
type CommonServiceData = Partial<typeof serviceInitialState>;
type Told = { data?: CommonServiceData };

const SET_COMMON_SERVICE_DATA = createDeltaAction('SET_COMMON_SERVICE_DATA');
export const WISHLIST_DATA = createDeltaAction('WISHLIST_DATA');
export const setCommonServiceData = createActionCreator<CommonServiceData>(SET_COMMON_SERVICE_DATA);

export const commonServiceDataPart: StatePart<CommonServiceData> = {
  path: ['epharmacyNotPersist', 'commonServiceData'],
  initial: serviceInitialState,
  on: {
    [SET_COMMON_SERVICE_DATA]: (kept, { data }: Told) => ({ ...kept, ...data }),
    [WISHLIST_DATA]: (_, { data }: Told) => ({ ...data }),
    [createDeltaAction('RESET_IDENTITY_LOCAL_DATA')]: () => serviceInitialState,
  },
  leave: (kept, who) => (who === 'session' ? serviceInitialState : kept),
};

declare module '@/base/store/state' {
  interface CoreSlots {
    getCommonServiceData?: RequestState<{ status?: number; body?: IdentityData }>;
  }
  interface PharmacySlots {
    getWishListSkuIDs?: RequestState<{ data?: string[] }>;
    getWishList?: RequestState<{ body?: { items?: { sku: string; status?: string }[] } }>;
  }
  interface EpharmacyNotPersist {
    commonServiceData: CommonServiceData;
  }
  interface RootState {
    epharmacyNotPersist: EpharmacyNotPersist;
  }
}

const nothing: Record<string, never> = Object.freeze({});
const noItems: readonly never[] = Object.freeze([]);

export const serviceDataReducerSelector = (state: RootState): IdentityData =>
  state.velmocore.getCommonServiceData?.data?.body ?? nothing;
export const commonServiceSelector = (state: RootState): CommonServiceData =>
  state.epharmacyNotPersist?.commonServiceData ?? nothing;
/** The skus on the pharmacy's wish list. */
export const wishListSelector = (state: RootState): readonly string[] =>
  state.epharmacy.getWishListSkuIDs?.data?.data ?? noItems;

interface WishListMap {
  data: Record<string, { sku: string }>;
}
const maps = new WeakMap<object, WishListMap>();

/** The saved products by their sku: from the list as it was last read, else from its skus alone. */
export function wishListMapSelector(state: RootState): WishListMap {
  const list = state.epharmacy.getWishList?.data?.body?.items;
  const source = list ?? wishListSelector(state);
  const known = maps.get(source);
  if (known) return known;
  // What is no longer sold has another status.
  const skus = list
    ? list.filter(({ status }) => status === '1').map(({ sku }) => sku)
    : wishListSelector(state);
  const map = { data: Object.fromEntries(skus.map(sku => [sku, { sku }])) };
  maps.set(source, map);
  return map;
}
