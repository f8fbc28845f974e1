import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Answer {
  title: string;
  /** For test tools. */
  automation?: string;
  onPress: () => void;
}

interface Props {
  title: string;
  text: string;
  /** What it is about. */
  children?: ReactNode;
  /** The first one is what most people want. */
  answers: readonly Answer[];
  /** Of the whole, for test tools. */
  automation?: string;
  onClose: () => void;
}

/** Something that one has to know, and what one can do about it. */
export function CareSheet({ title, text, children, answers, automation, onClose }: Props) {
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { primary_L, secondary_L } = theme.submitButtonTypes(theme);
  return (
    <BottomModal theme={theme} visible onClose={onClose}>
      <View style={styles.content} {...renderAutomationIDs(automation)}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        <Text style={styles.text}>{text}</Text>
        {children}
        {answers.map((answer, index) => (
          <ThemedSubmitButton
            key={answer.title}
            theme={theme}
            type={index ? secondary_L : primary_L}
            title={answer.title}
            onPress={answer.onPress}
            textAutomationID={renderAutomationIDs(answer.automation)}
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
