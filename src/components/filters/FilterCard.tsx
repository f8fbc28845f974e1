import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { FilterText, type OutsideProps } from './FilterText';
import type { FilterSection } from './keyedFilters';

const VISIBLE_AT_FIRST = 5;

interface OwnProps {
  section: FilterSection;
  onPress: (value: string) => void;
  /** Shows only the first values of a long section until the user asks for all. */
  isCut: boolean;
}

/** The props that pages outside this repository pass. */
interface GroupProps extends Pick<OutsideProps, 'selectedItems' | 'handlePress'> {
  item: { id: number; title: string; values?: string[] };
}

/** The values of a section as chips. */
export function FilterCard(props: OwnProps | GroupProps) {
  // Pages outside this repository change the same array of selected values, so memoized output would be outdated.
  'use no memo';
  return 'item' in props ? <TitledGroup {...props} /> : <Values {...props} />;
}

function Values({ section: { values, selectedValues }, onPress, isCut }: OwnProps) {
  const t = useText();
  const [showsAll, setShowsAll] = useState(false);
  const visibleValues = isCut && !showsAll ? values.slice(0, VISIBLE_AT_FIRST) : values;
  return (
    <View style={styles.values}>
      <View style={styles.chips}>
        {visibleValues.map(value => (
          <FilterText
            key={value}
            label={value}
            isSelected={selectedValues.includes(value)}
            onPress={() => onPress(value)}
          />
        ))}
      </View>
      {isCut && values.length > VISIBLE_AT_FIRST && (
        <TransparentButton
          notRequiredHorizontalSpace
          text={t(showsAll ? 'DoctorFilter.txtViewLess' : 'DoctorFilter.txtViewMore')}
          onPress={() => setShowsAll(!showsAll)}
        />
      )}
    </View>
  );
}

function TitledGroup({ item: { id, title, values = [] }, selectedItems, handlePress }: GroupProps) {
  'use no memo';
  const groupStyles = GroupStyles(useTokenizedTheme());
  if (!values.length) return null;
  return (
    <View style={[groupStyles.group, id !== 0 && groupStyles.divided]}>
      <Text style={groupStyles.title}>{title}</Text>
      <View style={styles.chips}>
        {values.map(value => (
          <FilterText key={value} category={title} {...{ value, selectedItems, handlePress }} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  values: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});

const GroupStyles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    group: { gap: 12, paddingBottom: 8 },
    divided: { paddingBottom: 16, borderBottomWidth: 1, borderColor: border.border_default },
    title: { ...typography.subhead_bold, color: text.text_heading },
  });
