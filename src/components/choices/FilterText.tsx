import { StyleSheet, Text } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from '../buttons/Press';
import { isChosen, toggleFilter, type SelectedFilter } from './selectedFilters';

export interface FilterTextProps {
  /** The title of the chip's group. */
  category: string;
  value: string;
  /** Its owner's list, which a press changes. */
  selectedItems?: SelectedFilter[] | null;
  /** Gets that list and the value pressed. */
  handlePress: (selectedItems: SelectedFilter[], value: string) => void;
}

/** One value of a group of filters. */
export function FilterText({ category, value, selectedItems, handlePress }: FilterTextProps) {
  // The list changes in place: what was drawn for it once may no longer hold.
  'use no memo';
  const styles = FilterTextStyles(legacyTheme);
  const filter = { title: category, value };
  const isSelected = isChosen(selectedItems, filter);
  const press = () => {
    const list = selectedItems ?? [];
    toggleFilter(list, filter);
    handlePress(list, value);
  };
  return (
    <Press
      onPress={press}
      style={[styles.chip, isSelected && styles.selectedChip]}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
    >
      <Text style={[styles.text, isSelected && styles.selectedText]}>{value}</Text>
    </Press>
  );
}

const FilterTextStyles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    chip: {
      maxWidth: '100%',
      paddingVertical: 8,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 20,
      borderColor: colors.borderColor,
      backgroundColor: colors.white,
    },
    selectedChip: { borderColor: colors.darkBlue, backgroundColor: colors.bgColor },
    text: { ...fonts.DAVuved.semiBold, ...fontSize.fontSize14, color: colors.tangaroa },
    selectedText: { color: colors.darkBlue },
  });
