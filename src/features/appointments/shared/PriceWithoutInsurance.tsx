import { Text, type StyleProp, type TextStyle } from 'react-native';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { AppointmentView } from './readAppointment';

const { PAY_AT_CLINIC, PAY_AT_HOSPITAL } = PAYMENT_OPTIONS;

/**
 * Whether somebody pays for a visit at its reception, without an insurance. Who has a card that isn't stored here chooses
 * that, too: nobody knows whether they are insured.
 */
export const mayHaveCard = ({
  isOnline,
  payerType,
  paymentChoice,
}: Pick<AppointmentView, 'isOnline' | 'payerType' | 'paymentChoice'>) =>
  !isOnline &&
  payerType === PAYER_TYPE.SELF_PAY.key &&
  [PAY_AT_CLINIC, PAY_AT_HOSPITAL].some(({ key }) => key === paymentChoice);

/** Stands under a price that such a patient is about to pay. */
export function PriceWithoutInsurance({ style }: { style?: StyleProp<TextStyle> }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Text style={[{ ...typography.content_regular, color: text.text_body }, style]}>
      {t('VisitPrice.withoutInsurance')}
    </Text>
  );
}
