import { isRoute, navigationRef } from '@/base/navigation/ref';
import { signedInAccount } from '@/base/store/patient';
import { store } from '@/base/store/store';
import type { AppointmentView } from './readAppointment';

/**
 * Opens the booking of another visit with the same doctor, patient, clinic and mode. For a member of the care
 * programme, its consultations cost less, or nothing, if they are booked on the programme's page, which also says when
 * the next one is possible.
 */
export function bookAgain(
  { doctor, patient, clinic, mode, isCDP }: AppointmentView,
  previousScreen = 'appointment detail',
) {
  const { isCDPMember } = signedInAccount(store.getState());
  if (isCDP && isCDPMember && isRoute('CDMWellnessRoadMap'))
    return navigationRef.navigate('CDMWellnessRoadMap');
  if (!doctor.id || !isRoute('DoctorBookAppointment')) return;
  navigationRef.navigate('DoctorBookAppointment', {
    id: doctor.id,
    previousDoctor: doctor,
    profileId: patient.id,
    patientName: patient.name,
    selectedConsultation: mode,
    viaSpeciality_facilityID: clinic.id,
    previousScreen,
  });
}
