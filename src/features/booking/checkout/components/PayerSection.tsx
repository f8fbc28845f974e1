import { getExtension } from '@/base/helpers/fhir';
import { givenNames } from '@/base/helpers/fhirPatient';
import { StyleSheet, Text } from 'react-native';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useAutomationId } from '@/components/automation/useAutomationId';
import { Press } from '@/components/buttons/Press';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayer } from '../logic/usePayer';
import { InsuranceBookingCard } from '../../shared/InsuranceBookingCard';
import { CheckoutCard } from './CheckoutCard';
import { CDMInfoBox } from './CDMInfoBox';

interface Props {
  payer: ReturnType<typeof usePayer>;
  isVideo: boolean;
  /** The appointment is booked, so its price can't change. */
  isLocked: boolean;
  /** Called when the patient wants to show the card at the clinic. */
  onShowAtClinic: () => void;
}

/** Chooses who pays, and with which insurance card. */
export function PayerSection({ payer, isVideo, isLocked, onShowAtClinic }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const identify = useAutomationId();
  const { card, cards } = payer;
  const endsOn = !isLocked && payer.endsOn;
  const refusal = t(card ? payer.refusal : 'BookAppointment.CantFind');
  const types = isLocked ? [payer.type] : payer.types;
  const link = (title: string, onPress: () => void, about?: string) => (
    <Press about={about} onPress={onPress} heldOpacity={0.6}>
      <Text style={styles.link} {...identify(title)}>
        {title}
      </Text>
    </Press>
  );
  const canChange = !isLocked && cards.length > 1 && isRoute('SelectInsuranceProvider');
  // While a card is being checked, no other can be added.
  const canAdd = !isLocked && cards.length === 1 && !payer.isCardPending && isRoute('AddInsurance');
  const name = givenNames(payer.patient);
  // For a visit in person, the clinic can say whether it takes an insurance.
  const notice = card
    ? {
        title: t('BookAppointment.NoInsuranceCoverageTitle'),
        info: t('BookAppointment.NoInsuranceCoverageInfo'),
      }
    : { title: t('BookAppointment.verifyInsuranceTitle'), info: t('BookAppointment.verifyInsuranceInfo') };

  return (
    <CheckoutCard
      title={t('Checkout.payer')}
      action={
        payer.isInsured &&
        (canChange
          ? link(t('BookAppointment.Change'), payer.changeCard, t('ProgrammeCheckout.insurance'))
          : canAdd && link(t('Checkout.addInsurance'), payer.addCard))
      }
    >
      <SegmentControl
        isEdit
        segments={types.map(({ key, name }) => ({ key, label: t(name) }))}
        value={payer.type.key}
        disabled={types.length < 2}
        onPressSegment={(_, key) => payer.choose(types.find(type => type.key === key)!)}
      />
      {payer.isInsured && card && <InsuranceCard card={card.resource} />}
      {payer.isInsured && getExtension(card?.resource.extension, 'isCdmAppointment') && (
        <SensitiveView>
          <CDMInfoBox intro={t('Checkout.programmeVisit', { name })} />
        </SensitiveView>
      )}
      {endsOn && <Text style={styles.text}>{t('Checkout.insuranceEnds', { date: endsOn })}</Text>}
      {payer.isInsured && !payer.canPay && !endsOn && isVideo && (
        <Text style={styles.text} {...identify(refusal)}>
          {refusal}
        </Text>
      )}
      {payer.isInsured && !payer.canPay && !endsOn && !isVideo && <InsuranceBookingCard {...notice} />}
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

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, color: text.text_body },
  });
