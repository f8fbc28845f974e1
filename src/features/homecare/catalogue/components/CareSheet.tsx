/*
 * Shows a title, a text and a column of answer buttons in a bottom sheet. It holds no state: the
 * parent opens it by rendering it and closes it by no longer doing so.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Answer {
  /**
   * Also the React key of the button, so titles must differ within one sheet.
   */
  title: string;
  /**
   * The sheet doesn't close by itself after a press; a handler that should end it has to see to
   * that.
   */
  onPress: () => void;
}

interface Props {
  title: string;
  text: string;
  /** The first one is what most people want. */
  answers: readonly Answer[];
  onClose: () => void;
}

/** Something that one has to know, and what one can do about it. */
export function CareSheet({ title, text, answers, onClose }: Props) {
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  // Index 0 gets the primary look and later answers the secondary one, so the order of the array
  // decides which button stands out.
  const { primary_L, secondary_L } = theme.submitButtonTypes(theme);
  return (
    <BottomModal theme={theme} visible onClose={onClose}>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        <Text style={styles.text}>{text}</Text>
        {answers.map((answer, index) => (
          <ThemedSubmitButton
            key={answer.title}
            theme={theme}
            type={index ? secondary_L : primary_L}
            title={answer.title}
            onPress={answer.onPress}
          />
        ))}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body, marginBottom: 8 },
  });
