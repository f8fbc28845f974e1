/*
 * Declares the `velmocore` requests for a person's identity data, locale and area leads, and keeps
 * a separate set of sections under `epharmacyNotPersist`. A server answer lands in the slot
 * `getCommonServiceData`, and local edits rewrite the body in that slot without calling the
 * server. The second set is filled by its own actions, and nothing here copies one into the other.
 * One reset command covers both. The selectors read either place, or the pharmacy's wish list.
 */
import { store } from '@/App/store/handle';
import type { StatePart } from '@/App/store/parts';
import { createActionCreator, createDeltaAction, createSignalAction } from '@/App/store/signals';
import type { RootState } from '@/App/store/state';
import { getQuery } from './address';
import { EndpointConst } from './endpoints/endpoints';
import { requests, type RequestCommand } from './requests';
import { get, post, put } from './send';

/** What the identity service keeps of a person, by sections. Each belongs to the feature that shows it. */
export interface IdentityData {
  addresses?: any[];
  wishListItems?: any[];
  savedCards?: any[];
  secureDetails?: Record<string, any>;
}

/** The person, the sections asked for, and whatever else the service is to know. */
type Wanted = { userId: string } & Partial<
  Record<'address' | 'wishlist' | 'savedCards' | 'loyaltyPoints' | 'refreshCache', boolean>
> &
  Record<string, unknown>;

interface Locale {
  userId: string;
  data: { languageCode?: string | null; countryCode?: string | null };
}

/**
 * Has the same name as the `signal` of the first row below, so the two local commands write to the
 * slot that the server's answer fills.
 */
const GET_COMMON_SERVICE_DATA_API = createSignalAction('GET_COMMON_SERVICE_DATA_API');

export const commonService = requests('velmocore', {
  getCommonServiceData: {
    command: 'GET_COMMON_SERVICE_DATA',
    signal: 'GET_COMMON_SERVICE_DATA_API',
    slot: 'getCommonServiceData',
    // Several readers ask for sections of their own at the same time.
    serve: 'every',
    showsLoader: 'unless-told',
    // The person goes into the path, encoded so that a slash can't split it, and the rest into the
    // query: `{ userId: 'a/b', address: true }` gives `a%2Fb` and `getQuery({ address: true })`.
    send: ({ userId, ...wanted }: Wanted, token): Promise<{ status: number; body?: IdentityData }> =>
      get(
        EndpointConst.BASE_URL +
          EndpointConst.IDENTITY_SERVICE_BASE_URL +
          encodeURIComponent(userId) +
          getQuery(wanted),
        token,
      ),
  },
  updateIdentityLocalData: {
    command: 'UPDATE_IDENTITY_LOCAL_DATA',
    // Merges one level deep: `{ addresses: [x] }` replaces the addresses as a whole and leaves
    // kept cards alone. The entire command is spread into the body, so whatever else it carries
    // lands there too. With an empty slot the body is the command's fields alone.
    work(sections: RequestCommand & IdentityData) {
      const kept = store.getState().velmocore.getCommonServiceData?.data;
      const body = { ...kept?.body, ...sections };
      store.dispatch(GET_COMMON_SERVICE_DATA_API.progress({ ...kept, body }));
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
    // A sign-in tells it for each profile of the account.
    serve: 'every',
    showsLoader: 'unless-told',
    send: ({ userId, data }: Locale, token) =>
      put(EndpointConst.BASE_URL + EndpointConst.LOCALE_UPDATE_URL + encodeURIComponent(userId), token, data),
  },
  captureAreaLead: {
    command: 'CAPTURE_AREA_LEAD',
    signal: 'CAPTURE_AREA_LEAD_API',
    slot: 'captureAreaLead',
    // A command without parameters arrives as undefined and takes the default, so an empty object
    // is posted.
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

/**
 * Both the start and the reset value, by reference, so it must not be changed in place.
 */
export const serviceInitialState = {
  notifications: [] as any[],
  loyaltyPoints: [] as any[],
  healthProfile: [] as any[],
  address: [] as any[],
  savedCards: [] as any[],
  wishlist: [] as any[],
  insurance: [] as any[],
  myPackages: [] as any[],
};
type CommonServiceData = Partial<typeof serviceInitialState>;

const SET_COMMON_SERVICE_DATA = createDeltaAction('SET_COMMON_SERVICE_DATA');
export const WISHLIST_DATA = createDeltaAction('WISHLIST_DATA');
export const setCommonServiceData = createActionCreator<CommonServiceData>(SET_COMMON_SERVICE_DATA);

export const commonServiceDataPart: StatePart<CommonServiceData> = {
  path: ['epharmacyNotPersist', 'commonServiceData'],
  initial: serviceInitialState,
  on: {
    [SET_COMMON_SERVICE_DATA]: (kept, { data }) => ({ ...kept, ...data }),
    // Replaces instead of merging: after `{ wishlist: [x] }` the other sections are absent, which
    // `Partial` allows.
    [WISHLIST_DATA]: (_, { data }) => ({ ...data }),
    // The command of the same name above also has a worker, which clears the slot; this empties
    // the part.
    [createDeltaAction('RESET_IDENTITY_LOCAL_DATA')]: () => serviceInitialState,
  },
  leave: (kept, who) => (who === 'session' ? serviceInitialState : kept),
};

declare module '@/App/store/state' {
  interface EpharmacyNotPersist {
    commonServiceData: CommonServiceData;
  }
  interface RootState {
    epharmacyNotPersist: EpharmacyNotPersist;
  }
}

/**
 * Shared by the selectors, since a new object on each call would look like a change to readers
 * that compare by reference.
 */
const nothing: Record<string, never> = Object.freeze({});
const noItems: readonly never[] = Object.freeze([]);

export const serviceDataReducerSelector = (state: RootState): IdentityData =>
  state.velmocore.getCommonServiceData?.data?.body ?? nothing;
export const commonServiceSelector = (state: RootState): CommonServiceData =>
  state.epharmacyNotPersist?.commonServiceData ?? nothing;
/** The pharmacy's wish list: the skus on it, and the products by their sku. */
export const wishListSelector = (state: RootState): readonly any[] =>
  state.epharmacy.getWishListSkuIDs?.data?.data ?? noItems;
export const wishListMapSelector = (state: RootState): Record<string, any> =>
  state.epharmacy.wishListMap ?? nothing;
