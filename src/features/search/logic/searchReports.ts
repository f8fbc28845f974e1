import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { categoryBasedOnModule, SEARCH_TYPE } from '@/base/helpers/businessLines';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { getLocalizedText } from '@/base/texts/text';
import type { SearchTerm } from '@/features/doctors/data/search';
import type { SuggestionGroup } from '../data/globalSearch';

const placeOf = (context: SearchContext) => ({
  screen_name: context.eventScreenName,
  page_type: context.eventPageType,
  page_id: context.eventPageId,
  pellio_category: categoryBasedOnModule(context.moduleType ?? getLocalizedText('GlobalSearch.zeko')),
});

/** Something was searched for, and so much was suggested for it. */
export function hitSearchEvent(
  context: SearchContext,
  search_term: string,
  search_action_type: string,
  groups: Required<SuggestionGroup>[] = [],
) {
  const suggestions = groups.flatMap(group => group.suggestions);
  const products = groups.find(({ moduleType }) => moduleType === SEARCH_TYPE.EPHARMACY)?.suggestions ?? [];
  void createEvent(GA_LOG_EVENT_SEARCH.SEARCH, {
    ...placeOf(context),
    search_term,
    search_action_type,
    displayed_autosuggestion_type: JSON.stringify([...new Set(suggestions.map(({ type }) => type))]),
    num_of_epharmacy_autosuggestions: products.length,
    num_of_doctor_consult_autosuggestions: suggestions.length - products.length,
    referrer_page: context.referrerPage,
  });
}

/** An earlier or popular search was chosen. */
export const hitResultClickEvent = (
  context: SearchContext,
  search_term: string,
  source_of_search: string,
  item: SearchTerm,
  position: number,
) =>
  void createEvent(GA_SEARCH.SEARCH_RESULT_ITEM_CLICK, {
    ...placeOf(context),
    keyword_selection: item.searchKeyword,
    search_term,
    source_of_search,
    clicked_autosuggestion_type: item.type,
    search_category: categoryBasedOnModule(item.moduleType),
    search_result_position: position,
    referrer_page: context.referrerPage,
  });

/** What was chosen had a link of its own, and opens without a list of results. */
export const hitResultViewEvent = (source_of_search: string, moduleType?: string) =>
  void createEvent(GA_SEARCH.SEARCH_VIEW_RESULTS, {
    source_of_search,
    search_category: categoryBasedOnModule(moduleType),
  });
