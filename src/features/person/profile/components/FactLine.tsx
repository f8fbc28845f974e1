import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { Fact } from '../logic/profileFacts';

/** One line of a profile: a label and its value, with room for a button at the end. */
export function FactLine({ label, value, isPending, children }: Fact & { children?: ReactNode }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.line}>
      <View style={styles.texts}>
        <Text style={styles.label}>{t(label)}</Text>
        <Text style={styles.value}>{value}</Text>
        {isPending && <Text style={styles.pending}>{t('CompleteProfile.RequestUnderProcess')}</Text>}
      </View>
      {children}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    texts: { flex: 1, gap: 2 },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.subhead_medium, color: text.text_heading },
    pending: { ...typography.content_semibold, color: text.action },
  });
