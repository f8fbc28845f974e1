import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { OverlayScroll, OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from './BottomModal';
import { sheetContent } from './sheetContent';

interface NoticeAction {
  title: string;
  /** The automation id of the button's text. */
  automation?: string;
  onPress: () => void;
}

export interface NoticeSheetProps {
  visible?: boolean;
  title: string;
  text: string;
  /** Further content under the text. */
  children?: ReactNode;
  /** Each action has a button. The first one is the main action. */
  actions: readonly NoticeAction[];
  /** Set while one of the actions is running. */
  isBusy?: boolean;
  /** The automation id of the sheet. */
  automation?: string;
  onClose: () => void;
}

/** Tells the user something important, with a button for each possible action. */
export function NoticeSheet({
  visible = true,
  title,
  text,
  children,
  actions,
  isBusy,
  automation,
  onClose,
}: NoticeSheetProps) {
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible={visible} scrolls={false} onClose={onClose}>
      <View style={styles.content} {...renderAutomationIDs(automation)}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        {/* The buttons stay visible. */}
        <OverlayScroll contentContainerStyle={styles.about}>
          <Text style={styles.text}>{text}</Text>
          {children}
        </OverlayScroll>
        {actions.map((action, index) => (
          <ThemedSubmitButton
            key={action.title}
            type={index ? 'secondary_L' : 'primary_L'}
            title={action.title}
            disabled={isBusy}
            onPress={action.onPress}
            textAutomationID={renderAutomationIDs(action.automation)}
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
