import type { Appointment, Extension } from 'fhir/r4';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';

type Extended = { extension?: Extension[] } | undefined;

/** What the hospital says about a booking, by the code of the text. */
export const saidIn = (record: Extended, code: string) =>
  getExtension(record?.extension, 'response')?.coding?.find(coding => coding.code === code)?.display;

/** The status of an answer is that of its request, so the hospital's own word for the booking counts. */
export const isCancelled = (appointment: Appointment) =>
  getExtension(appointment.extension, 'bookingStatus') === APPOINTMENT_STATUS.CANCELLED;

/** What stays when an appointment is booked once more. */
export const bookingFacts = [
  'insuranceId',
  'insuranceCovered',
  'lat',
  'long',
  'appointmentMode',
  'paymentAmount',
  'visitParticulars',
  'netPrice',
  'paymentChoice',
  'payerType',
] as const;

/** Those of these addresses that a record has, in its own order. */
export const keptOf = (record: Extended, urls: readonly string[]) =>
  (record?.extension ?? []).filter(({ url }) => urls.includes(url));

/** Everybody who takes part, without what the server has added about them. */
export const participantsOf = ({ participant = [] }: Appointment) =>
  participant.map(({ actor }) => ({
    actor: { display: actor?.display, reference: actor?.reference, type: actor?.type },
  })) as Appointment['participant'];
