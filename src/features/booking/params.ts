import type { Appointment } from 'fhir/r4';

/** With whom something is booked, and what was chosen on the way. */
export interface DoctorBookingParams {
  id?: string;
  /** Some screens hand over the doctor's record in place of the id. */
  selectedDoctor?: { id?: string };
  /** For whom: the patient of another visit, or `nextBookingFor`. Otherwise the account holder. */
  profileId?: string;
  /** Chosen on the doctor's card: the mode, and the next free time, whose clinic counts. */
  selectedConsultation?: string | { value: string };
  slotDetails?: { qmxID?: string; startTime?: string };
  /** The clinic that the card has named. */
  viaSpeciality_facilityID?: string;
  facilityList?: readonly { qmxId?: string }[];
  /** What reports call the screen before. */
  previousScreen?: string;
  /** The list behind is read again when somebody goes back to it. */
  callDoctorListApi?: (filter?: unknown) => void;
  filterParam?: unknown;
  /** A guest's choice is taken up after the sign-in. */
  cachingFlow?: boolean;
}

/** An appointment that is moved to another time, or after which another one comes. */
export interface MoveParams {
  appoinmentData: Appointment;
  isFollowup?: boolean;
  nameInitials?: string;
  profileId?: string;
}
