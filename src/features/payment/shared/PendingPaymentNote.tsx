import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { PaymentStatusOrConfirmed } from './paymentStatusOf';
import { pendingTexts } from './pendingTexts';

/**
 * Says what its buyer waits for, or the bank. Pages and cards of all kinds of things use it, so that they say the
 * same.
 */
export function PendingPaymentNote({ money }: { money: PaymentStatusOrConfirmed }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const note = pendingTexts[money];
  return note && <Text style={styles.note}>{t(note)}</Text>;
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
      color: text.text_heading,
    },
  });
