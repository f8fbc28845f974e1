import CreditCard from 'lucide-react-native/icons/credit-card';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';

const card = lineIcon(CreditCard);

interface Props {
  amount?: number | string;
  /** The currency in which the order was paid. If nobody knows it, the market's currency is shown. */
  currency?: string;
  /** The text below the amount. */
  children: ReactNode;
}

/** A card about money that has been paid or refunded, or will be. */
export function MoneyCard({ amount, currency, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const marketCurrency = useCurrency();
  return (
    <View style={styles.card}>
      <Graphic source={card} style={styles.icon} />
      <Text style={styles.text}>{children}</Text>
      {amount !== undefined && <Price amount={amount} currency={currency || marketCurrency} />}
    </View>
  );
}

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
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
