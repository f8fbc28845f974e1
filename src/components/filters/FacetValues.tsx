import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AutomationIds } from '@/components/automation/automationIds';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { LiveText } from '@/components/visibility/LiveText';
import { searchText } from '@/components/sheets/searchText';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { FacetBucket } from './facets';
import { FilterText } from './FilterText';

const { CHECKBOX, FILTER_NAME } = AutomationIds.DOCTOR_LISTING_AUTOMATION;
const { SHOW_MORE, SHOW_MORE_PARTS } = CatalogueAutomationIds.FILTER;

interface Props {
  values: readonly FacetBucket[];
  /** What is chosen by them, as in "Brand". */
  name?: string;
  /** What somebody looks for, or "". */
  query: string;
  onPress: (bucket: FacetBucket) => void;
  /** So many are shown until one asks for all. */
  first: number;
  isOne: boolean;
  /** What is chosen shows whatever somebody looks for. */
  keepsChosen: boolean;
  /** Test tools know the boxes by their numbers. */
  isNumbered: boolean;
  /** They are the parts of another value. */
  areParts?: boolean;
}

const labelOf = ({ displayName, count }: FacetBucket) => (count ? `${displayName} (${count})` : displayName);

const isChosen = ({ isSelected, parts }: FacetBucket): boolean => !!isSelected || !!parts?.some(isChosen);

export const isMeant = ({ displayName, parts }: FacetBucket, query: string): boolean =>
  searchText(displayName).includes(query) || !!parts?.some(part => isMeant(part, query));

/** Values to choose from. The parts of one that is divided further stand below it once somebody wants something of it. */
export function FacetValues({ values, areParts = false, ...given }: Props) {
  const { query, onPress, first, isOne, keepsChosen, isNumbered } = given;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isWhole, setIsWhole] = useState(false);
  const isFurther = values.slice(first).some(isChosen);
  const [wasFurther, setWasFurther] = useState(false);
  // A choice would be out of sight: it was made before, found by its name, or has moved down since.
  if (isFurther !== wasFurther) {
    setWasFurther(isFurther);
    if (isFurther) setIsWhole(true);
  }
  const shown = query
    ? values.filter(value => (keepsChosen && isChosen(value)) || isMeant(value, query))
    : values.slice(0, isWhole ? undefined : first);

  if (!shown.length)
    return areParts ? null : (
      <LiveText style={styles.nothing} {...renderAutomationIDs(removeSpace(t('Search.noResultsFound')))}>
        {t('Search.noResultsFound')}
      </LiveText>
    );
  return (
    <>
      {isOne ? (
        <View style={styles.chips}>
          {shown.map(value => (
            <FilterText
              key={value.key}
              label={labelOf(value)}
              isSelected={!!value.isSelected}
              onPress={() => onPress(value)}
            />
          ))}
        </View>
      ) : (
        shown.map((value, index) => (
          <Fragment key={value.key}>
            <CheckBoxRow
              {...(isNumbered && { boxID: CHECKBOX + index, labelID: FILTER_NAME + index })}
              label={labelOf(value)}
              isOn={!!value.isSelected}
              onChange={() => onPress(value)}
            />
            {!!value.parts?.length && (!!query || isChosen(value)) && (
              <View style={styles.parts}>
                <FacetValues {...given} values={value.parts} name={value.displayName} areParts />
              </View>
            )}
          </Fragment>
        ))
      )}
      {values.length > first && !query && (
        <TransparentButton
          notRequiredHorizontalSpace
          about={given.name}
          text={
            isWhole
              ? t('DoctorFilter.txtViewLess')
              : `+${values.length - first} ${t('DoctorListing.txtMore')}`
          }
          textAutomationID={isWhole ? t('DoctorFilter.txtViewLess') : areParts ? SHOW_MORE_PARTS : SHOW_MORE}
          onPress={() => setIsWhole(!isWhole)}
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
