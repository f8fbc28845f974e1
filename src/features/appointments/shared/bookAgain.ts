import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { AppointmentView } from './readAppointment';

/** The same doctor again, for the same patient. */
export function bookAgain({ doctor, patient }: AppointmentView, previousScreen = 'appointment detail') {
  if (!doctor.id || !isRoute('DoctorBookAppointment')) return;
  navigationRef.navigate('DoctorBookAppointment', {
    id: doctor.id,
    profileId: patient.id,
    previousScreen,
  });
}
