import { getExtension } from '@/base/helpers/fhir';
import { StyleSheet, Text, View } from 'react-native';
import { PAYER_TYPE } from '@/base/constants/payments';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayer } from '../logic/usePayer';
import { CheckoutCard } from './CheckoutCard';
import { ProgrammeInformation } from './ProgrammeInformation';

interface Props {
  payer: ReturnType<typeof usePayer>;
  isVideo: boolean;
  /** An appointment stands: its price doesn't change any more. */
  isLocked: boolean;
  /** The clinic looks at the card. */
  onShowAtClinic: () => void;
}

const types = [PAYER_TYPE.SELF_PAY, PAYER_TYPE.INSURANCE];

/** Who pays, and with which insurance card. */
export function PayerSection({ payer, isVideo, isLocked, onShowAtClinic }: Props) {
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
  const name = payer.patient.name?.[0]?.given?.[0] ?? payer.patient.name?.[0]?.text;
  // The clinic itself can say whether it takes an insurance.
  const notice = card
    ? {
        title: t('BookAppointment.NoInsuranceCoverageTitle'),
        text: t('BookAppointment.NoInsuranceCoverageInfo'),
      }
    : { title: t('BookAppointment.verifyInsuranceTitle'), text: t('BookAppointment.verifyInsuranceInfo') };

  return (
    <CheckoutCard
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
      {payer.isInsured && getExtension(card?.resource.extension, 'isCdmAppointment') && (
        <ProgrammeInformation intro={t('Checkout.programmeVisit', { name })} />
      )}
      {payer.isInsured && !payer.canPay && isVideo && (
        <Text style={styles.text}>{t(card ? payer.refusal : 'Checkout.needsCard')}</Text>
      )}
      {payer.isInsured && !payer.canPay && !isVideo && (
        <View style={styles.notice}>
          <Text style={styles.noticeTitle}>{notice.title}</Text>
          <Text style={styles.text}>{notice.text}</Text>
        </View>
      )}
      {payer.isInsured && !card && !isVideo && !isLocked && link(t('Checkout.addAtClinic'), onShowAtClinic)}
      {payer.isInsured &&
        !payer.canPay &&
        card &&
        !isLocked &&
        isRoute('AddInsuranceManually') &&
        link(t('BookAppointment.chooseAddInsurance'), payer.findCard)}
    </CheckoutCard>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    notice: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: colors.status_alert_50 },
    noticeTitle: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
