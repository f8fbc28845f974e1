import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import type { Order } from '../../data/order';
import { isYes } from '../logic/orderStatus';
import { returnableOf } from '../logic/packages';
import { Section } from './Section';

/** Whose order it is, and what of it can go back. */
export function OrderHead({ order, isInstore }: { order: Order; isInstore: boolean }) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { order_id, order_date, order_items = 0, customer_name } = order;
  const canReturn = isYes(order.return_flag);
  const fact = (name: string, value: string) => (
    <View style={styles.fact}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
  return (
    <Section>
      {fact(t('MyOrderDetails.customerName'), customer_name || '-')}
      <View style={styles.facts}>
        {fact(t('MyOrderDetails.orderId'), isInstore ? `#${order_id}` : order_id)}
        {!isInstore && fact(t('MyOrderDetails.orderPlaced'), order_date ?? '')}
        {!isInstore && fact(t('MyOrderDetails.orderItems'), String(order_items))}
      </View>
      {canReturn && (
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes(theme).secondary_L}
          title={t('MyOrderDetails.ReturnItems')}
          onPress={() => navigate('ReturnOrder', { ...returnableOf(order), orderDetail: order })}
        />
      )}
      {isYes(order.return_order_status) && (
        <ThemedTransparentButton
          theme={theme}
          title={t('MyOrderDetails.showReturnStatus')}
          onPress={() => navigate('ReturnOrderStatus', { orderDetails: order })}
        />
      )}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
    fact: { gap: 2 },
    name: { ...typography.footer_medium, color: text.text_body },
    value: { ...typography.content_bold, color: text.text_heading },
  });
