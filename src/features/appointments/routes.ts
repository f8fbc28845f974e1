import type { Appointment } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ListParams, DetailsParams, WebviewParams, PrescriptionParams } from './params';

interface OrderSuccessParams {
  page: 'Appointment' | 'MyRecord';
  isFromLabTest?: boolean;
  /** The patient to whom the record belongs. */
  patientId?: string;
  /** The address of the delivery or visit. */
  address?: string;
  /**
   * Only pages outside this repository send these two functions. They are called when the user returns to the
   * appointment, so that its page reads it again and shows its current state.
   */
  callAppointmentDetailsAPI?: () => void;
  setValuOfFromPostConsultation?: () => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    MyAppointmentsListing: ListParams | undefined;
    /** The same list in the tab of the home page, where links open it. */
    Appointments: ListParams | undefined;
    MyAppointmentsDetails: DetailsParams;
    PrescriptionDetails: PrescriptionParams;
    PostConsultationFeedback: Pick<DetailsParams, 'serviceType' | 'encounterId'> & { appointmentId: string };
    /** Shown after an order of something that a doctor has prescribed, from an appointment or a record. */
    OrderSuccess: OrderSuccessParams;
    /** A web page inside the app: the waiting room of a video visit, or the target of a link. */
    Webview: WebviewParams;
    /** Opens before the waiting room if the patient's country is unknown. */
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
