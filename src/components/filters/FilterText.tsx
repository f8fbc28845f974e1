import { StyleSheet, Text } from 'react-native';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  /** For test tools. */
  automation?: string;
}

/** A value to choose, as small as its name. */
export function FilterText({ label, isSelected, onPress, automation }: Props) {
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
