import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Price } from '@/components/money/Price';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { MoneyBack } from '@/features/payment/shared/MoneyBack';
import type { Order } from '../../data/order';
import { Delivery } from '../../orders/components/Delivery';
import { PackageList } from '../../orders/components/PackageList';
import { dueThere, givenBack } from '../../orders/logic/orderMoney';

interface Props {
  order: Order;
  /** What was paid now, or is due at the door, in whole minor units. */
  due: number;
  isPaid: boolean;
  /** A package has come further than the order says. */
  onMoved: () => void;
}

/** What was ordered, when each package arrives and how far it is, and where it goes. */
export function PlacedOrder({ order, due: asked, isPaid, onMoved }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { currency = '' } = order;
  // Less is due at the door for what was called off since then.
  const isAsAsked = isPaid || !asked || !order.payments.length;
  const due = isAsAsked ? asked : (toMinorUnits(dueThere(order)) ?? 0);
  const points = order.order_summary?.paid_by_points_price;
  return (
    <SensitiveView style={styles.whole}>
      <View style={styles.row}>
        <Text style={styles.number}>{`${t('MyOrderDetails.orderId')} ${order.order_id}`}</Text>
      </View>
      {!!points && (
        <View style={styles.row}>
          <Text style={styles.text}>{t('OrderPlaced.byPoints')}</Text>
          <Price amount={points} currency={currency} />
        </View>
      )}
      {due > 0 && (
        <View style={styles.row}>
          <Text style={styles.text}>{t(isPaid ? 'OrderPlaced.paidNow' : 'OrderPlaced.dueThere')}</Text>
          <Price amount={due / 100} currency={currency} />
        </View>
      )}
      <MoneyBack {...givenBack(order)} />
      <PackageList order={order} currency={currency} onMoved={onMoved} />
      <Delivery order={order} />
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 16 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    number: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
  });
