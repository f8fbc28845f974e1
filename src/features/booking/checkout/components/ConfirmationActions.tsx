import { useNavigation } from '@react-navigation/native';
import { Text } from 'react-native';
import { analyticsCheckAppointmentsClickEvent } from '@/base/analytics/events/appointments';
import { analyticsRebookConsultation } from '@/base/analytics/events/consultationCheckout';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { willPayOnSite, type VisitWithPayment } from '@/features/appointments/shared/addPaymentToVisit';
import { bookAgain } from '@/features/appointments/shared/bookAgain';
import { doctorAnaltyticsData } from '@/features/appointments/shared/doctorAnaltyticsData';
import { checkInTitle, useCheckIn } from '@/features/appointments/shared/useCheckIn';

interface Props {
  /** Undefined until the appointment is loaded. */
  visit?: VisitWithPayment;
  onHome: () => void;
  refetch: () => void;
}

/** The buttons after a booking, in the order of their importance. */
export function ConfirmationActions({ visit, onHome, refetch }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const navigation = useNavigation();
  const checkIn = useCheckIn('confirmation', refetch);

  function rebook(view: VisitWithPayment) {
    const { appointment } = view;
    analyticsRebookConsultation(GA_APPOINTMENTS.APPOINTMENT_DETAIL, doctorAnaltyticsData(view), appointment);
    bookAgain(view, GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN);
  }
  function openDetails({ id, appointment }: VisitWithPayment) {
    analyticsCheckAppointmentsClickEvent(appointment, GA_APPOINTMENTS.BOOKING_TYPE);
    onHome();
    navigation.navigate('MyAppointmentsDetails', {
      id,
      selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
      appoitmentDetail: appointment,
      referrerPage: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
    });
  }

  // These buttons are visible before they can be used, so that the patient knows where the call will open, and that the
  // visit has to be paid.
  const isDisabled: Partial<Record<TextKey, boolean>> = {
    'MyAppointments.txtProceedWaiting': !visit?.canCheckIn,
    'BookingConfirmation.payNowBtn': visit?.payable === 'later',
  };
  // The text explains why the button to the waiting room is disabled.
  const isBeforeCall = !!visit?.isOnline && visit.isPaid && !visit.canCheckIn && !visit.isPast;
  type ActionRow = [isOffered: boolean, title: TextKey, onPress: () => unknown];
  const getVisitActions = (view: VisitWithPayment): ActionRow[] => [
    [
      !!view.payable,
      'BookingConfirmation.payNowBtn',
      () => navigation.navigate('Checkout', { appointmentData: view.appointment }),
    ],
    [
      !view.isCancelled && (view.canCheckIn || (view.isOnline && view.isPaid)),
      checkInTitle(view),
      () => checkIn.run(view),
    ],
    [view.isCancelled, 'MyAppointments.bookAgain', () => rebook(view)],
    [true, 'BookingConfirmation.appointmentBtn', () => openDetails(view)],
  ];
  const actions: ActionRow[] = [
    ...(visit ? getVisitActions(visit) : []),
    [true, 'ErrorComponent.backToHome', onHome],
  ];
  const visibleActions = actions.filter(([isOffered]) => isOffered);
  const mainAction =
    visit && willPayOnSite(visit) ? 'BookingConfirmation.appointmentBtn' : visibleActions[0]![1];
  return (
    <>
      {isBeforeCall && (
        <Text style={{ ...typography.content_regular, color: text.text_body }}>
          {t('BookingConfirmation.videoTimeIns')}
        </Text>
      )}
      {visibleActions.map(([, title, onPress]) => (
        <ThemedSubmitButton
          key={title}
          type={title !== mainAction || !visit ? 'secondary_L' : undefined}
          title={t(title)}
          disabled={checkIn.isPending || isDisabled[title]}
          onPress={() => void onPress()}
        />
      ))}
    </>
  );
}
