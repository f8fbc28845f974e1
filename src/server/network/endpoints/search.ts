import type { BaseUrls } from './baseUrls.ts';

export const search = ({ DYNAMIC_SEARCH_BASE_URL }: BaseUrls) => ({
  GET_TRENDING_AUTOSUGGEST: `${DYNAMIC_SEARCH_BASE_URL}uae/suggestions/api/trending`,
  GET_RECENT_SEARCH_AUTOSUGGEST: `${DYNAMIC_SEARCH_BASE_URL}uae/suggestions/api/recent`,
  GET_GLOBAL_BY_AUTOSUGGEST: `${DYNAMIC_SEARCH_BASE_URL}uae/suggestions/api/global`,
  RECENT_SEARCH_CLEAR: `${DYNAMIC_SEARCH_BASE_URL}search-term-service/api/recent/clear/all`,
  SEARCH_TERM: `${DYNAMIC_SEARCH_BASE_URL}search-term-service`,
  SEARCH_TERM_ENDPOINT: '/api/terms',
});
