import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import type { SearchTerm } from '@/features/doctors/data/search';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { getQuery } from '@/server/network/url';

/** A suggestion of the global search, which covers the whole app. */
export interface GlobalSuggestion {
  /** A path within its module of the app, or a complete URL. */
  url: string;
  type: string;
  title: string;
  subTitle?: string;
  /** The URL of the suggestion's own picture. */
  image?: string;
  /** True for a medicine that needs a prescription. */
  isRxProduct?: boolean;
}

/** The suggestions from one module of the app. */
export interface SuggestionGroup {
  moduleType: string;
  displayText: string;
  suggestions?: GlobalSuggestion[];
}

/** The keys of the groups are numbers. */
export type GlobalSuggestions = Record<string, SuggestionGroup>;

export const globalSearch = defineRequests('teleconsultant', {
  getGlobalSearchAutoSuggestion: {
    command: 'GET_GLOBAL_SEARCH_AUTOSUGGESTION',
    send: ({ q, moduleType = '' }: { q: string; moduleType?: string }, token): Promise<GlobalSuggestions> =>
      get(
        EndpointConst.GET_GLOBAL_BY_AUTOSUGGEST + getQuery({ q: encodeURIComponent(q), moduleType }),
        token,
      ),
  },
  getSearchTerm: {
    command: 'GET_SEARCH_TERM',
    // Pages outside this repository pass the term as the body of the request.
    send: (term: SearchTerm | { body: SearchTerm }, token): Promise<{ correlationId?: string }> =>
      post(
        EndpointConst.SEARCH_TERM + EndpointConst.SEARCH_TERM_ENDPOINT,
        token,
        'body' in term ? term.body : term,
      ),
    onStored: (answer: { correlationId?: string }) =>
      store.dispatch(userPreferencesCreators.setSearchTermResponse(answer)),
  },
});

export const { getGlobalSearchAutoSuggestion, getSearchTerm } = globalSearch.commands;
