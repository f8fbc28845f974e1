import { Text, type StyleProp, type TextStyle } from 'react-native';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { AppointmentView } from './readAppointment';

const { PAY_AT_CLINIC, PAY_AT_HOSPITAL } = PAYMENT_OPTIONS;

/**
 * Whether a patient pays at the reception without an insurance in the app. Patients whose insurance card isn't stored
 * here choose this too, so it's unknown whether they are insured. Visits that were booked by phone have neither a payer
 * nor a payment choice.
 */
export const mayHaveUnknownInsurance = ({
  isOnline,
  payerType,
  paymentChoice,
}: Pick<AppointmentView, 'isOnline' | 'payerType' | 'paymentChoice'>) =>
  !isOnline &&
  ['', PAYER_TYPE.SELF_PAY.key].includes(payerType) &&
  ['', PAY_AT_CLINIC.key, PAY_AT_HOSPITAL.key].includes(paymentChoice);

/** A note below a price that such a patient is about to pay. */
export function PriceWithoutInsurance({ style }: { style?: StyleProp<TextStyle> }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Text style={[{ ...typography.content_regular, color: text.text_body }, style]}>
      {t('VisitPrice.withoutInsurance')}
    </Text>
  );
}
