import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { isItemSelected, toggleItem, type SelectedItem } from './selectionList';

interface OwnProps {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  /** The automation id of the chip. */
  automation?: string;
}

/**
 * The props that pages outside this repository pass: the group, one of its values, and their array of selected values.
 */
export interface OutsideProps {
  category: string;
  value: string;
  selectedItems?: SelectedItem[];
  handlePress: (selectedItems: SelectedItem[], value: string) => void;
}

const fromOutsideProps = ({ category, value, selectedItems = [], handlePress }: OutsideProps): OwnProps => ({
  label: value,
  isSelected: isItemSelected(selectedItems, category, value),
  onPress() {
    toggleItem(selectedItems, category, value);
    handlePress(selectedItems, value);
  },
});

/** A chip that selects a value. */
export function FilterText(props: OwnProps | OutsideProps) {
  // Pages outside this repository change the same array of selected values, so memoized output would be outdated.
  'use no memo';
  const { label, isSelected, onPress, automation } = 'category' in props ? fromOutsideProps(props) : props;
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      pressedOpacity={0.6}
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
