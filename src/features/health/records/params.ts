import type { ProfileEntry } from '@/server/session/profileEntry';
import type { RecordTab } from './logic/tabs';

export interface RecordsParams {
  /** The tab to show first. */
  chip?: RecordTab;
  /** The patient whose records to show first. By default this is the active patient. */
  patientId?: string;
  /** The link that has opened the page. */
  item?: { navigationParams?: { isFromQuickLink?: boolean } };
  isFromBookings?: boolean;
}

/** Identifies a report: one of the family's records by its visit, or one from a link by its key. */
export interface ReportParams {
  /** The title, as the previous screen names it. */
  data?: string;
  encounterId?: string;
  participantId?: string;
  /** The patient whose report it is. */
  userProfile?: ProfileEntry;
  Doctor_Name?: string;
  Speciality?: string;
  Appointment_Mode?: string;
  Hospital_Name?: string;
  facilityType?: string;
  referrerPage?: string;
  /** The tab of the records page from which the report was opened. */
  chips?: string;
  isCDPRecord?: boolean;
  newCDMUser?: boolean;
  condition?: string;
  /** The key from a link that the reader has received. */
  key?: string;
  item?: object;
  /** Set if the reader returns to the report after signing in. */
  page?: string;
}
