import { StyleSheet, Text } from 'react-native';
import { renderAutomationIDs } from '@/common/components/automation/ids';
import { ZekoAutomationIds } from '@/common/components/automation/zekoIds';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';

/** What is wrong with the field above it; nothing while all is well. Screen readers say it by themselves. */
export function FieldError({ text }: { text?: string | null }) {
  const styles = Styles(useTokenizedTheme());
  if (!text) return null;
  return (
    <Text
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
