import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { AppointmentView } from './readAppointment';

/** The same doctor again, for the same patient and in the same way. */
export function bookAgain({ doctor, patient, mode }: AppointmentView, previousScreen = 'appointment detail') {
  if (!doctor.id || !isRoute('DoctorBookAppointment')) return;
  navigationRef.navigate('DoctorBookAppointment', {
    id: doctor.id,
    profileId: patient.id,
    selectedConsultation: mode,
    previousScreen,
  });
}
