import { useReducer } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { FilterText, type FilterTextProps } from './FilterText';

interface Props extends Omit<FilterTextProps, 'category' | 'value'> {
  item: { id: number; title: string; values?: string[] | null };
}

/** A group of filters: its title, and a chip for each value. At most one is chosen. */
export function FilterCard({ item, handlePress, ...given }: Props) {
  // As with its chips.
  'use no memo';
  const styles = FilterCardStyles(legacyTheme);
  // Whether or not the owner draws anew: a press changes the look of two chips.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  if (!item.values?.length) return null;
  return (
    <View>
      <Text style={styles.title} accessibilityRole="header">
        {item.title}
      </Text>
      <View style={styles.chips}>
        {item.values.map(value => (
          <FilterText
            key={value}
            {...given}
            category={item.title}
            value={value}
            handlePress={(list, pressed) => {
              drawAgain();
              handlePress(list, pressed);
            }}
          />
        ))}
      </View>
      <View style={item.id === 0 ? styles.gap : styles.line} />
    </View>
  );
}

const FilterCardStyles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    title: { ...fonts.DAVuved.bold, ...fontSize.fontSize16, color: colors.tangaroa },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingVertical: 12 },
    gap: { height: 8 },
    line: { height: 1, marginBottom: 16, backgroundColor: colors.borderColor },
  });
