import type { Appointment, Encounter, Extension, Reference } from 'fhir/r4';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put } from '@/server/network/send';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { FeedbackAnswer } from '@/features/surveys/shared/feedback';

/** Says that a patient is there. Entries that an appointment lacks keep their place. */
export interface CheckIn extends Omit<Encounter, 'status' | 'class' | 'extension' | 'participant'> {
  id: string;
  extension: (Extension | null)[];
  participant: { individual: Reference }[];
}

interface PrescriptionOrder {
  userId: string;
  businessUnit: 'RX_past_appointments' | 'RX_records';
  userRecordQmxId: string;
  address: SavedAddress;
}

interface LabTestOrder {
  resourceId: string;
  eventType: 'OrderLabTest';
  resourceType: 'PATIENT';
  address: SavedAddress;
  /** Their names, joined by commas. */
  content: { labOrders: string };
}

interface SentAnswer extends FeedbackAnswer {
  feedbackType: string;
  feedbackFrom: string;
  feedbackfor: string;
}

const at = (path: string) => EndpointConst.BASE_URL + path;

export const consultations = defineRequests(['teleconsultant', 'velmocore'], {
  callPatientWaitingRoom: {
    command: 'CALL_PATIENT_WAITING_ROOM',
    send: (record: CheckIn, token): Promise<{ status: number }> =>
      put(`${at(EndpointConst.CALL_PATIENT_WAITING_ROOM)}/${encodeURIComponent(record.id)}`, token, record),
  },
  orderPrescriptionRX: {
    command: 'ORDER_PRESCRIPTION_RX',
    send: (order: PrescriptionOrder, token): Promise<object> =>
      post(at(EndpointConst.ORDER_PRESCRIPTION), token, order),
  },
  notificationProduceLabTest: {
    command: 'NOTIFICATIONS_PRODUCE_LABTEST',
    send: (order: LabTestOrder, token): Promise<object> =>
      post(at(EndpointConst.NOTIFICATION_PRODUCE_LABTEST), token, order),
  },
  submitPostConsultationFeedback: {
    command: 'SUBMIT_POST_CONSULTATION_FEEDBACK',
    slot: 'submitPostConsultationFeedback',
    send: (answers: SentAnswer[], token): Promise<object> =>
      post(at(EndpointConst.USER_COMMON_SERVICE_FEEDBACK), token, answers),
  },
  /** What the hospital wants to know before a visit, and what was answered. */
  getQuestions: {
    command: 'GET_QUESTIONS',
    slot: 'getQuestions',
    send: (_: void, token) => get(at(EndpointConst.GET_QUESTIONARIE), token),
  },
  postAnswers: {
    command: 'POST_ANSWERS',
    slot: 'postAnswers',
    send: (answers: object, token) => post(at(EndpointConst.POST_QUESTIONAIRE), token, answers),
  },
  getQuestionsAns: {
    command: 'GET_QUESTIONS_ANS',
    send: (wanted: Record<string, string>, token) =>
      get(buildUrl(at(EndpointConst.GET_QUESTIONARIE_ANS), wanted), token),
  },
  /** How long a call has lasted. */
  sendCallEndDuration: {
    command: 'SEND_CALL_END_DURATION',
    send: (ended: Partial<Appointment> & { id: string }, token) =>
      put(recordUrl(`${at(EndpointConst.APPOINTMENT_URL)}/`, ended.id), token, ended),
  },
  /** How it stands with an appointment, without all that belongs to it. */
  callAppointmentStatus: {
    command: 'APPOITMENT_STATUS',
    send: ({ appointmentId }: { appointmentId: string }, token) =>
      get(
        buildUrl(at(EndpointConst.APPOINTMENT_URL), { _query: 'getAppointmentStatus', appointmentId }),
        token,
      ),
  },
  /** The patient was asked for feedback on this appointment, and need not be asked again. */
  appointmentStatus: {
    command: 'APPOINTMENT_STATUS',
    send: ({ appointmentId }: { appointmentId: string }, token): Promise<object> =>
      get(
        at(EndpointConst.APPOINTMENT_URL) +
          queryWithEmptyValues({
            appointmentId: encodeURIComponent(appointmentId),
            _query: 'setAppointmentFeedback',
          }),
        token,
      ),
  },
});

export const {
  callPatientWaitingRoom,
  orderPrescriptionRX,
  notificationProduceLabTest,
  submitPostConsultationFeedback,
  appointmentStatus,
} = consultations.commands;
