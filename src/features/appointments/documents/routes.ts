import type { Appointment, DocumentReference } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';

interface OfAppointment {
  appoitmentDetail: Appointment;
}

interface Adding extends OfAppointment {
  /** Leads on to the documents, in place of going back. */
  fromWaitingRoom?: boolean;
  /** Called with `true` once something was added. Ours read the list again by themselves. */
  setRefreshData?: (isOld: true) => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    DocumentsList: OfAppointment;
    /** `documents` are stored already, and wait for their title. */
    DocumentUploadView: Adding & { documents: DocumentReference[] };
    MyRecordSelection: Adding;
    UploadDocuments: OfAppointment;
    DocumentAdd: OfAppointment & { documents: DocumentReference[]; fromList?: boolean };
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
