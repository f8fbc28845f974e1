import type { Appointment } from 'fhir/r4';
import type { ProfileEntry } from '@/server/session/profileEntry';
import type { ConsultationReport } from './logic/createRecordOrder';
import type { AppointmentKind } from './logic/useAppointments';

export interface ListParams {
  /** Set by links. */
  params?: {
    chip?: AppointmentKind;
    order?: 'Past' | 'Upcoming';
    item?: { navigationParams?: { isFromQuickLink?: boolean } };
  };
  isFromBookings?: boolean;
  /** Past or upcoming appointments, if the user has asked for one kind. The screen shows both. */
  AppointmentType?: string;
}

/** The parameters that the appointment, the waiting room and the feedback pass on to each other. */
export interface WaitingRoomParams {
  /** The appointment as the previous screen knows it. This screen reads it again. */
  appoitmentDetail?: Appointment;
  doctorDetail?: { doctorName: string; doctorImage: { uri: string }; speciality: string };
  serviceType?: string;
  isCDM?: boolean;
}

export interface DetailsParams extends WaitingRoomParams {
  id: string;
  selectedAppoinmentType?: string;
  referrerPage?: string;
  /** The consultation is over; with `isPresent` it has just ended. */
  isFromPostConsultation?: boolean;
  isPresent?: boolean;
  encounterId?: string;
  callEndTime?: string;
}

export interface WebviewParams extends WaitingRoomParams {
  uri: string;
  title?: string;
  /** The page needs the user's session, and receives it if the page belongs to the market's website. */
  isSignedIn?: boolean;
  pellioCategory?: string;
  itemIds?: string;
}

export interface PrescriptionParams extends ConsultationReport {
  encounterId: string;
  /** The doctor who wrote the prescription. */
  participantId?: string;
  /** The patient to whom the record belongs. */
  userProfile?: ProfileEntry;
  /** Some callers also send these parameters, which this screen ignores. Its title is always the same. */
  data?: string;
  item?: object;
  facilityType?: string;
  referrerPage?: string;
  chips?: unknown;
}
