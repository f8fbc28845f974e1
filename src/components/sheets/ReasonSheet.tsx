import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { RadioGroup } from '../choices/RadioGroup';
import { RadioRow } from '../choices/RadioRow';
import { OverlayScroll, OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from './BottomModal';
import { sheetContent } from './sheetContent';

/** A reason: the value that the server expects, and the text that the user reads. */
export interface Reason {
  value: string;
  text: string;
}

interface Props {
  visible: boolean;
  onClose: () => void;
  title: string;
  text: string;
  reasons: readonly Reason[];
  /** The value of the selected reason. */
  selectedValue?: string;
  onSelect: (value: string) => void;
  /** The label of the button that confirms the selection. */
  confirmLabel: string;
  isPending?: boolean;
  onConfirm: () => void;
  /** Shown above the reasons: explains what happens next. */
  children?: ReactNode;
  /** Shown below the reasons: a field for another reason. */
  below?: ReactNode;
}

/** Asks the user for a reason before something is cancelled or sent back. */
export function ReasonSheet({ visible, onClose, title, reasons, selectedValue, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal
      visible={visible}
      onClose={onClose}
      displayCloseButton
      scrolls={false}
      isKeyboardAvoidingShown
    >
      <View style={styles.sheet}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        <Text style={styles.text}>{rest.text}</Text>
        {/* The button stays visible, however long the content is. */}
        <OverlayScroll contentContainerStyle={styles.about}>
          {rest.children}
          <RadioGroup accessibilityLabel={title}>
            {reasons.map(({ value, text }) => (
              <RadioRow
                key={value}
                label={text}
                isOn={value === selectedValue}
                onChange={() => rest.onSelect(value)}
              />
            ))}
          </RadioGroup>
          {rest.below && <View style={styles.below}>{rest.below}</View>}
        </OverlayScroll>
        <ThemedSubmitButton
          title={rest.confirmLabel}
          disabled={!reasons.some(({ value }) => value === selectedValue)}
          isBusy={rest.isPending}
          onPress={rest.onConfirm}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    about: { gap: sheetContent.gap },
    below: { paddingTop: 8 },
  });
