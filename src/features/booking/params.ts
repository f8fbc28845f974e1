import type { Appointment } from 'fhir/r4';
import type { CanChangePatient, ForPatient } from '@/base/navigation/routes';
import type { RefusalMessage } from './shared/bookingFailure';

/** The doctor to book, and what has been chosen on earlier screens. */
export interface DoctorBookingParams extends ForPatient, CanChangePatient {
  id?: string;
  /** Some screens pass the doctor's record instead of the id. */
  selectedDoctor?: { id?: string };
  /** The doctor of an earlier visit. If the doctor has left since, others of the speciality are offered. */
  previousDoctor?: { name: string; speciality: string };
  /** The patient's name in the record of an earlier visit. */
  patientName?: string;
  /** Chosen on the doctor's card: the mode, and the next free time with its clinic. */
  selectedConsultation?: string | { value: string };
  slotDetails?: { qmxID?: string; startTime?: string };
  /** The clinic named on the card. */
  viaSpeciality_facilityID?: string;
  facilityList?: readonly { qmxId?: string }[];
  /** The previous screen's name in reports. */
  previousScreen?: string;
  /** The same as `previousScreen`, for the route `BookAppointment`. */
  referrerPage?: string;
  /** Reads the list of doctors again when the user returns to that list. */
  callDoctorListApi?: (filter?: unknown) => void;
  filterParam?: unknown;
  /** Resumes a guest's choice after the sign-in. */
  cachingFlow?: boolean;
  /** The reason why the hospital has refused that choice. */
  errorObj?: RefusalMessage;
  /** The two pages that have completed the profile are open below this screen, and have to close with it. */
  isFromCompleteProfile?: boolean;
}

/** An appointment that is moved, or for which a follow-up is booked. */
export interface MoveParams {
  appoinmentData: Appointment;
  isFollowup?: boolean;
  nameInitials?: string;
  profileId?: string;
}
