import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { LiveView } from '@/components/visibility/LiveView';

interface Props {
  text: string;
  /** Something has gone wrong, or the payment isn't complete yet. */
  isWarning?: boolean;
}

/** A sentence about the state of a package. */
export function Banner({ text, isWarning = false }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <LiveView style={[styles.strip, isWarning && styles.warning]}>
      <Text
        style={styles.text}
        {...renderAutomationIDs(isWarning ? 'package_Active_Note' : 'yellow_View_Description_Text')}
      >
        {text}
      </Text>
    </LiveView>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    strip: { padding: 16, borderRadius: 12, backgroundColor: surface.surface_primary_lighter },
    warning: { backgroundColor: colors.status_error_50 },
    text: { ...typography.subhead_bold, color: text.text_heading },
  });
