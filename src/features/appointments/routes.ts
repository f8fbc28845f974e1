import type { Appointment } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ListParams, DetailsParams, WebviewParams, PrescriptionParams } from './params';

interface OrderPlaced {
  page: 'Appointment' | 'MyRecord';
  isFromLabTest?: boolean;
  /** Whose record it was ordered from. */
  patientId?: string;
  /** Where it goes. */
  address?: string;
  /** Pages outside this repository hand these two over: they read their appointment again, and show it as it is now. */
  callAppointmentDetailsAPI?: () => void;
  setValuOfFromPostConsultation?: () => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    MyAppointmentsListing: ListParams | undefined;
    /** The same list in the home's tab, where links open it. */
    Appointments: ListParams | undefined;
    MyAppointmentsDetails: DetailsParams;
    PrescriptionDetails: PrescriptionParams;
    PostConsultationFeedback: Pick<DetailsParams, 'serviceType' | 'encounterId'> & { appointmentId: string };
    /** Something that a doctor has prescribed is ordered, from the appointment or from a record. */
    OrderSuccess: OrderPlaced;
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
    getContentId: ({ id }) => id,
    screen: async () => (await import('./screens/MyAppointmentsDetails')).MyAppointmentsDetails,
  },
  {
    name: 'PostConsultationFeedback',
    getContentId: ({ appointmentId }) => appointmentId,
    screen: async () => (await import('./screens/PostConsultationFeedback')).PostConsultationFeedback,
  },
  {
    name: 'PrescriptionDetails',
    getContentId: ({ encounterId }) => encounterId,
    screen: async () => (await import('./screens/PrescriptionDetails')).PrescriptionDetails,
  },
  { name: 'OrderSuccess', screen: async () => (await import('./screens/OrderSuccess')).OrderSuccess },
  {
    name: 'AddCountryModal',
    screen: async () => (await import('./screens/AddCountryModal')).AddCountryModal,
  },
  {
    name: 'Webview',
    screen: async () => (await import('./screens/Webview')).Webview,
  },
];

export const appointmentsInHome: ScreenEntry = {
  name: 'Appointments',
  screen: async () => (await import('./screens/MyAppointmentsListing')).MyAppointmentsListing,
};
