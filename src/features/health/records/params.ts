import type { ProfileEntry } from '@/server/session/profileEntry';
import type { RecordTab } from './logic/tabs';

export interface RecordsParams {
  /** The tab to begin with. */
  chip?: RecordTab;
  /** Whose records to begin with. Otherwise those of the patient in use. */
  patientId?: string;
  /** The link that has led here. */
  item?: { navigationParams?: { isFromQuickLink?: boolean } };
  isFromBookings?: boolean;
}

/** A report of the family's records, by the visit it comes from, or one whose key somebody was sent. */
export interface ReportParams {
  /** The title, as its opener calls it. */
  data?: string;
  encounterId?: string;
  participantId?: string;
  /** Whose report it is. */
  userProfile?: ProfileEntry;
  Doctor_Name?: string;
  Speciality?: string;
  Appointment_Mode?: string;
  Hospital_Name?: string;
  facilityType?: string;
  referrerPage?: string;
  /** The tab of the records from which it was opened. */
  chips?: string;
  isCDPRecord?: boolean;
  newCDMUser?: boolean;
  condition?: string;
  /** From a link that was sent to its reader. */
  key?: string;
  item?: object;
  /** Says after a sign-in that the reader comes back to it. */
  page?: string;
}
