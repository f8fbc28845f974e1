import { createEvent } from '@/base/analytics/events';
import { analyticsFilterPress } from '@/base/analytics/events/pharmacy';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { categoryBasedOnModule } from '@/base/helpers/businessLines';
import type { ProductBucket, FilterFacet, ProductSearchResult } from '../../data/types';
import type { ProductListParams } from '../../logic/productSource';

const { EPHARMACY } = GA_LOG_EVENT_VELMO_CATEGORY;

const nothingFound = {
  screen_name: GA_SCREEN_NAME.NO_RESULT_FOUND,
  page_type: GA_EVENT_PAGE_TYPE.NO_RESULT_FOUND_PAGE,
  page_id: null,
};

/** Reports an empty list each time, and one with products once. Returns whether the latter was reported. */
export function reportResults(params: ProductListParams, answer: ProductSearchResult, isReported: boolean) {
  const { search: search_term, referrerPage: referrer_page, moduleType } = params;
  const pellio_category = categoryBasedOnModule(moduleType);
  if (!answer.data?.length && !answer.oosData?.length) {
    void createEvent(GA_SEARCH.NO_RESULT_FOUND, {
      ...nothingFound,
      pellio_category,
      search_term,
      search_action_type: params.searchActionType,
      num_of_keyword_redirection: answer.didYouMeanData?.length ?? 0,
      referrer_page,
    });
    return isReported;
  }
  if (!isReported)
    void createEvent(GA_SEARCH.SEARCH_VIEW_RESULTS, {
      pellio_category,
      search_term,
      source_of_search: params.sourceOfSearch,
      search_category: EPHARMACY,
      referrer_page,
    });
  return true;
}

/** Reports that a corrected spelling was chosen. */
export const reportSuggestion = (params: ProductListParams, title: string, index: number) =>
  void createEvent(GA_SEARCH.NO_SEARCH_KEYWORD_REDIRECTION, {
    ...nothingFound,
    pellio_category: categoryBasedOnModule(params.moduleType) || params.moduleType,
    keyword_selection: title,
    search_category: EPHARMACY,
    search_result_position: index + 1,
    referrer_page: params.referrerPage,
  });

const filteredOn = ({ dynamic_props, screen_name, page_type }: ProductListParams) => ({
  screen_name: dynamic_props?.screen_name ?? screen_name,
  page_type: dynamic_props?.page_type ?? page_type,
  pellio_category: EPHARMACY,
});
const turned = (isOn: boolean) => (isOn ? 'filter enabled' : 'filter disabled');

/** Reports that the filter for fast deliveries was switched on or off. */
export const reportSwitch = (params: ProductListParams, delivery: 'express' | 'flash', isOn: boolean) =>
  analyticsFilterPress({
    ...filteredOn(params),
    filter_category: delivery,
    selection: turned(isOn),
    filter_value: delivery,
  });

/** A range of prices was chosen. All prices together narrow nothing. */
export const reportPrices = (
  params: ProductListParams,
  { min, max }: FilterFacet,
  low: number,
  high: number,
) =>
  analyticsFilterPress({
    ...filteredOn(params),
    filter_category: 'price',
    selection: turned(low !== min || high !== max),
    filter_value: `${low} AED to ${high} AED`,
  });

/** A way of sorting or a value was chosen, or let go. */
export function reportFilter(params: ProductListParams, facet: FilterFacet, bucket: ProductBucket) {
  const page = filteredOn(params);
  const value = bucket.displayName.toLowerCase();
  if (facet.key === 'sort') void createEvent(GA_DOCTORS.SORT_BY, { ...page, option: value });
  else
    analyticsFilterPress({
      ...page,
      filter_category: facet.name.toLowerCase(),
      selection: turned(!bucket.isSelected),
      filter_value: value,
    });
}
