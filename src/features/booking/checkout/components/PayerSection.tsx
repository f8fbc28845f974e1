import { StyleSheet, Text } from 'react-native';
import { PAYER_TYPE } from '@/base/constants/payments';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayer } from '../logic/usePayer';
import { Card } from './Card';

interface Props {
  payer: ReturnType<typeof usePayer>;
  isVideo: boolean;
  /** An appointment stands: its price doesn't change any more. */
  isLocked: boolean;
}

const types = [PAYER_TYPE.SELF_PAY, PAYER_TYPE.INSURANCE];

/** Who pays, and with which insurance card. */
export function PayerSection({ payer, isVideo, isLocked }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { card, cards } = payer;
  const link = (title: string, onPress: () => void) => (
    <Press onPress={onPress} heldOpacity={0.6}>
      <Text style={styles.link}>{title}</Text>
    </Press>
  );
  const canChange = !isLocked && cards.length > 1 && isRoute('SelectInsuranceProvider');
  const canAdd = !isLocked && !canChange && isRoute('AddInsurance');
  const uncovered = isVideo
    ? t('Checkout.selectedInsuranceNotCovered')
    : `${t('BookAppointment.NoInsuranceCoverageTitle')}. ${t('BookAppointment.NoInsuranceCoverageInfo')}`;

  return (
    <Card
      title={t('Checkout.payer')}
      action={
        payer.isInsured &&
        (canChange
          ? link(t('BookAppointment.Change'), payer.changeCard)
          : canAdd && link(t('Checkout.addInsurance'), payer.addCard))
      }
    >
      <SegmentControl
        isEdit
        segments={types.map(({ key, name }) => ({ key, label: t(name) }))}
        value={payer.type.key}
        disabled={isLocked}
        onPressSegment={(_, key) => payer.choose(types.find(type => type.key === key)!)}
      />
      {payer.isInsured && card && <InsuranceCard card={card.resource} />}
      {payer.isInsured && !payer.canPay && (
        <Text style={styles.text}>{card ? uncovered : t('Checkout.needsCard')}</Text>
      )}
      {payer.isInsured &&
        !payer.canPay &&
        card &&
        !isLocked &&
        isRoute('AddInsuranceManually') &&
        link(t('BookAppointment.chooseAddInsurance'), payer.findCard)}
    </Card>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, color: text.text_body },
  });
