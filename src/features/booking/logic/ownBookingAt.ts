import type { Appointment } from 'fhir/r4';
import { getAppointments } from '@/features/appointments/data/appointments';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { ask } from '@/server/network/wrapper';

interface Wanted {
  patientId: string;
  doctorId: string;
  startTime: string;
}

/**
 * The appointment that a patient has at this very time with this doctor. Whoever has left its payment finds the time taken:
 * by themselves.
 */
export async function ownBookingAt({
  patientId,
  doctorId,
  startTime,
}: Wanted): Promise<Appointment | undefined> {
  const params = { patient: patientId, flag: 'UPCOMING', appointmentType: 'All', _offset: 0 };
  const found = await ask(getAppointments, { params, showLoader: true }).catch(() => []);
  return found
    .map(({ resource }) => resource!)
    .find(
      own => Date.parse(own.start!) === Date.parse(startTime) && readAppointment(own).doctor.id === doctorId,
    );
}
