import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { PaymentStatusOrConfirmed } from './paymentStatusOf';
import { pendingTexts } from './pendingTexts';

/**
 * Says what the buyer or the bank still has to do. Screens and cards of all kinds of orders use this component, so that
 * they say the same.
 */
export function PendingPaymentNote({ paymentStatus }: { paymentStatus: PaymentStatusOrConfirmed }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const note = pendingTexts[paymentStatus];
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
