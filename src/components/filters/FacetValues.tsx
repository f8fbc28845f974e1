import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { decodeEntities } from '@/base/texts/decodeEntities';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { searchText } from '@/components/sheets/searchText';
import { LiveText } from '@/components/visibility/LiveText';
import type { FacetBucket } from './facets';
import { FilterText } from './FilterText';

const { CHECKBOX, FILTER_NAME } = AutomationIds.DOCTOR_LISTING_AUTOMATION;
const { SHOW_MORE, SHOW_MORE_PARTS } = CatalogueAutomationIds.FILTER;

/**
 * How many values each press on "more" adds, and how many a search shows at first. Hundreds at once would block the
 * screen for seconds.
 */
const STEP = 50;

interface Props {
  values: readonly FacetBucket[];
  /** The name of the facet, such as "Brand". */
  name?: string;
  /** The search text, or "". */
  query: string;
  onPress: (bucket: FacetBucket) => void;
  /** The number of values shown until the user asks for more. Selected values are always visible, too. */
  initialCount: number;
  isSingleSelect: boolean;
  /** Selected values stay visible, whatever the search text is. */
  keepsSelected: boolean;
  /** The automation ids of the checkboxes contain their index. */
  isNumbered: boolean;
  /** These values are the parts of another value. */
  areParts?: boolean;
}

function getLabel({ displayName, count }: FacetBucket) {
  const label = preventLineBreaks(displayName);
  return count ? `${label} (${count})` : label;
}

const isValueSelected = ({ isSelected, parts }: FacetBucket): boolean =>
  !!isSelected || !!parts?.some(isValueSelected);

export const matchesQuery = ({ displayName, parts }: FacetBucket, query: string): boolean =>
  searchText(decodeEntities(displayName)).includes(query) || !!parts?.some(part => matchesQuery(part, query));

/** The values of a facet. The parts of a value appear below it once the value is selected or searched. */
export function FacetValues({ values, areParts = false, ...rest }: Props) {
  const { query, onPress, initialCount, isSingleSelect, keepsSelected, isNumbered } = rest;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [addedCount, setAddedCount] = useState(0);
  const matchingValues = query
    ? values.filter(value => (keepsSelected && isValueSelected(value)) || matchesQuery(value, query))
    : values;
  const firstCount = query ? STEP : initialCount;
  const visibleValues = matchingValues.filter(
    (value, index) => index < firstCount + addedCount || isValueSelected(value),
  );
  const hiddenCount = matchingValues.length - visibleValues.length;
  const canShowLess = addedCount > 0 && matchingValues.length > firstCount;

  if (!visibleValues.length)
    return areParts ? null : (
      <LiveText style={styles.nothing} {...renderAutomationIDs(removeSpace(t('Search.noResultsFound')))}>
        {t('Search.noResultsFound')}
      </LiveText>
    );
  return (
    <>
      {isSingleSelect ? (
        <View style={styles.chips}>
          {visibleValues.map(value => (
            <FilterText
              key={value.key}
              label={getLabel(value)}
              isSelected={!!value.isSelected}
              onPress={() => onPress(value)}
            />
          ))}
        </View>
      ) : (
        visibleValues.map((value, index) => (
          <Fragment key={value.key}>
            <CheckBoxRow
              {...(isNumbered && { boxID: CHECKBOX + index, labelID: FILTER_NAME + index })}
              label={getLabel(value)}
              isOn={!!value.isSelected}
              onChange={() => onPress(value)}
            />
            {!!value.parts?.length && (!!query || isValueSelected(value)) && (
              <View style={styles.parts}>
                <FacetValues {...rest} values={value.parts} name={value.displayName} areParts />
              </View>
            )}
          </Fragment>
        ))
      )}
      {(hiddenCount > 0 || canShowLess) && (
        <TransparentButton
          notRequiredHorizontalSpace
          itemName={rest.name}
          text={hiddenCount ? `+${hiddenCount} ${t('DoctorListing.txtMore')}` : t('DoctorFilter.txtViewLess')}
          textAutomationID={
            hiddenCount ? (areParts ? SHOW_MORE_PARTS : SHOW_MORE) : t('DoctorFilter.txtViewLess')
          }
          onPress={() => setAddedCount(hiddenCount ? addedCount + STEP : 0)}
        />
      )}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    parts: { marginStart: 24 },
    nothing: { ...typography.content_regular, paddingVertical: 12, color: text.text_body },
  });
