/*
 * Holds the general search's texts; an empty result is 'search_no_result_found', though its key
 * lacks the word 'search'.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

export const GA_SEARCH = fixedNames({
  SEARCH: 'search',
  FILTER_CLICK: 'filter_click',
  SEARCH_RESULT_ITEM_CLICK: 'search_result_item_click',
  NO_RESULT_FOUND: 'search_no_result_found',
  SEARCH_VIEW_RESULTS: 'search_view_results',
  NO_SEARCH_KEYWORD_REDIRECTION: 'no_search_keyword_redirection',
  SEARCH_BAR: 'search bar',
});
