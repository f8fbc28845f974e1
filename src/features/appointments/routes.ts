import type { Appointment } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ProfileEntry } from '@/server/session/profileEntry';
import type { Consulted } from './logic/recordOrder';
import type { Kind } from './logic/useAppointments';

interface ListParams {
  /** Set by links. */
  params?: { chip?: Kind; order?: 'Past' | 'Upcoming'; item?: object };
  isFromBookings?: boolean;
}

/** What goes along from the appointment to the waiting room and back. */
interface Visit {
  /** As the opener holds it. The screen reads it anew. */
  appoitmentDetail?: Appointment;
  doctorDetail?: { doctorName: string; doctorImage: { uri: string }; speciality: string };
  serviceType?: string;
  isCDM?: boolean;
}

interface DetailsParams extends Visit {
  id: string;
  selectedAppoinmentType?: string;
  referrerPage?: string;
  /** The consultation is over; with `isPresent` it has just ended. */
  isFromPostConsultation?: boolean;
  isPresent?: boolean;
  encounterId?: string;
  callEndTime?: string;
}

export interface WebviewParams extends Visit {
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

declare module '@/base/navigation/routes' {
  interface Routes {
    MyAppointmentsListing: ListParams | undefined;
    /** The same list in the home's tab, where links open it. */
    Appointments: ListParams | undefined;
    MyAppointmentsDetails: DetailsParams;
    PrescriptionDetails: PrescriptionParams;
    /** Something that a doctor has prescribed is ordered, from the appointment or from a record. */
    OrderSuccess: { page: 'Appointment' | 'MyRecord'; isFromLabTest?: boolean };
    /** A web page inside the application: the waiting room of a video visit, or one that a link leads to. */
    Webview: WebviewParams;
    /** Comes before the waiting room of a patient whose country nobody knows. */
    AddCountryModal: { appoitmentDetail: Appointment };
  }
}

export const appointmentScreens: readonly ScreenEntry[] = [
  {
    name: 'MyAppointmentsListing',
    screen: async () => (await import('./screens/MyAppointmentsListing')).MyAppointmentsListing,
  },
  {
    name: 'MyAppointmentsDetails',
    screen: async () => (await import('./screens/MyAppointmentsDetails')).MyAppointmentsDetails,
  },
  {
    name: 'PrescriptionDetails',
    screen: async () => (await import('./screens/PrescriptionDetails')).PrescriptionDetails,
  },
  { name: 'OrderSuccess', screen: async () => (await import('./screens/OrderSuccess')).OrderSuccess },
  {
    name: 'AddCountryModal',
    screen: async () => (await import('./screens/AddCountryModal')).AddCountryModal,
  },
  { name: 'Webview', screen: async () => (await import('./screens/Webview')).Webview },
];

export const appointmentsInHome: ScreenEntry = {
  name: 'Appointments',
  screen: async () => (await import('./screens/MyAppointmentsListing')).MyAppointmentsListing,
};
