import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { openHome } from '@/base/navigation/home';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { NormalButton } from '@/components/buttons/NormalButton';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { openMove, payNow } from '../logic/openAppointment';
import { useCancelAppointment } from '../logic/useCancelAppointment';
import { bookAgain } from '../shared/bookAgain';
import { checkInTitle, useCheckIn } from '../shared/useCheckIn';
import { CancelAppiontment } from '../shared/CancelAppiontment';
import { paysThere, type VisitNow } from '../shared/visitNow';

interface Props {
  booking: VisitNow;
  isFromPostConsultation: boolean;
  refetch: () => void;
  onCancelled: () => void;
}

/** What can be done with an appointment, what matters most first. */
export function AppointmentActions({ booking, isFromPostConsultation, refetch, onCancelled }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [isCancelOpen, setIsCancelOpen] = useState(false);
  const checkIn = useCheckIn('confirmation', refetch);
  const cancellation = useCancelAppointment(booking, {
    refetch,
    onCancelled() {
      setIsCancelOpen(false);
      onCancelled();
    },
  });

  const { isPast, mayCheckIn, mayFollowUp, isPaid, isOnline, pay } = booking;
  const isUpcoming = !isPast;
  // A call may have broken off, and the doctor waits.
  const isCallOpen = isFromPostConsultation && isOnline && mayCheckIn && !booking.isCancelled;
  const hasCallBegun = isOnline && booking.hasBegun;
  type Offer = [isOffered: boolean, title: TextKey, onPress: () => unknown];
  const payment: Offer = [!!pay, 'MyAppointments.PayNow', () => payNow(booking)];
  const move: Offer = [isUpcoming, 'BookAppointment.rescheduleAppointment', () => openMove(booking, false)];
  // Shown before they can be used, so that the patient knows of them.
  const isEarly: Partial<Record<TextKey, boolean>> = {
    'MyAppointments.txtProceedWaiting': !mayCheckIn,
    'MyAppointments.PayNow': pay === 'later',
  };
  const offers: Offer[] = [
    [isFromPostConsultation, 'MyAppointments.goToHome', openHome],
    [
      isUpcoming ? mayCheckIn || (isOnline && isPaid) : isCallOpen,
      checkInTitle(booking),
      () => checkIn.run(booking),
    ],
    // Nobody pays the full price for the end of a call without having seen that there are other times.
    ...(hasCallBegun || paysThere(booking) ? [move, payment] : [payment, move]),
    [isPast && mayFollowUp, 'Booking.followUp', () => openMove(booking, true)],
    [isPast && !mayFollowUp, 'MyAppointments.bookAgain', () => bookAgain(booking)],
  ];
  const offered = offers.filter(([isOffered]) => isOffered);
  return (
    <>
      {!!pay && !hasCallBegun && !!booking.payLaterText && (
        <Text
          style={{ ...typography.content_regular, color: text.text_body }}
          {...renderAutomationIDs(AutomationIds.BOOKING_CONFIRMATION_SCREEN.PAY_LATER)}
        >
          {booking.payLaterText}
        </Text>
      )}
      {offered.map(([, title, onPress], index) => (
        <ThemedSubmitButton
          key={title}
          // After a visit what the doctor has prescribed matters most, and that stands above.
          type={index || isFromPostConsultation ? 'secondary_L' : undefined}
          title={t(title)}
          textAutomationID={renderAutomationIDs(`${removeSpace(t(title))}_button`)}
          disabled={checkIn.isPending || isEarly[title]}
          onPress={() => void onPress()}
        />
      ))}
      {isUpcoming && (
        <>
          <NormalButton
            title={t('AppointmentDetails.Cancel')}
            onPress={() => setIsCancelOpen(true)}
            disableBackgroundColor
            containerStyle={styles.plain}
            titleStyle={[typography.subhead_bold, { color: text.caution_action }]}
          />
          <CancelAppiontment
            visible={isCancelOpen}
            onClose={() => setIsCancelOpen(false)}
            isCancelling={cancellation.isPending}
            cancelUserAppointment={reason => void cancellation.mutate(reason)}
          >
            <RefundInfo paymentStatus={booking.money} amount={toMinorUnits(booking.amount)} />
          </CancelAppiontment>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  plain: { width: '100%', minHeight: 44, marginBottom: 0, borderWidth: 0 },
});
