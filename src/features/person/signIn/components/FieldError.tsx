import { StyleSheet, Text } from 'react-native';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { useAnnouncement } from '@/components/visibility/useAnnouncement';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** What is wrong with the field above it; nothing while all is well. Screen readers say it by themselves. */
export function FieldError({ id, text }: { id?: string; text?: string | null }) {
  const styles = Styles(useTokenizedTheme());
  useAnnouncement(text);
  if (!text) return null;
  return (
    <Text
      id={id}
      accessibilityLiveRegion="polite"
      style={styles.error}
      {...renderAutomationIDs(ZekoAutomationIds.LOGIN_JOURNEY.ERROR)}
    >
      {text}
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ error: { ...typography.content_regular, color: text.caution_action } });
