import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { openHome } from '@/base/navigation/home';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { NormalButton } from '@/components/buttons/NormalButton';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { openRescheduling, payNow } from '../logic/openAppointment';
import { useCancelAppointment } from '../logic/useCancelAppointment';
import { willPayOnSite, type VisitWithPayment } from '../shared/addPaymentToVisit';
import { bookAgain } from '../shared/bookAgain';
import { CancelAppiontment } from '../shared/CancelAppiontment';
import { checkInTitle, useCheckIn } from '../shared/useCheckIn';

interface Props {
  booking: VisitWithPayment;
  isFromPostConsultation: boolean;
  refetch: () => void;
  onCancelled: () => void;
}

/** The buttons of an appointment, the most important first. */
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

  const { isPast, canCheckIn, canFollowUp, isPaid, isOnline, payable } = booking;
  const isUpcoming = !isPast;
  // The doctor may be late, or still waiting after an interrupted call.
  const isCallOpen = isOnline && canCheckIn && !booking.isCancelled;
  const hasCallBegun = isOnline && booking.hasBegun;
  type Action = [isOffered: boolean, title: TextKey, onPress: () => unknown];
  const payment: Action = [!!payable, 'MyAppointments.PayNow', () => payNow(booking)];
  const rescheduling: Action = [
    isUpcoming,
    'BookAppointment.rescheduleAppointment',
    () => openRescheduling(booking, false),
  ];
  // These buttons are visible before they can be used, so that patients know about them.
  const isTooEarly: Partial<Record<TextKey, boolean>> = {
    'MyAppointments.txtProceedWaiting': !canCheckIn,
    'MyAppointments.PayNow': payable === 'later',
  };
  const actions: Action[] = [
    [isFromPostConsultation, 'MyAppointments.goToHome', openHome],
    [
      isUpcoming ? canCheckIn || (isOnline && isPaid) : isCallOpen,
      checkInTitle(booking),
      () => checkIn.run(booking),
    ],
    // If only the rest of a call is left for the full price, patients first see that there are other times.
    ...(hasCallBegun || willPayOnSite(booking) ? [rescheduling, payment] : [payment, rescheduling]),
    [isPast && canFollowUp, 'Booking.followUp', () => openRescheduling(booking, true)],
    [isPast && !canFollowUp, 'MyAppointments.bookAgain', () => bookAgain(booking)],
  ];
  const visibleActions = actions.filter(([isOffered]) => isOffered);
  return (
    <>
      {!!payable && !hasCallBegun && !!booking.payLaterText && (
        <Text
          style={{ ...typography.content_regular, color: text.text_body }}
          {...renderAutomationIDs(AutomationIds.BOOKING_CONFIRMATION_SCREEN.PAY_LATER)}
        >
          {preventLineBreaks(booking.payLaterText)}
        </Text>
      )}
      {visibleActions.map(([, title, onPress], index) => (
        <ThemedSubmitButton
          key={title}
          // After a visit, the order of what the doctor has prescribed is more important, and above these buttons.
          type={index || isFromPostConsultation ? 'secondary_L' : undefined}
          title={t(title)}
          textAutomationID={renderAutomationIDs(`${removeSpace(t(title))}_button`)}
          disabled={checkIn.isPending || isTooEarly[title]}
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
            cancelUserAppointment={reason => void cancellation.mutateAsync(reason)}
          >
            <RefundInfo paymentStatus={booking.paymentStatus} amount={toMinorUnits(booking.amount)} />
          </CancelAppiontment>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  plain: { width: '100%', minHeight: 44, marginBottom: 0, borderWidth: 0 },
});
