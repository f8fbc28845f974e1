import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { RadioGroup } from '../choices/RadioGroup';
import { RadioRow } from '../choices/RadioRow';
import { OverlayScroll, OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from './BottomModal';
import { sheetContent } from './sheetContent';

/** As its service wants it, and as one reads it. */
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
  /** The value of the marked one. */
  chosen?: string;
  onChoose: (value: string) => void;
  /** What the button says that goes on with it. */
  action: string;
  isPending?: boolean;
  onConfirm: () => void;
  /** What it means, above the reasons. */
  children?: ReactNode;
  /** Under them: a field for a reason in one's own words. */
  below?: ReactNode;
}

/** Asks why somebody cancels something or sends it back, before they do. */
export function ReasonSheet({ visible, onClose, title, reasons, chosen, ...given }: Props) {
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
        <Text style={styles.text}>{given.text}</Text>
        {/* The button stays in sight, however much there is to read. */}
        <OverlayScroll contentContainerStyle={styles.about}>
          {given.children}
          <RadioGroup accessibilityLabel={title}>
            {reasons.map(({ value, text }) => (
              <RadioRow
                key={value}
                label={text}
                isOn={value === chosen}
                onChange={() => given.onChoose(value)}
              />
            ))}
          </RadioGroup>
          {given.below && <View style={styles.below}>{given.below}</View>}
        </OverlayScroll>
        <ThemedSubmitButton
          title={given.action}
          disabled={!reasons.some(({ value }) => value === chosen)}
          isBusy={given.isPending}
          onPress={given.onConfirm}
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
