import type { Extension, Reference } from 'fhir/r4';
import { getExtension } from './fhir.ts';

// The participants of an appointment, as the server stores them. If one is missing, its reference is undefined.

/** The fields of an appointment that lists and reports need. */
export interface AppointmentFields {
  id?: string;
  start?: string;
  extension?: Extension[];
  participant?: readonly { actor?: Reference }[];
}

type MaybeAppointment = Pick<AppointmentFields, 'participant'> | null | undefined;

export const getParticipant = (
  appointment: MaybeAppointment,
  type: 'Patient' | 'Practitioner' | 'Location',
): Reference | undefined =>
  // An appointment that is stored with a payment may be damaged, but the payment still has to continue.
  [appointment?.participant ?? []].flat().find(({ actor }) => actor?.type === type)?.actor;

export const getDoctorReference = (appointment: MaybeAppointment) =>
  getParticipant(appointment, 'Practitioner');
export const getFacilityReference = (appointment: MaybeAppointment) =>
  getParticipant(appointment, 'Location');

export const getDoctorName = (appointment: MaybeAppointment) =>
  getDoctorReference(appointment)?.display ?? '';
export const getHospitalName = (appointment: MaybeAppointment) =>
  getFacilityReference(appointment)?.display ?? '';

export function getSpeciality(appointment: MaybeAppointment) {
  const { extension } = getDoctorReference(appointment) ?? {};
  return getExtension(extension, 'department') ?? getExtension(extension, 'practitionerDepartment') ?? '';
}

/** The type of the clinic or hospital, as the server writes it; "" if it is missing. */
export const getFacilityType = (appointment: MaybeAppointment) =>
  getExtension(getFacilityReference(appointment)?.extension, 'facilityType') ?? '';

/** The id of the booking in the clinic's own system; "" if it is missing. */
export const bookingId = (appointment: { extension?: Extension[] } | null | undefined) =>
  getExtension(appointment?.extension, 'hisSystem')?.value ?? '';
