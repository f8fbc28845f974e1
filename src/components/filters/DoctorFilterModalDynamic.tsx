import { useState } from 'react';
import { analyticsFilterClick, analyticsFilterSort } from '@/base/analytics/events/doctors';
import { EXCLUDED_FILTER } from '@/base/constants/doctors';
import { useText } from '@/base/texts/text';
import type { Facet, FacetBucket } from './facets';
import { FacetContent } from './FacetContent';
import { facetQuery, pressBucket } from './facets';
import { FilterSheet } from './FilterSheet';
import { isSorting } from './isSorting';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The facets of the last answer with what is chosen in them: `keepChosen` puts the two together. */
  filterList: Facet[];
  /** Gets the facets after each press, to search anew for their `facetQuery`, and once more when they are applied. */
  setMainFilterData: (facets: Facet[], isApplied?: boolean) => void;
  /** Pages outside this repository search anew here instead: for the query, and with the facets. */
  callFilterDataApi?: (query: string, facets: Facet[]) => void;
  clearFilter: () => void;
  /** How many results the present choice has. */
  filterCount: number;
  isLoading: boolean;
  screen_name: string;
  page_type: string;
  page_id?: string | null;
}

/** Narrows found doctors by whatever the search service offers for them. Results and numbers follow each press. */
export function DoctorFilterModalDynamic({ visible, filterList, filterCount, ...given }: Props) {
  const t = useText();
  // While an answer without facets is on the screen, or none, the last ones stay.
  const [facets, setFacets] = useState(filterList);
  if (filterList.length && filterList !== facets) setFacets(filterList);

  function press(bucket: FacetBucket, facet: Facet) {
    const place = { screenName: given.screen_name, pageType: given.page_type, pageId: given.page_id };
    const value = bucket.displayName;
    if (isSorting(facet)) analyticsFilterSort({ ...place, option: value });
    else analyticsFilterClick({ ...place, category: facet.name, enabled: !bucket.isSelected, value });
    const chosen = pressBucket(facets, bucket, facet);
    given.setMainFilterData(chosen);
    given.callFilterDataApi?.(facetQuery(chosen), chosen);
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={given.onClose}
      isLoading={given.isLoading}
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
      onClear={given.clearFilter}
      onApply={() => {
        given.onClose();
        given.setMainFilterData(facets, true);
      }}
    />
  );
}
