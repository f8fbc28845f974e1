import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchBar } from '@/components/search/SearchBar';
import { searchText } from '@/components/sheets/searchText';
import type { AnyFacet, FacetBucket } from './facets';
import { FacetValues, isMeant } from './FacetValues';

const FIRST = 5;
const SEARCHED_FROM = 3;
const MOST_WITHOUT_SEARCH = 5;

/** Facets whose values are so many that one looks for them by name. */
const searched = ['language', 'specialization', 'facility'];

interface Props {
  facet: AnyFacet & { name?: string; placeholder?: string };
  onPress: (bucket: FacetBucket) => void;
  /** So many values are shown at first. */
  first?: number;
  /** Every long facet can be looked through by name, from the first letter on. */
  isSearched?: boolean;
}

/** The values of a facet: chips when one is chosen, boxes to tick when several can be. */
export function FacetContent({ facet, onPress, first = FIRST, isSearched = false }: Props) {
  const [typed, setTyped] = useState('');
  const { key, dataType, placeholder, facetBuckets } = facet;
  const isOne = dataType === 'single_select';
  if (!isOne && dataType !== 'multi_select') return null;
  const isLong = facetBuckets.length > first;
  const letters = searchText(typed);
  const query = letters.length >= (isSearched ? 1 : SEARCHED_FROM) ? letters : '';
  return (
    <>
      {(isSearched ? facetBuckets.length > MOST_WITHOUT_SEARCH : isLong && searched.includes(key)) && (
        <SearchBar
          showImage
          value={typed}
          onChangeText={setTyped}
          placeholderText={placeholder}
          returnKeyType="search"
          customSearchContainerStyle={styles.search}
          found={query ? facetBuckets.filter(value => isMeant(value, query)).length : undefined}
        />
      )}
      <FacetValues
        values={facetBuckets}
        name={facet.name}
        query={query}
        onPress={onPress}
        // Without a search field there are few values, and all are shown.
        first={isOne && !isSearched ? Infinity : first}
        isOne={isOne}
        // With few values the chosen ones are always shown. In a long list they would be in the way.
        keepsChosen={!isSearched || facetBuckets.some(({ parts }) => parts?.length)}
        isNumbered={!isSearched}
      />
    </>
  );
}

const styles = StyleSheet.create({ search: { marginHorizontal: 0, marginBottom: 8 } });
