import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { DIMMED_OPACITY, Press } from '../buttons/Press';

export interface ChoiceRowProps {
  label: string;
  /** Small text under the label. */
  description?: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  disabled?: boolean;
  /** The automation id of the label. By default it is made from the label itself. */
  labelID?: string;
  /** The automation id of the whole row. */
  rowID?: string;
}

interface Props extends ChoiceRowProps {
  role: 'checkbox' | 'radio' | 'switch';
  /** The picture of the state: a checkbox, a radio button or a switch. */
  mark: ReactNode;
  markAtEnd?: boolean;
}

/** A text with a checkbox, radio button or switch. The whole row can be pressed. */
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
  const getAutomationProps = useAutomationId();
  return (
    <Press
      accessibilityRole={role}
      aria-checked={isOn}
      disabled={disabled}
      onPress={() => onChange(!isOn)}
      pressedOpacity={0.6}
      {...renderAutomationIDs(rowID)}
      style={[styles.row, markAtEnd && styles.turned]}
    >
      <View style={disabled && { opacity: DIMMED_OPACITY }}>{mark}</View>
      <View style={styles.texts}>
        <Text style={styles.label} {...getAutomationProps(label, labelID)}>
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
