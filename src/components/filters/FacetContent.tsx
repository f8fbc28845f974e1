import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { SearchBar } from '@/components/search/SearchBar';
import { searchText } from '@/components/sheets/searchText';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { AnyFacet, FacetBucket } from './facets';
import { FilterChip } from './FilterChip';
import { AutomationIds } from '@/components/automation/automationIds';

const { CHECKBOX, FILTER_NAME } = AutomationIds.DOCTOR_LISTING_AUTOMATION;
const FIRST = 5;
const SEARCHED_FROM = 3;
const MOST_WITHOUT_SEARCH = 5;

/** Facets whose values are so many that one looks for them by name. */
const searched = ['language', 'specialization', 'facility'];

interface Props {
  facet: AnyFacet & { placeholder?: string };
  onPress: (bucket: FacetBucket) => void;
  /** So many values are shown at first. */
  first?: number;
  /** Every long facet can be looked through by name, from the first letter on. */
  isSearched?: boolean;
}

const labelOf = ({ displayName, count }: FacetBucket) => (count ? `${displayName} (${count})` : displayName);

/** The values of a facet: chips when one is chosen, boxes to tick when several can be. */
export function FacetContent(given: Props) {
  const { facet, onPress } = given;
  const styles = Styles(useTokenizedTheme());
  if (facet.dataType === 'multi_select') return <Boxes {...given} />;
  if (facet.dataType !== 'single_select') return null;
  return (
    <View style={styles.chips}>
      {facet.facetBuckets.map(bucket => (
        <FilterChip
          key={bucket.key}
          label={labelOf(bucket)}
          isSelected={!!bucket.isSelected}
          onPress={() => onPress(bucket)}
        />
      ))}
    </View>
  );
}

function Boxes({
  facet: { key, placeholder, facetBuckets },
  onPress,
  first = FIRST,
  isSearched = false,
}: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const [typed, setTyped] = useState('');
  // What stands below another value comes and goes with it, and doesn't count.
  const heads = facetBuckets.filter(({ depth }) => !depth);
  const isLong = heads.length > first;
  const end = isLong ? facetBuckets.indexOf(heads[first]!) : facetBuckets.length;
  // Open from the start where a choice would be out of sight.
  const [isWhole, setIsWhole] = useState(() => facetBuckets.slice(end).some(({ isSelected }) => isSelected));
  const query = searchText(typed);
  const isSearching = query.length >= (isSearched ? 1 : SEARCHED_FROM);
  const shown = isSearching
    ? facetBuckets.filter(
        ({ displayName, isSelected, depth }) =>
          // In a tree, and among few, what is chosen stays in sight. In a long list it would be in the way.
          (isSelected && (!isSearched || depth !== undefined)) || searchText(displayName).includes(query),
      )
    : facetBuckets.slice(0, isWhole ? undefined : end);

  return (
    <>
      {(isSearched ? heads.length > MOST_WITHOUT_SEARCH : isLong && searched.includes(key)) && (
        <SearchBar
          theme={theme}
          showImage
          value={typed}
          onChangeText={setTyped}
          placeholderText={placeholder}
          returnKeyType="search"
          customSearchContainerStyle={styles.search}
        />
      )}
      {shown.map((bucket, index) => (
        <View key={bucket.key} style={{ marginStart: 24 * (bucket.depth ?? 0) }}>
          <CheckBoxRow
            {...(!isSearched && { boxID: CHECKBOX + index, labelID: FILTER_NAME + index })}
            label={labelOf(bucket)}
            isOn={!!bucket.isSelected}
            onChange={() => onPress(bucket)}
          />
        </View>
      ))}
      {!shown.length && (
        <Text style={styles.nothing} {...renderAutomationIDs(removeSpace(t('Search.noResultsFound')))}>
          {t('Search.noResultsFound')}
        </Text>
      )}
      {isLong && !isSearching && (
        <TransparentButton
          theme={theme}
          notRequiredHorizontalSpace
          text={
            isWhole ? t('DoctorFilter.txtViewLess') : `+${heads.length - first} ${t('DoctorListing.txtMore')}`
          }
          textAutomationID={isWhole ? t('DoctorFilter.txtViewLess') : CatalogueAutomationIds.FILTER.SHOW_MORE}
          onPress={() => setIsWhole(!isWhole)}
        />
      )}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    search: { marginHorizontal: 0, marginBottom: 8 },
    nothing: { ...typography.content_regular, paddingVertical: 12, color: text.text_body },
  });
