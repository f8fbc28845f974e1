import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { categoryBasedOnModule, SEARCH_TYPE } from '@/base/helpers/businessLines';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { getLocalizedText } from '@/base/texts/text';
import { createEvent } from '../events';

/** The suggestions of one business line. */
interface SuggestionGroup {
  moduleType: string;
  suggestions: readonly { type?: string }[];
}

const pageFields = (context: SearchContext) => ({
  screen_name: context.eventScreenName,
  page_type: context.eventPageType,
  page_id: context.eventPageId,
  pellio_category: categoryBasedOnModule(context.moduleType ?? getLocalizedText('GlobalSearch.zeko')),
});

const otherModuleTypes: readonly string[] = [
  SEARCH_TYPE.EPHARMACY,
  SEARCH_TYPE.CAREVIA,
  SEARCH_TYPE.HOMECARE,
];

interface Search {
  context: SearchContext;
  search_term: string;
  search_action_type: string;
  groups?: readonly SuggestionGroup[];
}

/** The user has searched, and sees these suggestions. */
export function hitSearchEvent({ context, search_term, search_action_type, groups = [] }: Search) {
  const types = groups.flatMap(({ suggestions }) => suggestions.map(({ type }) => type));
  const countOf = (matches: (moduleType: string) => boolean) =>
    groups.flatMap(group => (matches(group.moduleType) ? group.suggestions : [])).length;
  void createEvent(GA_LOG_EVENT_SEARCH.SEARCH, {
    ...pageFields(context),
    search_term,
    search_action_type,
    displayed_autosuggestion_type: JSON.stringify([...new Set(types)]),
    num_of_epharmacy_autosuggestions: countOf(moduleType => moduleType === SEARCH_TYPE.EPHARMACY),
    // Suggestions for care at home and for partner packages aren't counted in either number.
    num_of_doctor_consult_autosuggestions: countOf(moduleType => !otherModuleTypes.includes(moduleType)),
    referrer_page: context.referrerPage,
  });
}

interface Choice {
  context: SearchContext;
  search_term: string;
  source_of_search: string;
  item: { searchKeyword?: string; type?: string; moduleType?: string };
  /** Counted from 1. */
  position: number;
}

/** The user has chosen an earlier or popular search. */
export const hitResultClickEvent = ({ context, search_term, source_of_search, item, position }: Choice) =>
  void createEvent(GA_SEARCH.SEARCH_RESULT_ITEM_CLICK, {
    ...pageFields(context),
    keyword_selection: item.searchKeyword,
    search_term,
    source_of_search,
    clicked_autosuggestion_type: item.type,
    search_category: categoryBasedOnModule(item.moduleType),
    search_result_position: position,
    referrer_page: context.referrerPage,
  });

/** The user has chosen a result with a link of its own, which opens without a list of results. */
export const hitResultViewEvent = (source_of_search: string, moduleType?: string) =>
  void createEvent(GA_SEARCH.SEARCH_VIEW_RESULTS, {
    source_of_search,
    search_category: categoryBasedOnModule(moduleType),
  });
