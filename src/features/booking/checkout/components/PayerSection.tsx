import { StyleSheet, Text } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { getGivenNames } from '@/base/helpers/fhirPatient';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useAutomationId } from '@/components/automation/useAutomationId';
import { Press } from '@/components/buttons/Press';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { InsuranceBookingCard } from '../../shared/InsuranceBookingCard';
import { explainCover } from '../logic/explainCover';
import type { usePayer } from '../logic/usePayer';
import { CDMInfoBox } from './CDMInfoBox';
import { CheckoutCard } from './CheckoutCard';

interface Props {
  payer: ReturnType<typeof usePayer>;
  isVideo: boolean;
  /** The appointment is booked, so its price can't change any more. */
  isLocked: boolean;
  /** The patient pays, but the visit costs nothing. Then no insurance is needed. */
  isFree: boolean;
  /** Called when the patient wants to show the card at the clinic. */
  onShowAtClinic: () => void;
}

/** Chooses who pays, and with which insurance card. */
export function PayerSection({ payer, isVideo, isLocked, isFree, onShowAtClinic }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getAutomationProps = useAutomationId();
  const { card, cards } = payer;
  const types = isLocked ? [payer.type] : payer.types;
  const link = (title: string, onPress: () => void, itemName?: string) => (
    <Press itemName={itemName} onPress={onPress} pressedOpacity={0.6}>
      <Text style={styles.link} {...getAutomationProps(title)}>
        {title}
      </Text>
    </Press>
  );
  const canChange = !isLocked && cards.length > 1 && isRoute('SelectInsuranceProvider');
  // While a card is being checked, the patient can't add another one.
  const canAdd = !isLocked && cards.length === 1 && !payer.isCardPending && isRoute('AddInsurance');

  function renderReason() {
    const reason = isLocked || isFree ? undefined : explainCover(t, payer, isVideo);
    if (!reason) return null;
    const { title, text } = reason;
    if (title) return <InsuranceBookingCard title={title} info={text} />;
    return (
      <Text style={styles.text} {...getAutomationProps(text)}>
        {text}
      </Text>
    );
  }

  /** A link that helps the patient to use an insurance. */
  function renderNextStep() {
    if (!payer.isInsured || payer.canPay || isLocked) return null;
    // For a visit in person, the clinic can tell the patient whether it accepts their insurance.
    if (!card) return !isVideo && link(t('Checkout.addAtClinic'), onShowAtClinic);
    return isRoute('AddInsuranceManually') && link(t('BookAppointment.chooseAddInsurance'), payer.findCard);
  }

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
      {payer.isInsured && !!getExtension(card?.resource.extension, 'isCdmAppointment') && (
        <SensitiveView>
          <CDMInfoBox intro={t('Checkout.programmeVisit', { name: getGivenNames(payer.patient) })} />
        </SensitiveView>
      )}
      {renderReason()}
      {renderNextStep()}
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, color: text.text_body },
  });
