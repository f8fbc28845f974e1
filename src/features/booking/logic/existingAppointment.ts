import type { Appointment } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { findClinic } from '@/features/doctors/shared/findClinic';

const FOLLOW_UP_DAYS = 7;

export const getAppointmentMode = ({ extension }: Appointment) =>
  getExtension(extension, 'appointmentMode') || '';

/** The last day for a follow-up of an appointment. */
export const lastFollowUpDay = ({ start }: Appointment) =>
  convertToGST({ timeString: dayjs(start).add(FOLLOW_UP_DAYS * 24, 'hour') });

/** Limits a doctor's record to these modes and to the clinic of an appointment, which becomes the first in the list. */
export function limitDoctorToAppointment(
  doctor: CmsDoctorAttributes,
  appointment: Appointment,
  modes: string,
) {
  const clinic = findClinic(doctor, getParticipant(appointment, 'Location')?.reference);
  // If the clinic isn't found, the list stays empty, so that nothing is booked at another one.
  const others = (doctor.facilityList ?? []).filter(other => other !== clinic);
  return { ...doctor, consultationType: modes, facilityList: clinic ? [clinic, ...others] : [] };
}
