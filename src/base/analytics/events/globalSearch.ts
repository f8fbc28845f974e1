import { createEvent } from '../events';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { categoryBasedOnModule, SEARCH_TYPE } from '@/base/helpers/businessLines';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { getLocalizedText } from '@/base/texts/text';

/** What was suggested by one side of the application. */
interface Group {
  moduleType: string;
  suggestions: readonly { type?: string }[];
}

const placeOf = (context: SearchContext) => ({
  screen_name: context.eventScreenName,
  page_type: context.eventPageType,
  page_id: context.eventPageId,
  pellio_category: categoryBasedOnModule(context.moduleType ?? getLocalizedText('GlobalSearch.zeko')),
});

const others: readonly string[] = [SEARCH_TYPE.EPHARMACY, SEARCH_TYPE.CAREVIA, SEARCH_TYPE.HOMECARE];

interface Search {
  context: SearchContext;
  search_term: string;
  search_action_type: string;
  groups?: readonly Group[];
}

/** Something was searched for, and so much was suggested for it. */
export function hitSearchEvent({ context, search_term, search_action_type, groups = [] }: Search) {
  const types = groups.flatMap(({ suggestions }) => suggestions.map(({ type }) => type));
  const countOf = (isMeant: (moduleType: string) => boolean) =>
    groups.flatMap(group => (isMeant(group.moduleType) ? group.suggestions : [])).length;
  void createEvent(GA_LOG_EVENT_SEARCH.SEARCH, {
    ...placeOf(context),
    search_term,
    search_action_type,
    displayed_autosuggestion_type: JSON.stringify([...new Set(types)]),
    num_of_epharmacy_autosuggestions: countOf(side => side === SEARCH_TYPE.EPHARMACY),
    // Care at home and the partners' packages are told of by neither.
    num_of_doctor_consult_autosuggestions: countOf(side => !others.includes(side)),
    referrer_page: context.referrerPage,
  });
}

interface Choice {
  context: SearchContext;
  search_term: string;
  source_of_search: string;
  item: { searchKeyword?: string; type?: string; moduleType?: string };
  /** From 1. */
  position: number;
}

/** An earlier or popular search was chosen. */
export const hitResultClickEvent = ({ context, search_term, source_of_search, item, position }: Choice) =>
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
