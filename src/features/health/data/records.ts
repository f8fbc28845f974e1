import type { Bundle, BundleEntry } from 'fhir/r4';
import { store } from '@/base/store/handle';
import type { RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import {
  buildUrlWithoutEmptyValues,
  buildUrl,
  recordUrl,
  queryWithEmptyValues,
} from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put } from '@/server/network/send';

/** A report or a prescription in the list of records. */
export interface MedicalRecord {
  id: string;
  viewed: boolean;
  date: string;
  recordType: 'Prescription' | 'Lab Report' | 'Radiology Report';
  labTests: string[];
  meds: string[];
  nonMeds: string[];
  totalLabRecords: number;
  completedLabRecords: number;
  /** It belongs to the programme for people with a chronic illness. */
  isCDP: boolean;
  doctorDetails?: { doctorName: string; doctorId: string; specialization: string; doctorImage?: string };
  serviceType: string;
  location: string;
  facilityType: string;
  appointmentId?: string;
}

/** How many unread records each member of the family has. */
interface Unviewed {
  newRecordAvailable: boolean;
  count?: { patientId: string; lab: number; prescription: number; radiology: number }[] | null;
}

export interface GuestReport {
  /** It belongs to an account. A guest may be told nothing else of it. */
  existingUser: boolean;
  reportName: string;
  /** Missing while the report isn't ready. */
  labUrl?: string;
  labOrderDate?: string;
  userInitials?: string;
  profileUrl?: string;
  fullName?: string;
}

/** Records that can still be added to an appointment, or those of some months: a page at a time, counted from 0. */
type Visits =
  | { patientId: string; appointmentId: string }
  | {
      patientId: string;
      /** 0 for all time. */
      requiredMonths: number;
      pageSize: number;
      pageNumber: number;
      serviceType: string;
    };

interface Page {
  patientId: string;
  recordType: 'All' | 'Prescription' | 'Lab' | 'Radiology';
  /** Pages are counted from 0. */
  reqParams: { offset: number; count: number };
}

interface Whose {
  patientId: string;
}

const at = (path: string) => EndpointConst.BASE_URL + path;
const recordsAt = () => at(`${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/`);
const hospitalAt = ({ patientID }: { patientID: string }, path: string) =>
  recordUrl(at(EndpointConst.SYNC_DATA_ENDPOINT), patientID) + path;

