import type { Extension } from 'fhir/r4';
import { buildUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, remove, type TokenRecord } from '@/server/network/send';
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
 * What is searched for: `text` as somebody typed it, `q` the terms that narrow it. Both come encoded; the other fields
 * stand as they are.
 */
export type SearchParams = Record<string, string | number | boolean | undefined>;

interface Part<Item> {
  data?: Item[];
  totalItems?: number;
  resultSize?: number;
}

/** Everything that a search by words has found. */
export interface SearchResult extends DoctorList {
  doctors?: Part<DoctorItem>;
  facilities?: Part<ClinicItem>;
  packages?: Part<HealthPackage>;
  specialities?: Part<SpecialityItem>;
  totalResultSize?: number;
}

/** The doctors who are free soonest. */
export interface SoonestDoctors {
  /** Why there are none. */
  message?: string;
  data?: BookableDoctor[];
  entry?: readonly object[];
  meta?: { extension?: Extension[] };
}

export interface SearchTerm {
  id?: string;
  searchKeyword?: string;
  name?: string;
  /** The words that it stands for. */
  matching?: string;
  type?: string;
  moduleType?: string;
  platform?: string;
  categoryName?: string;
  /** The category in which was searched, in the words of the shop. */
  categoryPath?: string;
  searchFilterKey?: string;
  /** The page that was opened. */
  uriPath?: string;
  specialization?: string;
  zone?: unknown;
}

const ofModule = (address: string, moduleType?: string) =>
  moduleType ? `${address}?moduleType=${encodeURIComponent(moduleType)}` : address;

/** Without parameters the address has no query. */
const searchAt = (path: string, params: SearchParams) =>
  EndpointConst.TELE_SEARCH + path + (Object.keys(params).length ? queryWithEmptyValues(params) : '');

const toRows = ({ suggestions }: { suggestions?: Suggestion[] }) =>
  getUpdatedSearchDataForConsultADoctor(suggestions ?? []);

const readRecent = (
  moduleType: string | undefined,
  token: TokenRecord,
): Promise<{ recentSuggestions?: SearchTerm[] }> =>
  get(ofModule(EndpointConst.GET_RECENT_SEARCH_AUTOSUGGEST, moduleType), token);
const readTrending = (
  moduleType: string | undefined,
  token: TokenRecord,
): Promise<{ trendingSuggestions?: SearchTerm[] }> =>
  get(ofModule(EndpointConst.GET_TRENDING_AUTOSUGGEST, moduleType), token);
const clearRecent = (moduleType: string | undefined, token: TokenRecord): Promise<unknown> =>
  remove(ofModule(EndpointConst.RECENT_SEARCH_CLEAR, moduleType), token);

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
  // The same for whoever asks beside the search: what it shows stays as it is.
  getRecentSearch: { command: 'GET_RECENT_SEARCH', send: readRecent },
  getTopTrendingSearch: { command: 'TOP_TRENDING_SEARCH', send: readTrending },
  clearRecentSearches: { command: 'CLEAR_RECENT_SEARCHES', send: clearRecent },
  getAutoSuggestionSearch: {
    command: 'GET_AUTO_SUGGESTION_SEARCH',
    send: ({ q }: { q: string }, token): Promise<{ suggestions?: Suggestion[] }> =>
      get(
        `${EndpointConst.TELE_SEARCH_AUTO_SUGGESTION}${EndpointConst.GET_AUTO_SUGGESTION_SEARCHES}?q=${encodeURIComponent(q)}`,
        token,
      ),
    selectForSender: toRows,
  },
  getSearchAutoSuggestion: {
    command: 'GET_SEARCH_AUTOSUGGESTION',
    send: (query: string, token): Promise<{ suggestions?: Suggestion[] }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_SEARCH_AUTOSUGGESTIONS, { query }), token),
    selectForSender: toRows,
  },
  getTeleSearch: {
    command: 'TELE_SEARCH',
    slot: 'teleSearches',
    send: (params: SearchParams, token): Promise<SearchResult> => get(searchAt('/api/search', params), token),
    requiredFields: '*.data[].name',
    selectForSender: answerOrEmptyList,
    select: (answer: SearchResult) => answer,
  },
  quickBookAppointment: {
    command: 'SEARCH_QUICK_BOOKING',
    slot: 'quickBookAppointment',
    send: (params: SearchParams, token): Promise<SoonestDoctors> =>
      get(searchAt('/api/doctor/find', params), token),
  },
  getSpecialitySearch: {
    command: 'SPECIALITY_SEARCH',
    slot: 'doctorSpecialitySearch',
    send: (params: SearchParams, token): Promise<DoctorList> =>
      get(searchAt('/api/speciality', params), token),
    selectForSender: answerOrEmptyList,
    select: (answer: DoctorList) => answer,
  },
  getFacilitySearch: {
    command: 'FACILITY_SEARCH',
    slot: 'doctorFacilitySearch',
    send: (params: SearchParams, token): Promise<DoctorList> => get(searchAt('/api/facility', params), token),
    selectForSender: answerOrEmptyList,
    select: (answer: DoctorList) => answer,
  },
});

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
