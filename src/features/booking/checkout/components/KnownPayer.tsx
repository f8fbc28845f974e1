import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayer } from '../logic/usePayer';
import { CheckoutCard } from './CheckoutCard';

/** Who pays for an appointment that stands. It can't be changed any more. */
export function KnownPayer({ payer }: { payer: ReturnType<typeof usePayer> }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <CheckoutCard title={t('Checkout.paidBy')}>
      <Text style={styles.type}>{t(payer.type.name)}</Text>
      {payer.isInsured && payer.card?.resource.policyHolder && <InsuranceCard card={payer.card.resource} />}
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ type: { ...typography.content_bold, color: text.text_heading } });
