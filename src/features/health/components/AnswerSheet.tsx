import { createContext, use, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  title: string;
  button: string;
  /** Called however the sheet is closed: what was entered counts in any case. */
  onDone: () => void;
  children: ReactNode;
}

/** An urgent dialog of the screen, which has to open over an open sheet too. */
export const Urgent = createContext<ReactNode>(null);

/** A sheet in which an answer is completed. `onDone` has to remove it. */
export function AnswerSheet({ title, button, onDone, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible onClose={onDone} isKeyboardAvoidingShown>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        {children}
        <ThemedSubmitButton title={button} onPress={onDone} />
        {use(Urgent)}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
  });
