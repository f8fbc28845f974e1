import type { Appointment } from 'fhir/r4';
import { getDoctorReference, getSpeciality } from '@/base/helpers/appointmentRecord';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { readDoctor } from '@/features/doctors/shared/readDoctor';
import { isTransientError } from '@/server/network/send';

/**
 * Reads the doctor of a visit. Some have no page, such as a locum, the laboratory or a doctor who has left. For them,
 * this returns the visit's own details, without any clinic. `location` is the user's, for the distance to each clinic.
 */
export async function readVisitDoctor(
  appointment: Appointment,
  location?: { lat: string; long: string },
): Promise<CmsDoctorAttributes> {
  const { reference: doctorId, display: fullName = '' } = getDoctorReference(appointment) ?? {};
  const visitDoctor = { id: doctorId, fullName, primarySpeciality: getSpeciality(appointment) };
  if (!doctorId) return visitDoctor;
  return readDoctor({ doctorId, ...location }).catch(error => {
    if (isTransientError(error)) throw error;
    return visitDoctor;
  });
}
