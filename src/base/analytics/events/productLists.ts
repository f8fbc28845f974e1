/*
 * Reports what happens on a list of products: a search that finds something or nothing, a click on
 * a suggested term, sorting and filtering. The search events read the search details from the
 * list, while sorting and filtering describe the page through one shared helper. Filtering is
 * handed to the general filter event of the pharmacy. A separate function turns the current
 * sorting and filters into event fields and sends nothing itself.
 */
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { categoryBasedOnModule } from '@/base/helpers/businessLines';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { defineComputedEvent } from '../eventTable';
import { analyticsFilterPress } from './pharmacy';

/** What the user searched for, and from where they opened the list. */
interface List extends ScreenViewParams {
  search?: string;
  /**
   * The category of the search events is derived from this. The click on a suggested term reports
   * the raw value when no category results.
   */
  moduleType?: string;
  searchActionType?: string;
  sourceOfSearch?: string;
  referrerPage?: string;
}

const { EPHARMACY } = GA_LOG_EVENT_VELMO_CATEGORY;

/**
 * Shared by the empty list and the click on a suggested term, so both name the same screen. The
 * click counts positions from 1: index 0 is reported as 1.
 */
const nothingFound = {
  screen_name: GA_SCREEN_NAME.NO_RESULT_FOUND,
  page_type: GA_EVENT_PAGE_TYPE.NO_RESULT_FOUND_PAGE,
  page_id: null,
};

/** The list is empty. `suggestions` is the number of other search terms that the user sees instead. */
export const analyticsNoProducts = defineComputedEvent(
  GA_SEARCH.NO_RESULT_FOUND,
  (list: List, suggestions = 0) => ({
    ...nothingFound,
    pellio_category: categoryBasedOnModule(list.moduleType),
    search_term: list.search,
    search_action_type: list.searchActionType,
    num_of_keyword_redirection: suggestions,
    referrer_page: list.referrerPage,
  }),
);

/** The user has chosen one of these search terms. */
export const analyticsSuggestedTermClick = defineComputedEvent(
  GA_SEARCH.NO_SEARCH_KEYWORD_REDIRECTION,
  (list: List, title: string, index: number) => ({
    ...nothingFound,
    pellio_category: categoryBasedOnModule(list.moduleType) || list.moduleType,
    keyword_selection: title,
    search_category: EPHARMACY,
    search_result_position: index + 1,
    referrer_page: list.referrerPage,
  }),
);

export const analyticsProductsFound = defineComputedEvent(GA_SEARCH.SEARCH_VIEW_RESULTS, (list: List) => ({
  pellio_category: categoryBasedOnModule(list.moduleType),
  search_term: list.search,
  source_of_search: list.sourceOfSearch,
  search_category: EPHARMACY,
  referrer_page: list.referrerPage,
}));

/**
 * Values in `dynamic_props` win over those of the route itself. Only null or undefined falls
 * through, so an empty text there is kept.
 */
const pageOf = ({ dynamic_props, screen_name, page_type }: List) => ({
  screen_name: dynamic_props?.screen_name ?? screen_name,
  page_type: dynamic_props?.page_type ?? page_type,
  pellio_category: EPHARMACY,
});

/**
 * The option is reported in lower case, so "Price" becomes "price".
 */
export const analyticsProductsSorted = defineComputedEvent(
  GA_DOCTORS.SORT_BY,
  (list: List, option: string) => ({
    ...pageOf(list),
    option: option.toLowerCase(),
  }),
);

interface Filter {
  list: List;
  category: string;
  value: string;
  /**
   * The state after the press: true reports "filter enabled", false "filter disabled".
   */
  isOn: boolean;
}

/** The user filters the list by a value, or removes the filter. */
export const analyticsProductsFiltered = ({ list, category, value, isOn }: Filter) =>
  analyticsFilterPress({
    ...pageOf(list),
    filter_category: category.toLowerCase(),
    selection: isOn ? 'filter enabled' : 'filter disabled',
    filter_value: value,
  });

interface ListFilters {
  sort?: string;
  /**
   * Reported only together with `sort`; an order without a sort adds no field.
   */
  order?: string;
  brandId?: string;
  categoryId?: string;
  /**
   * The presence of this key decides whether both price limits are reported, not its value. With a
   * minimum of 0 and a maximum of 50, the fields are 0 and 50, where a test for truth would drop
   * them.
   */
  minPrice?: string | number;
  maxPrice?: string | number;
}

/**
 * The sorting and the filters of a product list, as fields of an event.
 *
 * @public
 */
export const getFilterEventObj = (state?: ListFilters | null) => ({
  ...(state?.sort && { sort_by: state.sort, order_by: state.order }),
  ...(state?.brandId && { filter_brand: state.brandId }),
  ...(state?.categoryId && { filter_category: state.categoryId }),
  ...(state && 'minPrice' in state && { filter_minprice: state.minPrice, filter_maxprice: state.maxPrice }),
});
