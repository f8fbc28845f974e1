import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayer } from '../logic/usePayer';
import { CheckoutCard } from './CheckoutCard';

interface Props {
  payer: ReturnType<typeof usePayer>;
  isVideo: boolean;
}

/** Shows who pays for a booked appointment, which can't be changed. */
export function BookedPayer({ payer, isVideo }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const card = payer.card?.resource;
  return (
    <CheckoutCard title={t('Checkout.paidBy')}>
      <Text style={styles.type}>{t(payer.type.name)}</Text>
      {payer.isInsured && card?.policyHolder && <InsuranceCard card={card} />}
      {/* For a visit in person, the clinic checks the card itself. */}
      {payer.isInsured && !card?.policyHolder && isVideo && (
        <Text style={styles.text}>{t('Checkout.cardNotFound')}</Text>
      )}
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    type: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
