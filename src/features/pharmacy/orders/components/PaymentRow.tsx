import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import type { Order } from '../../data/order';
import { paymentAttributes } from '../logic/paymentAttributes';

interface Props {
  payment: Order['payments'][number];
  /** Without one the row only says how it was paid. */
  currency?: string;
}

/** One of the ways in which an order was paid. */
export function PaymentRow({ payment: { method, amount, paymentDisplayText }, currency }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { image, name } = paymentAttributes(method);
  return (
    <View style={styles.row}>
      <Graphic source={image} style={styles.icon} />
      <Text style={styles.name}>{paymentDisplayText || t(name)}</Text>
      {!!currency && <Price amount={amount} currency={currency} size="small" />}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 24, height: 24 },
    name: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
