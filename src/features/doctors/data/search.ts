/*
 * Defines the requests of the doctor search: recent and trending terms, suggestions for a typed
 * text, the text search itself, and lists by speciality, clinic or earliest free time. A caller's
 * parameters first become an address, through `buildSearchUrl` or `addModuleType`, and `get` or
 * `remove` then sends it with the token. Requests with a `slot` have a place for their answer,
 * while those without one serve their sender alone. Suggestions are turned into sorted rows for
 * the sender, and list answers that contain nothing but a status become an empty list.
 */
import type { Extension } from 'fhir/r4';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, remove, type TokenRecord } from '@/server/network/send';
import { buildUrl, queryWithEmptyValues } from '@/server/network/url';
import { answerOrEmptyList } from './emptyAnswer';
import { getUpdatedSearchDataForConsultADoctor, type Suggestion } from './suggestions';
import type {
  BookableDoctor,
  ClinicItem,
  DoctorItem,
  DoctorList,
  HealthPackage,
  SpecialityItem,
} from './types';

/**
 * The parameters of a search: `text` as the user has typed it, and `q` with the terms that filter the results. The
 * caller has to encode both. The other fields are sent as they are.
 */
export type SearchParams = Record<string, string | number | boolean | undefined>;

/**
 * One kind of result with its own totals. All fields are optional, so a missing section and a
 * section without `data` both have to be read as no results.
 */
interface SearchSection<Item> {
  data?: Item[];
  totalItems?: number;
  resultSize?: number;
}

/** Everything that a text search has found. */
export interface SearchResult extends DoctorList {
  doctors?: SearchSection<DoctorItem>;
  facilities?: SearchSection<ClinicItem>;
  packages?: SearchSection<HealthPackage>;
  specialities?: SearchSection<SpecialityItem>;
  totalResultSize?: number;
}

/** The doctors with the earliest free times. */
export interface SoonestDoctors {
  /** Says why there are no doctors. */
  message?: string;
  data?: BookableDoctor[];
  entry?: readonly object[];
  /**
   * FHIR extensions are told apart by their `url`, so look for the entry with the right one
   * instead of relying on its position.
   */
  meta?: { extension?: Extension[] };
}

/**
 * No field is guaranteed, not even `id` or a text to show, so check each one before using it.
 */
export interface SearchTerm {
  id?: string;
  searchKeyword?: string;
  name?: string;
  /** The words that this term matches. */
  matching?: string;
  type?: string;
  moduleType?: string;
  platform?: string;
  categoryName?: string;
  /** The category that was searched, as the shop names it. */
  categoryPath?: string;
  searchFilterKey?: string;
  /** The page that was opened. */
  uriPath?: string;
  specialization?: string;
  zone?: unknown;
}

/**
 * Appends the query by hand, so `address` must not contain a "?" yet. The value is encoded here:
 * "a b" gives "?moduleType=a%20b". An undefined or empty module type leaves the address as it is.
 */
const addModuleType = (address: string, moduleType?: string) =>
  moduleType ? `${address}?moduleType=${encodeURIComponent(moduleType)}` : address;

/** Without parameters the address has no query. */
const buildSearchUrl = (path: string, params: SearchParams) =>
  EndpointConst.TELE_SEARCH + path + (Object.keys(params).length ? queryWithEmptyValues(params) : '');

/**
 * An answer without suggestions gives no rows instead of failing. Suggestions of a category that
 * isn't shown are dropped, so there can be fewer rows than suggestions.
 */
const toRows = ({ suggestions }: { suggestions?: Suggestion[] }) =>
  getUpdatedSearchDataForConsultADoctor(suggestions ?? []);

/**
 * Shared by a request with a slot and one without, so a change here affects both the search screen
 * and the callers outside it.
 */
const readRecent = (
  moduleType: string | undefined,
  token: TokenRecord,
): Promise<{ recentSuggestions?: SearchTerm[] }> =>
  get(addModuleType(EndpointConst.GET_RECENT_SEARCH_AUTOSUGGEST, moduleType), token);
const readTrending = (
  moduleType: string | undefined,
  token: TokenRecord,
): Promise<{ trendingSuggestions?: SearchTerm[] }> =>
  get(addModuleType(EndpointConst.GET_TRENDING_AUTOSUGGEST, moduleType), token);
