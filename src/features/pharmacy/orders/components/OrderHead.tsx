import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { SectionError } from '@/components/screen/SectionError';
import { Section } from '@/components/screen/Section';
import { Badge } from '@/components/status/Badge';
import { deliveryIcons } from '../../components/deliveryIcons';
import { Fact } from '../../components/Fact';
import type { Order } from '../../data/order';
import { usePomEnabled } from '../../shared/switches';
import { getBoolianValue } from '../logic/orderStatus';
import { linesOf, returnableOf } from '../logic/packages';

interface Props {
  order: Order;
  isInstore: boolean;
  refetch: () => void;
}

/** The head of an order's page: the person, the number, and the link to returns. */
export function OrderHead({ order, isInstore, refetch }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { order_id, order_date, customer_name } = order;
  const count = linesOf(order).length || (order.order_items ?? 0);
  const isMarked = usePomEnabled() && order.rxOrder;
  const canReturn = getBoolianValue(order.return_flag);
  return (
    <Section frame="padded">
      <View style={styles.person}>
        <Fact name={t('MyOrderDetails.customerName')} value={customer_name || '-'} />
        {isMarked && (
          <Badge text={t('OrderTracking.prescription')} type="GREEN_SUBTLE" leftImage={deliveryIcons.rx} />
        )}
      </View>
      <View style={styles.facts}>
        {!!order_id && (
          <Fact name={t('MyOrderDetails.orderId')} value={isInstore ? `#${order_id}` : order_id} />
        )}
        {!isInstore && (
          <>
            {!!order_date && (
              <Fact name={t('MyOrderDetails.orderPlaced')} value={dateFormatToArabicYYYYMMMD(order_date)} />
            )}
            {count > 0 && (
              <Fact name={t('MyOrderDetails.orderItems')} value={t('OrderTracking.items', { count })} />
            )}
          </>
        )}
      </View>
      {canReturn && (
        <ThemedSubmitButton
          type="secondary_L"
          title={t('MyOrderDetails.ReturnItems')}
          onPress={() => navigate('ReturnOrder', { ...returnableOf(order), orderDetail: order })}
        />
      )}
      {order.areReturnsUnread && (
        <SectionError message={t('MyOrderDetails.returnsUnread')} onRetry={refetch} />
      )}
      {getBoolianValue(order.return_order_status) && (
        <ThemedTransparentButton
          title={t('MyOrderDetails.showReturnStatus')}
          onPress={() => navigate('ReturnOrderStatus', { orderDetails: order })}
        />
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 12 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
});
