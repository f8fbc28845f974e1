import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { analyticsCheckAppointmentsClickEvent } from '@/base/analytics/events/appointments';
import { analyticsRebookConsultation } from '@/base/analytics/events/consultationCheckout';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { APPOINTMENT_STATUS, APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { bookAgain } from '@/features/appointments/shared/bookAgain';
import { doctorAnaltyticsData } from '@/features/appointments/shared/doctorAnaltyticsData';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { checkInTitle, useCheckIn } from '@/features/appointments/shared/useCheckIn';

interface Props {
  /** Missing until it has been read. */
  booking?: Appointment;
  canPay: boolean;
  onHome: () => void;
  readAgain: () => void;
}

/** What a patient can do once a visit is booked, what matters most first. */
export function ConfirmationActions({ booking, canPay, onHome, readAgain }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const navigation = useNavigation();
  const checkIn = useCheckIn('confirmation', readAgain);
  const view = readAppointment(booking ?? { resourceType: 'Appointment', status: 'booked', participant: [] });
  const isCancelled = view.status === APPOINTMENT_STATUS.CANCELLED;

  function rebook() {
    analyticsRebookConsultation(GA_APPOINTMENTS.APPOINTMENT_DETAIL, doctorAnaltyticsData(view), booking);
    bookAgain(view, GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN);
  }
  function openDetails() {
    analyticsCheckAppointmentsClickEvent(booking, GA_APPOINTMENTS.BOOKING_TYPE);
    onHome();
    navigation.navigate('MyAppointmentsDetails', {
      id: view.id,
      selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
      appoitmentDetail: booking,
      referrerPage: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
    });
  }

  const isFeeAwaited = view.status === APPOINTMENT_STATUS.FEE_UNDER_PROCESS;
  // One knows where the call will be, and that there will be something to pay.
  const isEarly: Partial<Record<TextKey, boolean>> = {
    'MyAppointments.txtProceedWaiting': !view.mayCheckIn,
    'BookingConfirmation.payNowBtn': !canPay,
  };
  const offers: [isOffered: boolean, title: TextKey, onPress: () => unknown][] = [
    [
      canPay || isFeeAwaited,
      'BookingConfirmation.payNowBtn',
      () => navigation.navigate('Checkout', { appointmentData: booking! }),
    ],
    [
      !isCancelled && (view.mayCheckIn || (view.isOnline && view.isPaid)),
      checkInTitle(view),
      () => checkIn.run(view),
    ],
    [isCancelled, 'MyAppointments.bookAgain', rebook],
    [!!booking, 'BookingConfirmation.appointmentBtn', openDetails],
    [true, 'ErrorComponent.backToHome', onHome],
  ];
  return offers
    .filter(([isOffered]) => isOffered)
    .map(([, title, onPress], index) => (
      <ThemedSubmitButton
        key={title}
        theme={theme}
        type={index || !booking ? theme.submitButtonTypes(theme).secondary_L : undefined}
        title={t(title)}
        disabled={checkIn.isActing || isEarly[title]}
        onPress={() => void onPress()}
      />
    ));
}
