import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { DIMMED, Press } from '../buttons/Press';

export interface ChoiceRowProps {
  label: string;
  /** In smaller letters under the label. */
  description?: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  disabled?: boolean;
  /** For test tools; otherwise the label is its own. */
  labelID?: string;
  /** Of the whole. */
  rowID?: string;
}

interface Props extends ChoiceRowProps {
  role: 'checkbox' | 'radio' | 'switch';
  /** How it stands, as a picture. */
  mark: ReactNode;
  markAtEnd?: boolean;
}

/** A text and its mark, pressed as one. */
export function ChoiceRow({
  role,
  mark,
  markAtEnd,
  label,
  description,
  isOn,
  onChange,
  disabled,
  labelID,
  rowID,
}: Props) {
  const styles = Styles(useTokenizedTheme());
  const identify = useAutomationId();
  return (
    <Press
      accessibilityRole={role}
      aria-checked={isOn}
      disabled={disabled}
      onPress={() => onChange(!isOn)}
      heldOpacity={0.6}
      {...renderAutomationIDs(rowID)}
      style={[styles.row, markAtEnd && styles.turned, disabled && { opacity: DIMMED }]}
    >
      {mark}
      <View style={styles.texts}>
        <Text style={styles.label} {...identify(label, labelID)}>
          {label}
        </Text>
        {!!description && <Text style={styles.description}>{description}</Text>}
      </View>
    </Press>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
    turned: { flexDirection: 'row-reverse' },
    texts: { flex: 1, gap: 2 },
    label: { ...typography.content_regular, color: text.text_heading },
    description: { ...typography.footer_medium, color: text.text_body },
  });
