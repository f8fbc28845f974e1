import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FilterText, type InList } from './FilterText';
import type { FilterSection } from './keyedFilters';

const FIRST = 5;

interface Own {
  section: FilterSection;
  onPress: (value: string) => void;
  /** Shows only the first values of a long section until one asks for all. */
  isCut: boolean;
}

/** What pages outside this repository hand over. */
interface Group extends Pick<InList, 'selectedItems' | 'handlePress'> {
  item: { id: number; title: string; values?: string[] };
}

/** The values of a section as chips. */
export function FilterCard(given: Own | Group) {
  // A group's list of what is chosen stays the same one when that changes.
  'use no memo';
  return 'item' in given ? <TitledGroup {...given} /> : <Values {...given} />;
}

function Values({ section: { values, chosen }, onPress, isCut }: Own) {
  const t = useText();
  const [isWhole, setIsWhole] = useState(false);
  const shown = isCut && !isWhole ? values.slice(0, FIRST) : values;
  return (
    <View style={styles.values}>
      <View style={styles.chips}>
        {shown.map(value => (
          <FilterText
            key={value}
            label={value}
            isSelected={chosen.includes(value)}
            onPress={() => onPress(value)}
          />
        ))}
      </View>
      {isCut && values.length > FIRST && (
        <TransparentButton
          notRequiredHorizontalSpace
          text={t(isWhole ? 'DoctorFilter.txtViewLess' : 'DoctorFilter.txtViewMore')}
          onPress={() => setIsWhole(!isWhole)}
        />
      )}
    </View>
  );
}

function TitledGroup({ item: { id, title, values = [] }, selectedItems, handlePress }: Group) {
  'use no memo';
  const own = GroupStyles(useTokenizedTheme());
  if (!values.length) return null;
  return (
    <View style={[own.group, id !== 0 && own.divided]}>
      <Text style={own.title}>{title}</Text>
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
