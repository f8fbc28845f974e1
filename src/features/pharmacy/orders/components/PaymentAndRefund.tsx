import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { Order } from '../../data/order';
import { usePolicy } from '../logic/usePolicy';
import { PaymentRow } from './PaymentRow';
import { Section } from './Section';

/** How an order was paid, and what becomes of the money. */
export function PaymentAndRefund({ payments }: Pick<Order, 'payments'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openPolicy = usePolicy('cancel');
  return (
    <Section title={t('CancellationRequest.Paidby')}>
      {payments.map((payment, index) => (
        <PaymentRow key={index} payment={payment} />
      ))}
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
