import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { OverlayScroll, OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from './BottomModal';
import { sheetContent } from './sheetContent';

interface Answer {
  title: string;
  /** For test tools. */
  automation?: string;
  onPress: () => void;
}

export interface NoticeSheetProps {
  visible?: boolean;
  title: string;
  text: string;
  /** What it is about. */
  children?: ReactNode;
  /** The first one is what most people want. */
  answers: readonly Answer[];
  /** One of them is being carried out. */
  isBusy?: boolean;
  /** Of the whole, for test tools. */
  automation?: string;
  onClose: () => void;
}

/** Something that one has to know, and what one can do about it. */
export function NoticeSheet({
  visible = true,
  title,
  text,
  children,
  answers,
  isBusy,
  automation,
  onClose,
}: NoticeSheetProps) {
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible={visible} scrolls={false} onClose={onClose}>
      <View style={styles.content} {...renderAutomationIDs(automation)}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        {/* The answers stay in sight. */}
        <OverlayScroll contentContainerStyle={styles.about}>
          <Text style={styles.text}>{text}</Text>
          {children}
        </OverlayScroll>
        {answers.map((answer, index) => (
          <ThemedSubmitButton
            key={answer.title}
            type={index ? 'secondary_L' : 'primary_L'}
            title={answer.title}
            disabled={isBusy}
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
    content: { ...sheetContent, flexShrink: 1 },
    about: { gap: sheetContent.gap },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body, marginBottom: 8 },
  });
