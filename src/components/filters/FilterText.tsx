import { StyleSheet, Text } from 'react-native';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { isChosen, pressIn, type Chosen } from './selectionList';

interface Own {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  /** For test tools. */
  automation?: string;
}

/** What pages outside this repository hand over: the group, its value, and their own list of what is chosen. */
export interface InList {
  category: string;
  value: string;
  selectedItems?: Chosen[];
  handlePress: (selectedItems: Chosen[], value: string) => void;
}

const ofList = ({ category, value, selectedItems = [], handlePress }: InList): Own => ({
  label: value,
  isSelected: isChosen(selectedItems, category, value),
  onPress() {
    pressIn(selectedItems, category, value);
    handlePress(selectedItems, value);
  },
});

/** A value to choose, as small as its name. */
export function FilterText(given: Own | InList) {
  // That list stays the same one when something else is chosen in it.
  'use no memo';
  const { label, isSelected, onPress, automation } = 'category' in given ? ofList(given) : given;
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      heldOpacity={0.6}
      style={[styles.chip, isSelected && styles.selected]}
      {...renderAutomationIDs(automation)}
    >
      <Text
        style={[styles.label, isSelected && styles.selectedLabel]}
        {...renderAutomationIDs(removeSpace(label))}
      >
        {label}
      </Text>
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    chip: {
      maxWidth: '100%',
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 22,
      borderColor: border.border_control,
    },
    selected: { borderColor: border.border_information, backgroundColor: surface.surface_primary_light },
    label: { ...typography.content_semibold, color: text.text_heading },
    selectedLabel: { color: text.text_heading },
  });
