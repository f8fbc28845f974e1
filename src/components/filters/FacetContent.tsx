import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchBar } from '@/components/search/SearchBar';
import { searchText } from '@/components/sheets/searchText';
import type { AnyFacet, FacetBucket } from './facets';
import { FacetValues, matchesQuery } from './FacetValues';

const VISIBLE_AT_FIRST = 5;
const MIN_SEARCH_LETTERS = 3;
const MAX_WITHOUT_SEARCH = 5;

/** Facets with so many values that users look for them by name. */
const searchableFacets = ['language', 'specialization', 'facility'];

interface Props {
  facet: AnyFacet & { name?: string; placeholder?: string };
  onPress: (bucket: FacetBucket) => void;
  /** The number of values shown at first. */
  initialCount?: number;
  /** Every long facet has a search field, which filters from the first letter on. */
  isAlwaysSearchable?: boolean;
}

/** The values of a facet: chips if one can be selected, checkboxes if several can. */
export function FacetContent({
  facet,
  onPress,
  initialCount = VISIBLE_AT_FIRST,
  isAlwaysSearchable = false,
}: Props) {
  const [searchInput, setSearchInput] = useState('');
  const { key, dataType, placeholder, facetBuckets } = facet;
  const isSingleSelect = dataType === 'single_select';
  if (!isSingleSelect && dataType !== 'multi_select') return null;
  const isLong = facetBuckets.length > initialCount;
  const normalizedText = searchText(searchInput);
  const query = normalizedText.length >= (isAlwaysSearchable ? 1 : MIN_SEARCH_LETTERS) ? normalizedText : '';
  return (
    <>
      {(isAlwaysSearchable
        ? facetBuckets.length > MAX_WITHOUT_SEARCH
        : isLong && searchableFacets.includes(key)) && (
        <SearchBar
          showImage
          value={searchInput}
          onChangeText={setSearchInput}
          placeholderText={placeholder}
          returnKeyType="search"
          customSearchContainerStyle={styles.search}
          resultCount={query ? facetBuckets.filter(value => matchesQuery(value, query)).length : undefined}
        />
      )}
      <FacetValues
        values={facetBuckets}
        name={facet.name}
        query={query}
        onPress={onPress}
        // Without a search field there are few values, so all of them are shown.
        initialCount={isSingleSelect && !isAlwaysSearchable ? Infinity : initialCount}
        isSingleSelect={isSingleSelect}
        // Selected values stay visible during a search if there are few values. In a long list they would be in the
        // way.
        keepsSelected={!isAlwaysSearchable || facetBuckets.some(({ parts }) => parts?.length)}
        isNumbered={!isAlwaysSearchable}
      />
    </>
  );
}

const styles = StyleSheet.create({ search: { marginHorizontal: 0, marginBottom: 8 } });