/**
 * The answer isn't a new list of terms. Whoever shows recent terms has to update or read them
 * again after clearing.
 */
const clearRecent = (moduleType: string | undefined, token: TokenRecord): Promise<unknown> =>
  remove(addModuleType(EndpointConst.RECENT_SEARCH_CLEAR, moduleType), token);

export const search = defineRequests('teleconsultant', {
  getRecentAndTopTrendingSearch: {
    command: 'GET_RECENT_TRENDING_SEARCH',
    slot: 'recentSearches',
    send: readRecent,
  },
  getTopTrendSearch: {
    command: 'TOP_TREND_SEARCH',
    slot: 'topTrendSearches',
    owner: 'everyone',
    send: readTrending,
  },
  clearRecentSearch: {
    command: 'CLEAR_RECENT_SEARCH',
    send: clearRecent,
  },
  // The same requests for callers outside the search. They have no slot, so the search screen doesn't change.
  getRecentSearch: { command: 'GET_RECENT_SEARCH', send: readRecent },
  getTopTrendingSearch: { command: 'TOP_TRENDING_SEARCH', send: readTrending },
  clearRecentSearches: { command: 'CLEAR_RECENT_SEARCHES', send: clearRecent },
  getAutoSuggestionSearch: {
    command: 'GET_AUTO_SUGGESTION_SEARCH',
    // Takes the text as typed, because it is encoded here; "a&b" is sent as "q=a%26b". Encoding it
    // beforehand would encode it twice.
    send: ({ q }: { q: string }, token): Promise<{ suggestions?: Suggestion[] }> =>
      get(
        `${EndpointConst.TELE_SEARCH_AUTO_SUGGESTION}${EndpointConst.GET_AUTO_SUGGESTION_SEARCHES}?q=${encodeURIComponent(q)}`,
        token,
      ),
    selectForSender: toRows,
  },
  getSearchAutoSuggestion: {
    command: 'GET_SEARCH_AUTOSUGGESTION',
    // Takes the bare text instead of an object and asks a different address, but gives the sender
    // the same kind of rows.
    send: (query: string, token): Promise<{ suggestions?: Suggestion[] }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_SEARCH_AUTOSUGGESTIONS, { query }), token),
    selectForSender: toRows,
  },
  getTeleSearch: {
    command: 'TELE_SEARCH',
    slot: 'teleSearches',
    send: (params: SearchParams, token): Promise<SearchResult> =>
      get(buildSearchUrl('/api/search', params), token),
    requiredFields: '*.data[].name',
    selectForSender: answerOrEmptyList,
    // Passes the answer on unchanged, whereas `selectForSender` counts its fields: an answer with
    // only a status has one and becomes [], while a status with an empty `data` has two and stays
    // an object.
    select: (answer: SearchResult) => answer,
  },
  quickBookAppointment: {
    command: 'SEARCH_QUICK_BOOKING',
    slot: 'quickBookAppointment',
    // The sender's answer isn't replaced by an empty list here, so `message` can still be read
    // when there are no doctors.
    send: (params: SearchParams, token): Promise<SoonestDoctors> =>
      get(buildSearchUrl('/api/doctor/find', params), token),
  },
  getSpecialitySearch: {
    command: 'SPECIALITY_SEARCH',
    slot: 'doctorSpecialitySearch',
    // `data` is either the array of doctors or an object with a `doctorList`, so readers have to
    // handle both forms.
    send: (params: SearchParams, token): Promise<DoctorList> =>
      get(buildSearchUrl('/api/speciality', params), token),
    selectForSender: answerOrEmptyList,
    select: (answer: DoctorList) => answer,
  },
  getFacilitySearch: {
    command: 'FACILITY_SEARCH',
    slot: 'doctorFacilitySearch',
    send: (params: SearchParams, token): Promise<DoctorList> =>
      get(buildSearchUrl('/api/facility', params), token),
    selectForSender: answerOrEmptyList,
    select: (answer: DoctorList) => answer,
  },
});

/**
 * The requests that aren't listed here can still be reached through `search.commands`.
 */
export const {
  getRecentAndTopTrendingSearch,
  getTopTrendSearch,
  clearRecentSearch,
  getAutoSuggestionSearch,
  getTeleSearch,
  quickBookAppointment,
  getSpecialitySearch,
  getFacilitySearch,
} = search.commands;
