import type { Appointment, Bundle, BundleEntry, Encounter, Extension, MedicationRequest } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import type { RootState } from '@/base/store/state';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put, type TokenRecord } from '@/server/network/send';

/** Why somebody cancels. `active` is a text. */
export interface Reason {
  value?: string;
  description: string;
  active?: string;
}

/** The query of a list, in the order in which the fields stand. */
interface WantedAppointments {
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

/** An appointment that stands, and what is to be changed. */
type Change = Partial<Appointment> & { id?: string };

const service = () => EndpointConst.BASE_URL + EndpointConst.APPOINTMENT_URL;
const rest = (path: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/${path}`;
const appointmentAt = (id?: string) => recordUrl(`${service()}/`, id);
const book = (booking: Appointment, token: TokenRecord): Promise<Appointment> =>
  post(service(), token, booking);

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
  // Its answer stands where that of a booking does; the checkout holds the one it goes by.
  getPreBookCharges: {
    command: 'GET_PRE_BOOK_APPOINTMENT_CHARGES',
    signal: 'CREATE_APPOINTMENT_API',
    send: book,
    // No checkout opens without a price. "-" is one: the insurance hasn't said it yet.
    isValid: (answer?: Appointment) => getExtension(answer?.extension, 'paymentAmount') !== undefined,
  },
  rescheduleAppointment: {
    command: 'RESCHEDULE_APPOINTMENT',
    slot: 'rescheduleAppointmentApi',
    owner: 'patient',
    send: (moved: Change, token): Promise<Appointment> => put(appointmentAt(moved.id), token, moved),
  },
  reasonCancelAppointment: {
    command: 'REASON_CANCEL_APPOINTMENT',
    slot: 'reasonCancelAppointmentApi',
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: Reason[] }> => get(rest('cancelReasons'), token),
  },
  cancelAppointment: {
    command: 'CANCEL_APPOINTMENT',
    slot: 'cancelAppointmentApi',
    owner: 'patient',
    // The record stands in the command itself.
    send: (
      _: void,
      token,
      { id, resourceType, status, cancelationReason, extension }: Change,
    ): Promise<Appointment> =>
      put(appointmentAt(id), token, { id, resourceType, status, cancelationReason, extension }),
  },
  getAppointments: {
    command: 'GET_APPOINTMENTS',
    slot: 'getAppointmentsApi',
    owner: 'patient',
    send: (wanted: WantedAppointments, token): Promise<AppointmentList> =>
      get(service() + queryWithEmptyValues(wanted), token),
    selectForSender: ({ entry }: AppointmentList): Entries => entry ?? [],
  },
  getAppointmentDetails: {
    command: 'GET_APPOINTMENT_DETAILS',
    slot: 'getAppointmentDetailsApi',
    owner: 'patient',
    take: 'every',
    showsLoader: true,
    send: (id: string, token): Promise<Appointment> => get(appointmentAt(id), token),
  },
  /** With the way to the clinic from where the patient is. */
  getAppointmentDetailsWithLatLong: {
    command: 'GET_APPOINTMENT_DETAILS_WITH_LAT_LONG',
    slot: 'getAppoitmentDetailWithLatLongApi',
    owner: 'patient',
    send: (id: string, token, { lat, long }: { lat?: string; long?: string }): Promise<AppointmentList> =>
      get(buildUrl(appointmentAt(id), { lat, long }), token),
  },
  getAppointmentDetailsWithRxPreorder: {
    command: 'GET_APPOINTMENT_DETAILS_WITH_RX_PRE_ORDER',
    slot: 'getAppoitmentDetailWithRxPreOrder',
    showsLoader: false,
    owner: 'patient',
    send: (changed: Change, token): Promise<Appointment> => put(appointmentAt(changed.id), token, changed),
  },
  /** Books again what is paid, or cancels it and gives the money back. */
  rebookAndRefundAppointment: {
    command: 'REBOOK_AND_REFUND_APPOINTMENT',
    slot: 'cancelAndRefundAppointment',
    owner: 'patient',
    // Pages outside this repository name the appointment in the command itself.
    send: (changed: Change, token, { id = changed.id }: { id?: string }): Promise<Appointment> =>
      put(appointmentAt(id), token, changed),
  },
  getPrescription: {
    command: 'GET_PRESCRIPTION',
    send: (encounterId: string, token): Promise<Bundle<Encounter | MedicationRequest>> =>
      get(recordUrl(rest('prescription/'), encounterId), token),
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

/** @public The name under which pages outside this repository know it. */
export const getAppoitmentDetailWithLatLong: typeof getAppointmentDetailsWithLatLong = wanted =>
  getAppointmentDetailsWithLatLong(wanted);

/**
 * The visit that was last booked with the doctor who is free soonest.
 * @public
 */
export const quickBookingDetailsSelector = () => (state: RootState) =>
  appointments.slots.quickBookingWithDoctor(state).data ?? null;

/** The visit that was last booked, or whose price was last asked for. That one has no id yet. */
export const appointmentDetailsSelector = () => (state: RootState) =>
  appointments.slots.createAppointment(state).data ?? null;

/** The visit that was last moved. */
export const appointmentRescheduleSelector = () => (state: RootState) =>
  appointments.slots.rescheduleAppointment(state).data ?? null;

const nothing: readonly Extension[] = [];

/**
 * What the last list of visits says beside them.
 * @public
 */
export const appointmentsMetaSelector = () => (state: RootState) =>
  appointments.slots.getAppointments(state).data?.meta?.extension ?? nothing;
