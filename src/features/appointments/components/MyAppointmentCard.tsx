import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { addNight } from '@/components/booking/dayNames';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { cardAction } from '../logic/cardAction';
import { useVisitWithPayment } from '../shared/addPaymentToVisit';
import { BookingStatusLabel } from '../shared/BookingStatusLabel';
import { DoctorDetails } from '../shared/DoctorDetails';
import { PaymentReminder } from '../shared/PaymentReminder';
import type { AppointmentView } from '../shared/readAppointment';
import { timeStripStyles } from '../shared/timeStripStyles';
import { VisitDue } from '../shared/VisitDue';

interface Props {
  booking: AppointmentView;
  /** The list shows the whole family. */
  allProfile?: boolean;
  onPress: () => void;
  onBtnPress: (action: ReturnType<typeof cardAction>['action']) => void;
}

/** An appointment in the list, with its time, doctor, state and next action. */
export function MyAppointmentCard({ booking: appointment, allProfile, onPress, onBtnPress }: Props) {
  const t = useText();
  const booking = useVisitWithPayment(appointment);
  const styles = Styles(useTokenizedTheme());
  const { action, title } = cardAction(booking);
  const time = formatMarketTimeWithZone(booking.start, DATE_FORMATTER.dddDDMMMYYYYhhmmA);
  return (
    <View style={[styles.card, booking.isPast && styles.past]}>
      <Press onPress={onPress} pressedOpacity={0.7} accessibilityHint={t('MyAppointments.ViewDetails')}>
        <View style={styles.top}>
          <Graphic source={AppointmentIcons.CLOCK_ICON} style={styles.clock} />
          <Text style={styles.time}>{addNight(time, booking.start)}</Text>
          <BookingStatusLabel status={booking.status} displayStatus={booking.displayStatus} />
        </View>
        <View style={styles.doctor}>
          <DoctorDetails
            booking={booking}
            shouldShowPatientName={allProfile}
            shouldShowAddress={!booking.isOnline}
          />
          <PendingPaymentNote paymentStatus={booking.paymentStatus} />
          {!!booking.amountDue && (
            <VisitDue
              amount={booking.amountDue / 100}
              isPaidOnSite={booking.isPaidOnSite}
              style={styles.due}
            />
          )}
          <PaymentReminder visit={booking} />
        </View>
      </Press>
      <Press
        itemName={booking.doctor.name}
        onPress={() => onBtnPress(action)}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Text style={styles.buttonText} {...renderAutomationIDs(removeSpace(t('MyAppointments.PayNow')))}>
          {t(title)}
        </Text>
      </Press>
    </View>
  );
}

const Styles = (theme: TokenizedTheme) => {
  const { border, surface, text, typography } = theme;
  const { card, top } = timeStripStyles(theme);
  return StyleSheet.create({
    card: { ...card, backgroundColor: surface.surface_card },
    past: { borderColor: surface.surface_schedule },
    top,
    clock: { width: 16, height: 16 },
    time: { ...typography.content_semibold, flex: 1, minWidth: 150, color: text.text_heading },
    doctor: { gap: 12, padding: 16 },
    due: { ...typography.content_semibold, color: text.text_heading },
    button: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    buttonText: { ...typography.subhead_bold, color: text.action },
  });
};
