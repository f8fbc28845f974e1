import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { AppointmentView } from './readAppointment';

/**
 * Opens the booking of another visit with the same doctor, patient, clinic and mode. A consultation of the care
 * programme costs less, or nothing, if it is booked on the programme's page, which also says when the next one is
 * possible.
 */
export function bookAgain(
  { doctor, patient, clinic, mode, isCDP }: AppointmentView,
  previousScreen = 'appointment detail',
) {
  if (isCDP && isRoute('CDMWellnessRoadMap')) return navigationRef.navigate('CDMWellnessRoadMap');
  if (!doctor.id || !isRoute('DoctorBookAppointment')) return;
  navigationRef.navigate('DoctorBookAppointment', {
    id: doctor.id,
    previousDoctor: doctor,
    profileId: patient.id,
    selectedConsultation: mode,
    viaSpeciality_facilityID: clinic.id,
    previousScreen,
  });
}
