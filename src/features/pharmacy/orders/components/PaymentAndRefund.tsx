import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Section } from '@/components/screen/Section';
import type { Order } from '../../data/order';
import { usePolicy } from '../logic/usePolicy';
import { ComesBack } from './GivenBack';
import { PaymentRow } from './PaymentRow';

interface Props {
  order: Order;
  /** What will come back at most. */
  back: number;
}

/** How an order was paid, and what becomes of the money. */
export function PaymentAndRefund({ order, back }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openPolicy = usePolicy('cancel');
  return (
    <Section frame="padded" title={t('CancellationRequest.Paidby')}>
      {order.payments.map((payment, index) => (
        <PaymentRow key={index} payment={payment} />
      ))}
      <ComesBack amount={back} currency={order.currency} />
      <Text style={styles.text}>
        {t('MyOrderDetails.Refund')}
        <Text accessibilityRole="link" onPress={() => void openPolicy()} style={styles.link}>
          {t('CancellationRequest.CancellationPolicy')}
        </Text>
      </Text>
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    link: { ...typography.content_bold, color: text.action, textDecorationLine: 'underline' },
  });
