import type { Appointment } from 'fhir/r4';
import type { ProfileEntry } from '@/server/session/profileEntry';
import type { Consulted } from './logic/recordOrder';
import type { Kind } from './logic/useAppointments';

export interface ListParams {
  /** Set by links. */
  params?: {
    chip?: Kind;
    order?: 'Past' | 'Upcoming';
    item?: { navigationParams?: { isFromQuickLink?: boolean } };
  };
  isFromBookings?: boolean;
  /** Past or coming ones, where somebody has asked for them. The page shows both. */
  AppointmentType?: string;
}

/** What goes along from the appointment to the waiting room and back. */
export interface WaitingRoomParams {
  /** As the opener holds it. The screen reads it anew. */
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
  /** The page needs the person's session. It gets it if it belongs to the website of the market. */
  isSignedIn?: boolean;
  pellioCategory?: string;
  itemIds?: string;
}

export interface PrescriptionParams extends Consulted {
  encounterId: string;
  /** The doctor who wrote it. */
  participantId?: string;
  /** Whose record it is. */
  userProfile?: ProfileEntry;
  /** Openers send these too. The page is called the same wherever it is opened. */
  data?: string;
  item?: object;
  facilityType?: string;
  referrerPage?: string;
  chips?: unknown;
}
