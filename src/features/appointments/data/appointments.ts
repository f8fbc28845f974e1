import type { Appointment, Bundle, BundleEntry, Encounter, Extension, MedicationRequest } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, type TokenRecord } from '@/server/network/send';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** A reason for a cancellation. `active` is a text, such as "true". */
export interface Reason {
  value?: string;
  description: string;
  active?: string;
}

/** The query of a list of appointments. */
interface AppointmentListParams {
  patient?: string;
  flag: string;
  appointmentType: string;
  _offset: number;
  allProfiles?: boolean;
  lat?: string;
  longitude?: string;
}

type AppointmentList = Bundle<Appointment>;
type Entries = BundleEntry<Appointment>[];

/** An existing appointment, with the fields to change. */
type Change = Partial<Appointment> & { id?: string };

const getServiceUrl = () => EndpointConst.BASE_URL + EndpointConst.APPOINTMENT_URL;
const getRestUrl = (path: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/${path}`;
const getAppointmentUrl = (id?: string) => recordUrl(`${getServiceUrl()}/`, id);
const book = (booking: Appointment, token: TokenRecord): Promise<Appointment> =>
  post(getServiceUrl(), token, booking);

export const appointments = defineRequests(['teleconsultant', 'velmocore'], {
  createAppointment: {
    command: 'CREATE_APPOINTMENT',
    slot: 'createAppointmentApi',
    owner: 'patient',
    send: book,
  },
  quickBookingWithDoctor: {
    command: 'QUICK_BOOKING_WITH_DOCTOR',
    slot: 'quickBookAppointmentWithDoctor',
    owner: 'patient',
    send: book,
  },
  // In the store, this answer replaces that of the last booking. The checkout keeps its own copy.
  getPreBookCharges: {
    command: 'GET_PRE_BOOK_APPOINTMENT_CHARGES',
    signal: 'CREATE_APPOINTMENT_API',
    send: book,
    // The checkout needs a price before it can open. "-" counts as a price: the insurance hasn't answered yet.
    isValid: (answer?: Appointment) => getExtension(answer?.extension, 'paymentAmount') !== undefined,
  },
  rescheduleAppointment: {
    command: 'RESCHEDULE_APPOINTMENT',
    slot: 'rescheduleAppointmentApi',
    owner: 'patient',
    send: (appointment: Change, token): Promise<Appointment> =>
      put(getAppointmentUrl(appointment.id), token, appointment),
  },
  reasonCancelAppointment: {
    command: 'REASON_CANCEL_APPOINTMENT',
    slot: 'reasonCancelAppointmentApi',
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: Reason[] }> => get(getRestUrl('cancelReasons'), token),
  },
  cancelAppointment: {
    command: 'CANCEL_APPOINTMENT',
    slot: 'cancelAppointmentApi',
    owner: 'patient',
    // The appointment's fields are part of the command itself.
    send: (
      _: void,
      token,
      { id, resourceType, status, cancelationReason, extension }: Change,
    ): Promise<Appointment> =>
      put(getAppointmentUrl(id), token, { id, resourceType, status, cancelationReason, extension }),
  },
  getAppointments: {
    command: 'GET_APPOINTMENTS',
    slot: 'getAppointmentsApi',
    owner: 'patient',
    send: (params: AppointmentListParams, token): Promise<AppointmentList> =>
      get(getServiceUrl() + queryWithEmptyValues(params), token),
    selectForSender: ({ entry }: AppointmentList): Entries => entry ?? [],
  },
  getAppointmentDetails: {
    command: 'GET_APPOINTMENT_DETAILS',
    slot: 'getAppointmentDetailsApi',
    owner: 'patient',
    take: 'every',
    showsLoader: true,
    send: (id: string, token): Promise<Appointment> => get(getAppointmentUrl(id), token),
  },
  /** Includes the distance from the patient's location to the clinic. */
  getAppointmentDetailsWithLatLong: {
    command: 'GET_APPOINTMENT_DETAILS_WITH_LAT_LONG',
    slot: 'getAppoitmentDetailWithLatLongApi',
    owner: 'patient',
    send: (id: string, token, { lat, long }: { lat?: string; long?: string }): Promise<AppointmentList> =>
      get(buildUrl(getAppointmentUrl(id), { lat, long }), token),
  },
  getAppointmentDetailsWithRxPreorder: {
    command: 'GET_APPOINTMENT_DETAILS_WITH_RX_PRE_ORDER',
    slot: 'getAppoitmentDetailWithRxPreOrder',
    showsLoader: false,
    owner: 'patient',
    send: (appointment: Change, token): Promise<Appointment> =>
      put(getAppointmentUrl(appointment.id), token, appointment),
  },
  /** Books a paid appointment again, or cancels it and refunds the payment. */
  rebookAndRefundAppointment: {
    command: 'REBOOK_AND_REFUND_APPOINTMENT',
    slot: 'cancelAndRefundAppointment',
    owner: 'patient',
    // Pages outside this repository send the appointment's id as a field of the command itself.
    send: (appointment: Change, token, { id = appointment.id }: { id?: string }): Promise<Appointment> =>
      put(getAppointmentUrl(id), token, appointment),
  },
  getPrescription: {
    command: 'GET_PRESCRIPTION',
    send: (encounterId: string, token): Promise<Bundle<Encounter | MedicationRequest>> =>
      get(recordUrl(getRestUrl('prescription/'), encounterId), token),
  },
});

export const {
  createAppointment,
  getPreBookCharges,
  rescheduleAppointment,
  reasonCancelAppointment,
  cancelAppointment,
  getAppointments,
  getAppointmentDetails,
  getAppointmentDetailsWithLatLong,
  getAppointmentDetailsWithRxPreorder,
  rebookAndRefundAppointment,
  getPrescription,
} = appointments.commands;

/** @public The name that pages outside this repository use. */
export const getAppoitmentDetailWithLatLong: typeof getAppointmentDetailsWithLatLong = command =>
  getAppointmentDetailsWithLatLong(command);

/**
 * The last visit that was booked from the list of the earliest available doctors.
 * @public
 */
export const quickBookingDetailsSelector = () => (state: RootState) =>
  appointments.slots.quickBookingWithDoctor(state).data ?? null;

/** The last visit that was booked, or whose price was requested. The latter has no id yet. */
export const appointmentDetailsSelector = () => (state: RootState) =>
  appointments.slots.createAppointment(state).data ?? null;

/** The last visit that was rescheduled. */
export const appointmentRescheduleSelector = () => (state: RootState) =>
  appointments.slots.rescheduleAppointment(state).data ?? null;

const noExtensions: readonly Extension[] = [];

/**
 * The extensions of the last list of visits.
 * @public
 */
export const appointmentsMetaSelector = () => (state: RootState) =>
  appointments.slots.getAppointments(state).data?.meta?.extension ?? noExtensions;
