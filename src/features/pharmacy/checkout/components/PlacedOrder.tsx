import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Price } from '@/components/money/Price';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Order } from '../../data/order';
import { Delivery } from '../../orders/components/Delivery';
import { PackageList } from '../../orders/components/PackageList';

interface Props {
  order: Order;
  /** All there is to do with it stands on its own page. */
  onOpen: () => void;
}

/** What was ordered, when each package arrives and how far it is, and where it goes. */
export function PlacedOrder({ order, onOpen }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { total = 0, currency = '' } = order;
  return (
    <SensitiveView style={styles.whole}>
      <View style={styles.row}>
        <Text style={styles.number}>{`${t('MyOrderDetails.orderId')} ${order.order_id}`}</Text>
        <Price amount={total} currency={currency} />
      </View>
      <PackageList order={order} currency={currency} onCancelPress={onOpen} onTrackNow={onOpen} />
      <Delivery order={order} />
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 16 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    number: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
  });
