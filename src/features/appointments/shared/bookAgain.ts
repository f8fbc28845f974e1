import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { AppointmentView } from './readAppointment';

/**
 * The same doctor again, for the same patient, at the same clinic and in the same way. A consultation of the care programme costs less, or
 * nothing, where the programme books it: its page also says from when on.
 */
export function bookAgain(
  { doctor, patient, clinic, mode, isCDP }: AppointmentView,
  previousScreen = 'appointment detail',
) {
  if (isCDP && isRoute('CDMWellnessRoadMap')) return navigationRef.navigate('CDMWellnessRoadMap');
  if (!doctor.id || !isRoute('DoctorBookAppointment')) return;
  navigationRef.navigate('DoctorBookAppointment', {
    id: doctor.id,
    profileId: patient.id,
    selectedConsultation: mode,
    viaSpeciality_facilityID: clinic.id,
    previousScreen,
  });
}
