import { StyleSheet } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { LiveText } from '@/components/visibility/LiveText';

/** Shows the error of the field above, if there is one. Screen readers read it as soon as it appears. */
export function FieldError({ id, text }: { id?: string; text?: string | null }) {
  const styles = Styles(useTokenizedTheme());
  if (!text) return null;
  return (
    <LiveText id={id} style={styles.error} {...renderAutomationIDs(ZekoAutomationIds.LOGIN_JOURNEY.ERROR)}>
      {text}
    </LiveText>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ error: { ...typography.content_regular, color: text.caution_action } });
