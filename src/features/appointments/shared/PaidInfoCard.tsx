import CreditCard from 'lucide-react-native/icons/credit-card';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { line } from '@/base/pictures/picture';
import type { RootState } from '@/base/store/state';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';
import type { AppointmentView } from './readAppointment';

const card = line(CreditCard);
const { PAY_VIA_SAVED_CARD, PAY_VIA_NEW_CARD, PAY_AT_HOSPITAL, APPLE_PAY } = PAYMENT_OPTIONS;

const methods = new Map<string, TextKey>([
  [PAY_VIA_SAVED_CARD.key, 'BookingConfirmation.savedCard'],
  [PAY_VIA_NEW_CARD.key, 'BookingConfirmation.debitCreditCard'],
  [PAY_AT_HOSPITAL.key, 'BookingConfirmation.debitCreditCard'],
  [APPLE_PAY.key, APPLE_PAY.title],
]);

/** How a booking was paid, and how much; what becomes of that when it is cancelled. */
export function PaidInfoCard({ booking }: { booking: AppointmentView }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  const currency = useCurrency();
  const method = methods.get(booking.paymentChoice);
  // Where an insurance has paid for everything, the patient has paid nothing.
  if (!booking.isPaid || !Number(booking.amount) || booking.status === APPOINTMENT_STATUS.MISSED) return null;
  if (booking.isCancelled)
    return (
      <View style={styles.card}>
        <Graphic source={card} style={styles.icon} />
        <Text style={styles.text}>{t('Payment.goesBack')}</Text>
        <Price amount={booking.amount} currency={currency} />
      </View>
    );
  if (!method || country === supportedCountryCodes.SA) return null;
  return (
    <View style={styles.card}>
      <Graphic source={card} style={styles.icon} />
      <Text style={styles.text}>{`${t('BookingConfirmation.paidVia')} ${t(method)}`}</Text>
      <Price amount={booking.amount} currency={currency} />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
