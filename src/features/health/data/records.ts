import type { Bundle, BundleEntry } from 'fhir/r4';
import { store } from '@/base/store/store';
import type { RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { buildUrlWithoutEmptyValues, buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/url';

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
  /** Whether the record belongs to the programme for people with a chronic illness. */
  isCDP: boolean;
  doctorDetails?: { doctorName: string; doctorId: string; specialization: string; doctorImage?: string };
  serviceType: string;
  location: string;
  facilityType: string;
  appointmentId?: string;
}

/** How many unread records each family member has. */
interface NewRecordCounts {
  newRecordAvailable: boolean;
  count?: { patientId: string; lab?: number; prescription?: number; radiology?: number }[] | null;
}

export interface GuestReport {
  /** Whether the report belongs to an account. Guests may not learn anything else about such a report. */
  existingUser: boolean;
  reportName: string;
  /** Missing until the report is ready. */
  labUrl?: string;
  labOrderDate?: string;
  userInitials?: string;
  profileUrl?: string;
  fullName?: string;
}

/** Either the records that can still be added to an appointment, or one page of the records of the last months. */
type VisitRecordsParams =
  | { patientId: string; appointmentId: string }
  | {
      patientId: string;
      /** 0 for all months. */
      requiredMonths: number;
      pageSize: number;
      pageNumber: number;
      serviceType: string;
    };

interface RecordListParams {
  patientId: string;
  recordType: 'All' | 'Prescription' | 'Lab' | 'Radiology';
  /** Pages are counted from 0. */
  reqParams: { offset: number; count: number };
}

interface PatientParams {
  patientId: string;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
const getRecordsUrl = () => getUrl(`${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/`);
const getHospitalUrl = ({ patientID }: { patientID: string }, path: string) =>
  recordUrl(getUrl(EndpointConst.SYNC_DATA_ENDPOINT), patientID) + path;

export const records = defineRequests('teleconsultant', {
  /** The patient's visits that have a record. */
  getMyRecords: {
    command: 'GET_MY_RECORDS',
    slot: 'myRecords',
    send: (params: VisitRecordsParams, token): Promise<{ entry?: RecordEntry[] | null }> =>
      get(getUrl(EndpointConst.GET_MY_RECORDS) + queryWithEmptyValues(params), token),
    select: ({ entry }: { entry?: RecordEntry[] | null }) => entry ?? [],
  },
  /** Adds records to an appointment. */
  uploadRecordWaitingRoom: {
    command: 'UPLOAD_RECORD_WAITING_ROOM',
    showsLoader: true,
    send: (
      params: { _query: 'proceedToUploadedDocs'; appointmentId: string; userRecordIds: string },
      token,
    ): Promise<Bundle> => get(getUrl(EndpointConst.GET_DOCUMENTS) + queryWithEmptyValues(params), token),
  },
  getMyPrescriptionDetails: {
    command: 'GET_MY_PRESCRIPTIONDETAILS',
    slot: 'myPrescriptionDetails',
    send: (params: { _query: 'userRecord'; encounterId: string }, token): Promise<Bundle> =>
      get(buildUrl(getUrl(EndpointConst.GET_MY_PRESCRIPTIONDETAILS), params), token),
    selectForSender: ({ entry }: Bundle): BundleEntry[] => entry ?? [],
  },
  /** Orders the contents of a prescription, and tells the service desk what the patient wants. */
  postMyPrescriptionDetails: {
    command: 'POST_MY_PRESCRIPTION',
    slot: 'myPrescriptionOrderDetails',
    send: (params: object, token) =>
      post(getUrl(EndpointConst.POST_MY_PRESCRIPTION_ORDERDETAILS), token, params),
    onFailed: error => void store.dispatch(records.signals.getMyPrescriptionDetails.failure(error)),
  },
  /** Tells one of the group's shops that a patient will come for the prescribed products. */
  orderPrescriptionTicketNotification: {
    command: 'ORDER_PRESCRIPTION_TICKET_NOTIFICATION',
    slot: 'myPrescriptionOrderTicketNotificationDetails',
    send: (params: object, token) => post(`${EndpointConst.INSTORE_ORDER_BASE_URL}/v1/submit`, token, params),
  },
  getAllRecordsInList: {
    command: 'GET_ALL_RECORDS_LIST',
    slot: 'getAllRecordsInList',
    send: (
      { patientId, recordType, reqParams }: RecordListParams,
      token,
    ): Promise<{ records?: MedicalRecord[] | null }> =>
      get(
        buildUrlWithoutEmptyValues(
          `${recordUrl(`${getRecordsUrl()}records/`, patientId)}/${recordType}`,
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
    send: ({ patientId, userRecordId }: PatientParams & { userRecordId: string }, token): Promise<object> =>
      put(
        `${recordUrl(`${recordUrl(getRecordsUrl(), patientId)}/records/`, userRecordId)}/report/viewed`,
        token,
      ),
  },
  recordRevampCount: {
    command: 'RECORD_REVAMP_COUNT',
    slot: 'recordRevampCount',
    send: ({ patientId }: PatientParams, token): Promise<NewRecordCounts> =>
      get(`${recordUrl(`${getRecordsUrl()}records/`, patientId)}/count`, token),
  },
  /** Called when the user closes the notice about new records. */
  cancelYellowToast: {
    command: 'CANCEL_YELLOW_TOAST',
    slot: 'cancelYellowToast',
    send: ({ patientId }: PatientParams, token): Promise<object> =>
      put(`${recordUrl(getRecordsUrl(), patientId)}/newRecordStatus`, token),
  },
  /** Whether the patient's records are being fetched from the hospital. */
  syncStatus: {
    command: 'SYNC_STATUS',
    slot: 'syncStatus',
    send: (params: { patientID: string }, token): Promise<{ body?: { status?: string } }> =>
      get(getHospitalUrl(params, EndpointConst.SYNC_STATUS_CONST), token),
    select: ({ body }: { body?: { status?: string } }) => body?.status,
  },
  syncData: {
    command: 'SYNC_DATA',
    slot: 'syncData',
    send: (params: { patientID: string }, token): Promise<object> =>
      post(getHospitalUrl(params, EndpointConst.SYNC_DATA_CONST), token),
  },
  /** Reads a lab report by the key in a link. */
  guestFlowLabReports: {
    command: 'GUEST_FLOW_LAB_REPORTS',
    slot: 'guestFlowLabReports',
    send: (params: { d: string }, token): Promise<{ body: GuestReport }> =>
      post(buildUrlWithoutEmptyValues(getUrl(EndpointConst.GUEST_FLOW_LAB_RESULTS), params), token, params),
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
