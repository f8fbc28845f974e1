import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { SearchTerm } from '@/features/doctors/data/search';

/** Something that a typed text may mean, anywhere in the application. */
export interface GlobalSuggestion {
  /** A path within its side of the application, or a whole web address. */
  url: string;
  type: string;
  title: string;
  subTitle?: string;
  /** The address of its own picture. */
  image?: string;
  /** A medicine that needs a prescription. */
  isRxProduct?: boolean;
}

/** What one side of the application suggests. */
export interface SuggestionGroup {
  moduleType: string;
  displayText: string;
  suggestions?: GlobalSuggestion[];
}

/** The groups stand under numbers. */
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
    // Pages outside this repository hand it over as the body of the request.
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
