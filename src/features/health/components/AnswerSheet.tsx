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
  /** The answers in this sheet, and the answers before the sheet was opened. */
  answers: readonly string[];
  previousAnswers: readonly string[];
  /** Called whenever the sheet is closed, because the user's input counts in any case. */
  onDone: () => void;
  children: ReactNode;
}

/** An urgent dialog of the screen, which also has to open above an open sheet. */
export const UrgentDialogContext = createContext<ReactNode>(null);

/** Whether the page has unsaved changes. Undefined if the page doesn't ask before the user leaves it. */
export const PageChangedContext = createContext<boolean | undefined>(undefined);

/** A sheet in which the user completes an answer. `onDone` has to remove the sheet. */
export function AnswerSheet({ title, button, answers, previousAnswers, onDone, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const isPageChanged = use(PageChangedContext);
  const isChanged =
    answers.length !== previousAnswers.length || answers.some(answer => !previousAnswers.includes(answer));
  return (
    <BottomModal visible onClose={onDone} isKeyboardAvoidingShown>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        {children}
        <ThemedSubmitButton title={button} onPress={onDone} />
        {use(UrgentDialogContext)}
        {/* The page's own confirmation would only appear after the sheet is closed. */}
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
