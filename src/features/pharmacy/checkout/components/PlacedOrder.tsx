import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { deliveryIcons } from '../../components/deliveryIcons';
import type { Order } from '../../data/order';
import { Delivery } from '../../orders/components/Delivery';
import { MoneyRow } from '../../orders/components/MoneyRow';
import { PackageList } from '../../orders/components/PackageList';
import { getPaymentMethodAttributes } from '../../orders/logic/getPaymentMethodAttributes';
import { getRefund, isOrderCancelled, paymentsOf } from '../../orders/logic/orderMoney';
import { useOrderPaymentStatus } from '../../orders/logic/useOrderPaymentStatus';
import type { ShopOrder } from '../logic/order';

interface Props {
  order: Order;
  /** The payments that were requested with the order. Undefined until it is placed. */
  requestedPayments?: ShopOrder['payments'];
  isPaid: boolean;
  /** Called when a package has a newer state than the order. */
  onStatusChange: () => void;
}

/** A placed order: its payments, its packages and their state, the charges, and the delivery address. */
export function PlacedOrder({ order, requestedPayments, isPaid, onStatusChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { currency = '' } = order;
  const payments = requestedPayments ? paymentsOf(order, isPaid, requestedPayments) : [];
  const charges = isOrderCancelled(order) ? [] : (order.order_summary?.charges ?? []);
  return (
    <SensitiveView style={styles.whole}>
      {!!order.order_id && (
        <Text style={styles.number}>{`${t('MyOrderDetails.orderId')} ${order.order_id}`}</Text>
      )}
      {payments
        .filter(({ amount }) => amount > 0)
        .map(({ method, amount }, index) => {
          const { image, paidLabel } = getPaymentMethodAttributes(method);
          return (
            <MoneyRow key={index} image={image} name={t(paidLabel)} amount={amount} currency={currency} />
          );
        })}
      <RefundInfo currency={currency} {...getRefund(order, useOrderPaymentStatus(order))} />
      <PackageList order={order} currency={currency} isNew onStatusChange={onStatusChange} />
      {charges
        .filter(({ value }) => value > 0)
        .map(({ name, value }, index) => (
          <MoneyRow
            key={index}
            image={deliveryIcons.standard}
            name={name}
            amount={value}
            currency={currency}
          />
        ))}
      <Delivery order={order} />
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 16 },
    number: { ...typography.content_bold, color: text.text_heading },
  });
