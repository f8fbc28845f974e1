/*
 * Shows the amount of a refund in a bordered row, with the price after the text. The amount comes
 * from the caller, the currency from useCurrency.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';

/** What comes back of a booking that was paid and then cancelled. */
export function GoesBack({ amount }: { amount?: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const currency = useCurrency();
  // Covers both an unknown amount and 0, so no empty refund is announced. It stands below the
  // hooks, which have to run on each render.
  if (!amount) return null;
  return (
    <View style={styles.card}>
      <Text style={styles.text}>{t('Payment.goesBack')}</Text>
      <Price amount={amount} currency={currency} />
    </View>
  );
}

/**
 * The text takes all the width that is left, which moves the price to the end of the row.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
