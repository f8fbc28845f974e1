import { useNavigation } from '@react-navigation/native';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { useText } from '@/base/texts/text';
import type { BookingFailure } from '../shared/bookingFailure';
import { Obstacle } from './Obstacle';

interface Props {
  failure: BookingFailure;
  onOpen: () => void;
}

/** Says that the patient has another appointment at that time, with a link to it. */
export function OtherAppointment({ failure, onOpen }: Props) {
  const t = useText();
  const navigation = useNavigation();
  return (
    <Obstacle
      message={failure.title}
      links={[
        {
          title: t('Booking.seeOther'),
          onPress() {
            onOpen();
            navigation.navigate('MyAppointmentsDetails', {
              id: failure.appointmentId!,
              selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
            });
          },
        },
      ]}
    />
  );
}