export const records = defineRequests('teleconsultant', {
  /** The visits of a patient that have left a record. */
  getMyRecords: {
    command: 'GET_MY_RECORDS',
    slot: 'myRecords',
    send: (wanted: Visits, token): Promise<{ entry?: RecordEntry[] | null }> =>
      get(at(EndpointConst.GET_MY_RECORDS) + queryWithEmptyValues(wanted), token),
    select: ({ entry }: { entry?: RecordEntry[] | null }) => entry ?? [],
  },
  /** Adds records to an appointment. */
  uploadRecordWaitingRoom: {
    command: 'UPLOAD_RECORD_WAITING_ROOM',
    showsLoader: true,
    send: (
      chosen: { _query: 'proceedToUploadedDocs'; appointmentId: string; userRecordIds: string },
      token,
    ): Promise<Bundle> => get(at(EndpointConst.GET_DOCUMENTS) + queryWithEmptyValues(chosen), token),
  },
  getMyPrescriptionDetails: {
    command: 'GET_MY_PRESCRIPTIONDETAILS',
    slot: 'myPrescriptionDetails',
    send: (wanted: { _query: 'userRecord'; encounterId: string }, token): Promise<Bundle> =>
      get(buildUrl(at(EndpointConst.GET_MY_PRESCRIPTIONDETAILS), wanted), token),
    selectForSender: ({ entry }: Bundle): BundleEntry[] => entry ?? [],
  },
  /** Orders what a prescription holds, and tells the service desk what somebody wants of it. */
  postMyPrescriptionDetails: {
    command: 'POST_MY_PRESCRIPTION',
    slot: 'myPrescriptionOrderDetails',
    send: (request: object, token) =>
      post(at(EndpointConst.POST_MY_PRESCRIPTION_ORDERDETAILS), token, request),
    onFailed: error => void store.dispatch(records.signals.getMyPrescriptionDetails.failure(error)),
  },
  /** Tells a shop of the group that somebody comes for what was prescribed. */
  orderPrescriptionTicketNotification: {
    command: 'ORDER_PRESCRIPTION_TICKET_NOTIFICATION',
    slot: 'myPrescriptionOrderTicketNotificationDetails',
    send: (order: object, token) => post(`${EndpointConst.INSTORE_ORDER_BASE_URL}/v1/submit`, token, order),
  },
  getAllRecordsInList: {
    command: 'GET_ALL_RECORDS_LIST',
    slot: 'getAllRecordsInList',
    send: (
      { patientId, recordType, reqParams }: Page,
      token,
    ): Promise<{ records?: MedicalRecord[] | null }> =>
      get(
        buildUrlWithoutEmptyValues(
          `${recordUrl(`${recordsAt()}records/`, patientId)}/${recordType}`,
          reqParams,
        ),
        token,
      ),
    select: ({ records: page }: { records?: MedicalRecord[] | null }) => page ?? [],
  },
  markRecordViewed: {
    command: 'MARK_RECORD_VIEWED',
    slot: 'markRecordViewed',
    take: 'every',
    send: ({ patientId, userRecordId }: Whose & { userRecordId: string }, token): Promise<object> =>
      put(`${recordUrl(`${recordUrl(recordsAt(), patientId)}/records/`, userRecordId)}/report/viewed`, token),
  },
  recordRevampCount: {
    command: 'RECORD_REVAMP_COUNT',
    slot: 'recordRevampCount',
    send: ({ patientId }: Whose, token): Promise<Unviewed> =>
      get(`${recordUrl(`${recordsAt()}records/`, patientId)}/count`, token),
  },
  /** The notice of new records was closed. */
  cancelYellowToast: {
    command: 'CANCEL_YELLOW_TOAST',
    slot: 'cancelYellowToast',
    send: ({ patientId }: Whose, token): Promise<object> =>
      put(`${recordUrl(recordsAt(), patientId)}/newRecordStatus`, token),
  },
  /** Whether the hospital is being asked for a patient's records. */
  syncStatus: {
    command: 'SYNC_STATUS',
    slot: 'syncStatus',
    send: (whose: { patientID: string }, token): Promise<{ body?: { status?: string } }> =>
      get(hospitalAt(whose, EndpointConst.SYNC_STATUS_CONST), token),
    select: ({ body }: { body?: { status?: string } }) => body?.status,
  },
  syncData: {
    command: 'SYNC_DATA',
    slot: 'syncData',
    send: (whose: { patientID: string }, token): Promise<object> =>
      post(hospitalAt(whose, EndpointConst.SYNC_DATA_CONST), token),
  },
  /** The lab report whose key somebody was sent in a link. */
  guestFlowLabReports: {
    command: 'GUEST_FLOW_LAB_REPORTS',
    slot: 'guestFlowLabReports',
    send: (link: { d: string }, token): Promise<{ body: GuestReport }> =>
      post(buildUrlWithoutEmptyValues(at(EndpointConst.GUEST_FLOW_LAB_RESULTS), link), token, link),
    select: ({ body }: { body: GuestReport }) => body,
  },
});

export const {
  getMyRecords,
  uploadRecordWaitingRoom,
  getMyPrescriptionDetails,
  postMyPrescriptionDetails,
  getAllRecordsInList,
  markRecordViewed,
  recordRevampCount,
  cancelYellowToast,
  syncStatus,
  syncData,
  guestFlowLabReports,
} = records.commands;
