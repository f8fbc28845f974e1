import { StyleSheet, Text } from 'react-native';
import { analyticsProgrammePopUp } from '@/base/analytics/events/programme';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ChronicDiseaseProgramLabel } from '@/features/health/shared/ChronicDiseaseProgramLabel';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import { CDMInfoBox } from '../../checkout/components/CDMInfoBox';
import { CheckoutCard } from '../../checkout/components/CheckoutCard';
import type { useConsultationStep } from '../logic/useConsultationStep';

/** The insurance card that pays for the consultation and, if it belongs to the programme, the programme's services. */
export function WellnessInsuranceSection({
  consultation,
}: {
  consultation: ReturnType<typeof useConsultationStep>;
}) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { card, cards, bookedAppointment } = consultation;
  const isProgrammeCard = !!getExtension(card?.resource.extension, 'isCDMInsurance');
  const canChange = cards.length > 1 && !bookedAppointment;
  return (
    <CheckoutCard
      title={t('ProgrammeCheckout.insurance')}
      action={
        canChange && (
          <Press
            itemName={t('ProgrammeCheckout.insurance')}
            onPress={consultation.changeCard}
            pressedOpacity={0.6}
          >
            <Text style={styles.link}>{t('BookAppointment.Change')}</Text>
          </Press>
        )
      }
    >
      {isProgrammeCard && <ChronicDiseaseProgramLabel />}
      {card ? (
        <InsuranceCard card={card.resource} />
      ) : (
        <Text style={styles.text}>{t('ProgrammeCheckout.noCard')}</Text>
      )}
      {consultation.isFeeOpen && <Text style={styles.text}>{t('ProgrammeCheckout.feeOpen')}</Text>}
      {isProgrammeCard && (
        <CDMInfoBox intro={t('cdmCommonTexts.CDMPopUpHeaderText')} onOpen={analyticsProgrammePopUp} />
      )}
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, color: text.text_body },
  });
