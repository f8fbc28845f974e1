import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { useText } from '@/base/texts/text';
import { FilterText } from './FilterText';
import type { FilterSection } from './keyedFilters';

const FIRST = 5;

interface Props {
  section: FilterSection;
  onPress: (value: string) => void;
  /** Shows only the first values of a long section until one asks for all. */
  isCut: boolean;
}

/** The values of a section as chips. */
export function FilterCard({ section: { values, chosen }, onPress, isCut }: Props) {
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

const styles = StyleSheet.create({
  values: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
