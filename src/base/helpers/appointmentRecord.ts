import type { Extension, Reference } from 'fhir/r4';
import { getExtension } from './fhir.ts';

// Who takes part in an appointment, as the server keeps it. Whatever is missing stays missing.

/** An appointment, as far as lists and reports read it. */
export interface AppointmentFields {
  id?: string;
  start?: string;
  extension?: Extension[];
  participant?: readonly { actor?: Reference }[];
}

type Meeting = Pick<AppointmentFields, 'participant'> | null | undefined;

export const actorOf = (
  appointment: Meeting,
  type: 'Patient' | 'Practitioner' | 'Location',
): Reference | undefined =>
  // One that is stored with a payment may be damaged, and the payment goes on all the same.
  [appointment?.participant ?? []].flat().find(({ actor }) => actor?.type === type)?.actor;

export const doctorOf = (appointment: Meeting) => actorOf(appointment, 'Practitioner');
export const facilityOf = (appointment: Meeting) => actorOf(appointment, 'Location');

export const getDoctorName = (appointment: Meeting) => doctorOf(appointment)?.display ?? '';
export const getHospitalName = (appointment: Meeting) => facilityOf(appointment)?.display ?? '';

export function getSpeciality(appointment: Meeting) {
  const { extension } = doctorOf(appointment) ?? {};
  return getExtension(extension, 'department') ?? getExtension(extension, 'practitionerDepartment') ?? '';
}

/** The kind of place of a booking, as the server writes it; never missing. */
export const getFacilityType = (appointment: Meeting) =>
  getExtension(facilityOf(appointment)?.extension, 'facilityType') ?? '';

/** The number under which the clinic's own system knows the booking. */
export const bookingId = (appointment: { extension?: Extension[] } | null | undefined) =>
  getExtension(appointment?.extension, 'hisSystem')?.value ?? '';
