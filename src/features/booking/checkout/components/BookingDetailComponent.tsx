import { StyleSheet, Text, View } from 'react-native';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { willPayOnSite, type VisitWithPayment } from '@/features/appointments/shared/addPaymentToVisit';
import { PaymentReminder } from '@/features/appointments/shared/PaymentReminder';
import {
  mayHaveUnknownInsurance,
  PriceWithoutInsurance,
} from '@/features/appointments/shared/PriceWithoutInsurance';
import { VisitDue } from '@/features/appointments/shared/VisitDue';
import { bookingMessage, type BookingMessageParams } from '../logic/bookingMessage';

interface Props {
  visit: VisitWithPayment;
  state: BookingMessageParams;
  /** The appointment already existed, and was moved to a new time. */
  isMoved?: boolean;
}

/** Says whether the visit is booked and paid. */
export function BookingDetailComponent({ visit, state, isMoved }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isUncertain = state.hasFailed || state.isUnknown;
  const isConfirmed = state.status === APPOINTMENT_STATUS.CONFIRMED && !isUncertain;
  const { isCancelled } = visit;
  const title = isCancelled
    ? 'ConfirmBooking.appointmentHasBeenCancelled'
    : isMoved
      ? 'Reschedule.RescheduleMsg'
      : 'BookingConfirmation.apptBooked';
  const pendingImage =
    state.isVideo && state.status === APPOINTMENT_STATUS.FEE_UNDER_PROCESS
      ? AppointmentIcons.BOOKING_CALENDAR_PENDING_FEE
      : CommonImages.IC_PENDING;
  return (
    <View
      style={styles.summary}
      {...renderAutomationIDs(AutomationIds.BOOKING_CONFIRMATION_SCREEN.DOCTOR_DETAIL_VIEW)}
    >
      <Graphic
        source={isConfirmed ? InsuranceImages.SUCCESS_PLACEHOLDER : pendingImage}
        style={isConfirmed ? styles.picture : styles.waiting}
      />
      <Text style={styles.title} accessibilityRole="header">
        {t(title)}
      </Text>
      {!visit.isPast && <Text style={styles.message}>{t(bookingMessage(state))}</Text>}
      {!!visit.amountDue && (visit.isPaidOnSite || willPayOnSite(visit)) && (
        <>
          <VisitDue amount={visit.amountDue / 100} isPaidOnSite={visit.isPaidOnSite} style={styles.fact} />
          {mayHaveUnknownInsurance(visit) && <PriceWithoutInsurance style={styles.message} />}
        </>
      )}
      <PaymentReminder visit={visit} />
      <Text style={styles.fact}>
        {t('BookingConfirmation.bookingNumber')}: {visit.bookingNumber}
      </Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { alignItems: 'center', gap: 8, paddingVertical: 8 },
    picture: { width: 96, height: 96 },
    waiting: { width: 56, height: 56 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    message: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
    fact: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
  });
