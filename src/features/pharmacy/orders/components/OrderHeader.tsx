import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { Badge } from '@/components/status/Badge';
import { deliveryIcons } from '../../components/deliveryIcons';
import { LabeledValue } from '../../components/LabeledValue';
import type { Order } from '../../data/order';
import { usePomEnabled } from '../../shared/switches';
import { getBoolianValue } from '../logic/orderStatus';
import { getOrderItems, getReturnableItems } from '../logic/packages';

interface Props {
  order: Order;
  isInstore: boolean;
  refetch: () => void;
}

/** The first section of an order's page: the customer, the number, and the buttons for returns. */
export function OrderHeader({ order, isInstore, refetch }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { order_id, order_date, customer_name } = order;
  const count = getOrderItems(order).length || (order.order_items ?? 0);
  const hasPrescriptionBadge = usePomEnabled() && order.rxOrder;
  const canReturn = getBoolianValue(order.return_flag);
  return (
    <Section frame="padded">
      <View style={styles.person}>
        <LabeledValue name={t('MyOrderDetails.customerName')} value={customer_name || '-'} />
        {!!hasPrescriptionBadge && (
          <Badge text={t('OrderTracking.prescription')} type="GREEN_SUBTLE" leftImage={deliveryIcons.rx} />
        )}
      </View>
      <View style={styles.facts}>
        {!!order_id && (
          <LabeledValue name={t('MyOrderDetails.orderId')} value={isInstore ? `#${order_id}` : order_id} />
        )}
        {!isInstore && (
          <>
            {!!order_date && (
              <LabeledValue
                name={t('MyOrderDetails.orderPlaced')}
                value={dateFormatToArabicYYYYMMMD(order_date)}
              />
            )}
            {count > 0 && (
              <LabeledValue
                name={t('MyOrderDetails.orderItems')}
                value={t('OrderTracking.items', { count })}
              />
            )}
          </>
        )}
      </View>
      {canReturn && (
        <ThemedSubmitButton
          type="secondary_L"
          title={t('MyOrderDetails.ReturnItems')}
          onPress={() => navigate('ReturnOrder', { ...getReturnableItems(order), orderDetail: order })}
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
