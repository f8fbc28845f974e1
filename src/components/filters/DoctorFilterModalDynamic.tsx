import { useState } from 'react';
import { analyticsFilterClick, analyticsFilterSort } from '@/base/analytics/events/doctors';
import { EXCLUDED_FILTER } from '@/base/constants/doctors';
import { useText } from '@/base/texts/text';
import { FacetContent } from './FacetContent';
import type { Facet, FacetBucket } from './facets';
import { getFacetQuery, toggleBucket } from './facets';
import { FilterSheet } from './FilterSheet';
import { isSortFacet } from './isSortFacet';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The facets of the last answer, with the selected values: `keepSelection` combines the two. */
  filterList: Facet[];
  /**
   * Called with the facets after each press, so that the caller can search again with their `getFacetQuery`, and once more
   * when the user applies them.
   */
  setMainFilterData: (facets: Facet[], isApplied?: boolean) => void;
  /** Pages outside this repository search here instead. It gets the query and the facets. */
  callFilterDataApi?: (query: string, facets: Facet[]) => void;
  clearFilter: () => void;
  /** The number of results for the current selection. */
  filterCount: number;
  isLoading: boolean;
  screen_name: string;
  page_type: string;
  page_id?: string | null;
}

/**
 * The filters of a doctor search, as the search service offers them. The results and numbers are updated after each
 * press.
 */
export function DoctorFilterModalDynamic({ visible, filterList, filterCount, ...rest }: Props) {
  const t = useText();
  // Keeps the last facets while an answer has none.
  const [facets, setFacets] = useState(filterList);
  if (filterList.length && filterList !== facets) setFacets(filterList);

  function press(bucket: FacetBucket, facet: Facet) {
    const source = { screenName: rest.screen_name, pageType: rest.page_type, pageId: rest.page_id };
    const value = bucket.displayName;
    if (isSortFacet(facet)) analyticsFilterSort({ ...source, option: value });
    else analyticsFilterClick({ ...source, category: facet.name, enabled: !bucket.isSelected, value });
    const updatedFacets = toggleBucket(facets, bucket, facet);
    rest.setMainFilterData(updatedFacets);
    rest.callFilterDataApi?.(getFacetQuery(updatedFacets), updatedFacets);
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={rest.onClose}
      isLoading={rest.isLoading}
      sections={facets
        .filter(({ key }) => key !== EXCLUDED_FILTER)
        .map(facet => ({
          key: facet.key,
          title: facet.name,
          content: <FacetContent facet={facet} onPress={bucket => press(bucket, facet)} />,
        }))}
      canApply={filterCount > 0}
      applyTitle={t(filterCount > 0 ? 'DoctorFilter.result' : 'DoctorFilter.txtShowResults', {
        count: filterCount,
      })}
      onClear={rest.clearFilter}
      onApply={() => {
        rest.onClose();
        rest.setMainFilterData(facets, true);
      }}
    />
  );
}
