/*
 * Builds the requests around a consultation: the check-in, orders for medicines and lab tests,
 * questionnaires, feedback and the status of an appointment. Each entry joins a command name to a
 * `send` that takes the payload and a token, puts the URL together from `EndpointConst` and
 * returns the promise of `get`, `post` or `put`. Errors aren't caught here, so a failed request
 * rejects towards the code that runs `send`. The commands taken apart at the end can be imported
 * by name; the others are reached through `consultations`.
 */
import type { Appointment, Encounter, Extension, Reference } from 'fhir/r4';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { FeedbackAnswer } from '@/features/surveys/shared/feedback';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/url';

/**
 * Tells the hospital that a patient has arrived. Missing extensions are null, so that the others keep their position.
 */
export interface CheckIn extends Omit<Encounter, 'status' | 'class' | 'extension' | 'participant'> {
  /**
   * Optional in `Encounter`, but required here because it becomes the last part of the request's
   * path.
   */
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
  /** The names of the tests, separated by commas. */
  content: { labOrders: string };
}

/**
 * The keys are sent as they are written, including the small "f" in `feedbackfor`, so renaming one
 * changes the request.
 */
interface SentAnswer extends FeedbackAnswer {
  feedbackType: string;
  feedbackFrom: string;
  feedbackfor: string;
}

/**
 * Reads the base URL at each call instead of once when the module loads. No slash is added between
 * the two parts.
 */
const getUrl = (path: string) => EndpointConst.BASE_URL + path;

export const consultations = defineRequests(['teleconsultant', 'velmocore'], {
  callPatientWaitingRoom: {
    command: 'CALL_PATIENT_WAITING_ROOM',
    // The id travels twice: unchanged in the body, and encoded in the path, where "a/b" becomes
    // "a%2Fb" and stays a single segment.
    send: (record: CheckIn, token): Promise<{ status: number }> =>
      put(
        `${getUrl(EndpointConst.CALL_PATIENT_WAITING_ROOM)}/${encodeURIComponent(record.id)}`,
        token,
        record,
      ),
  },
  orderPrescriptionRX: {
    command: 'ORDER_PRESCRIPTION_RX',
    send: (order: PrescriptionOrder, token): Promise<object> =>
      post(getUrl(EndpointConst.ORDER_PRESCRIPTION), token, order),
  },
  notificationProduceLabTest: {
    command: 'NOTIFICATIONS_PRODUCE_LABTEST',
    send: (order: LabTestOrder, token): Promise<object> =>
      post(getUrl(EndpointConst.NOTIFICATION_PRODUCE_LABTEST), token, order),
  },
  submitPostConsultationFeedback: {
    command: 'SUBMIT_POST_CONSULTATION_FEEDBACK',
    slot: 'submitPostConsultationFeedback',
    send: (answers: SentAnswer[], token): Promise<object> =>
      post(getUrl(EndpointConst.USER_COMMON_SERVICE_FEEDBACK), token, answers),
  },
  /** The hospital's questions before a visit, and the patient's answers. */
  getQuestions: {
    command: 'GET_QUESTIONS',
    slot: 'getQuestions',
    // There is no payload, but the parameter has to stay because the token comes second.
    send: (_: void, token) => get(getUrl(EndpointConst.GET_QUESTIONARIE), token),
  },
  postAnswers: {
    command: 'POST_ANSWERS',
    slot: 'postAnswers',
    send: (answers: object, token) => post(getUrl(EndpointConst.POST_QUESTIONAIRE), token, answers),
  },
  getQuestionsAns: {
    command: 'GET_QUESTIONS_ANS',
    send: (params: Record<string, string>, token) =>
      get(buildUrl(getUrl(EndpointConst.GET_QUESTIONARIE_ANS), params), token),
  },
  /** Reports the duration of a call. */
  sendCallEndDuration: {
    command: 'SEND_CALL_END_DURATION',
    // Fields may be left out except for the id, which selects the record to change. The body is
    // the object as given, id included.
    send: (appointment: Partial<Appointment> & { id: string }, token) =>
      put(recordUrl(`${getUrl(EndpointConst.APPOINTMENT_URL)}/`, appointment.id), token, appointment),
  },
  /** Reads only the status of an appointment. */
  callAppointmentStatus: {
    command: 'APPOITMENT_STATUS',
    send: ({ appointmentId }: { appointmentId: string }, token) =>
      get(
        buildUrl(getUrl(EndpointConst.APPOINTMENT_URL), { _query: 'getAppointmentStatus', appointmentId }),
        token,
      ),
  },
  /** Stores that the patient was asked for feedback on this appointment, and needn't be asked again. */
  appointmentStatus: {
    command: 'APPOINTMENT_STATUS',
    // A GET request although it changes something: `_query` selects the operation, at the same URL
    // from which `callAppointmentStatus` reads.
    send: ({ appointmentId }: { appointmentId: string }, token): Promise<object> =>
      get(
        getUrl(EndpointConst.APPOINTMENT_URL) +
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
