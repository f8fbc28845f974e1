import { StackActions, useNavigation } from '@react-navigation/native';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { FeedbackForm } from '../components/FeedbackForm';
import { useAppointment } from '../logic/useAppointment';
import { useFeedback } from '../logic/useFeedback';
import { doctorDetailOf } from '../shared/doctorDetail';

/** Asks the patient to rate a consultation, and then opens what the doctor has written. */
export function PostConsultationFeedback({ route: { params } }: ScreenProps<'PostConsultationFeedback'>) {
  const t = useText();
  const { dispatch, isFocused } = useNavigation();
  const { appointmentId, serviceType, encounterId } = params;
  const booking = useAppointment(appointmentId, true);
  const doctor = booking.data?.doctor;
  const feedback = useFeedback({
    appointmentId,
    doctorID: doctor?.id ?? '',
    onSkip: goBackOrHome,
    onDone: () =>
      isFocused() &&
      dispatch(
        StackActions.push('MyAppointmentsDetails', {
          id: appointmentId,
          serviceType,
          selectedAppoinmentType: APPOINTMENT_TYPE.PAST,
          isFromPostConsultation: true,
          encounterId,
          doctorDetail: doctor && doctorDetailOf(doctor),
        }),
      ),
  });
  return (
    <Screen
      scrollViewRef={feedback.fieldScroll.scroll}
      header={
        <HeaderWithIcons
          headerTitle={t('PostConsultation.headerTitle')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <QueryBody query={booking}>{() => <FeedbackForm feedback={feedback} />}</QueryBody>
    </Screen>
  );
}
