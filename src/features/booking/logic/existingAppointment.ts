import type { Appointment } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { findClinic } from '@/features/doctors/shared/findClinic';
import { isVideo } from '../shared/modes';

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
  const others = (doctor.facilityList ?? []).filter(other => other !== clinic);
  // If the clinic isn't found, the list stays empty, so that nothing is booked at another one. Only for a video visit
  // the doctor can call from any clinic.
  const facilityList = clinic ? [clinic, ...others] : isVideo(modes) ? others : [];
  return { ...doctor, consultationType: modes, facilityList };
}
