import { createContext, use, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  title: string;
  button: string;
  /** What the answer has become here, and what it was before. */
  texts: readonly string[];
  before: readonly string[];
  /** Called however the sheet is closed: what was entered counts in any case. */
  onDone: () => void;
  children: ReactNode;
}

/** An urgent dialog of the screen, which has to open over an open sheet too. */
export const Urgent = createContext<ReactNode>(null);

/** Whether something is changed on the page, where that asks before somebody leaves it. */
export const ChangedPage = createContext<boolean | undefined>(undefined);

/** A sheet in which an answer is completed. `onDone` has to remove it. */
export function AnswerSheet({ title, button, texts, before, onDone, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const isPageChanged = use(ChangedPage);
  const isChanged = texts.length !== before.length || texts.some(text => !before.includes(text));
  return (
    <BottomModal visible onClose={onDone} isKeyboardAvoidingShown>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        {children}
        <ThemedSubmitButton title={button} onPress={onDone} />
        {use(Urgent)}
        {/* That of the page would wait until the sheet has closed. */}
        {isPageChanged !== undefined && <LeaveConfirmation isUnsaved={isPageChanged || isChanged} />}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
  });
