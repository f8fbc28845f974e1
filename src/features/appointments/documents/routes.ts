import type { Appointment, DocumentReference } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';

interface AppointmentParams {
  appoitmentDetail: Appointment;
}

interface UploadParams extends AppointmentParams {
  /** Opens the list of documents afterwards, instead of going back. */
  fromWaitingRoom?: boolean;
  /**
   * Called with `true` after an upload. Only pages outside this repository need this: the app's screens refresh
   * themselves.
   */
  setRefreshData?: (isOld: true) => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    DocumentsList: AppointmentParams;
    /** `documents` are uploaded already, and still need a title. */
    DocumentUploadView: UploadParams & { documents: DocumentReference[] };
    MyRecordSelection: UploadParams;
    UploadDocuments: AppointmentParams;
    DocumentAdd: AppointmentParams & { documents: DocumentReference[]; fromList?: boolean };
  }
}

export const documentScreens: readonly ScreenEntry[] = [
  { name: 'DocumentsList', screen: async () => (await import('./screens/DocumentsList')).DocumentsList },
  {
    name: 'DocumentUploadView',
    screen: async () => (await import('./screens/DocumentUploadView')).DocumentUploadView,
  },
  {
    name: 'MyRecordSelection',
    screen: async () => (await import('./screens/MyRecordSelection')).MyRecordSelection,
  },
  {
    name: 'UploadDocuments',
    screen: async () => (await import('./screens/UploadDocuments')).UploadDocuments,
  },
  { name: 'DocumentAdd', screen: async () => (await import('./screens/DocumentAdd')).DocumentAdd },
];
