import type { CheckIn } from '../data/consultations';
import type { AppointmentView } from './readAppointment';

/** The record that tells the hospital that the patient of an appointment has arrived. */
export function createCheckIn(booking: AppointmentView): CheckIn {
  const { appointment, id, encounterId, patient, doctor, clinic } = booking;
  return {
    resourceType: 'Encounter',
    id: encounterId,
    subject: { reference: patient.id || undefined, type: 'Patient' },
    extension: [
      { url: 'appointmentId', valueString: id },
      clinic.id ? { url: 'Location', valueString: clinic.id } : null,
      appointment.extension?.find(({ url }) => url === 'hisSystem') ?? null,
    ],
    type: [{ coding: [{ code: 'OPD' }] }],
    participant: [{ individual: { reference: doctor.id || undefined, type: 'Practitioner' } }],
  };
}
