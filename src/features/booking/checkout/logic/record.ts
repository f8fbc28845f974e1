import type { Appointment, Extension } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { serverNow } from '@/server/network/clock';
import { isVideo } from '../../shared/modes';

type Extended = { extension?: Extension[] } | undefined;

/** The hospital's text about a booking, by its code. */
export const saidIn = (record: Extended, code: string) =>
  getExtension(record?.extension, 'response')?.coding?.find(coding => coding.code === code)?.display;

/** `status` only repeats that of the request, so this reads the hospital's own status. */
export const isVisitCancelled = (appointment: Appointment) => readAppointment(appointment).isCancelled;

/** Nobody can be called any more. What is owed for a visit to a clinic can still be paid. */
export const isCallOver = ({ end = '', extension }: Appointment) =>
  isVideo(getExtension(extension, 'appointmentMode')) && Date.parse(end) < serverNow();

/** An instant visit. Its follow-up is marked like one, and isn't: that stays with the same doctor. */
export const isDoctorNow = ({ extension }: Appointment) =>
  getExtension(extension, 'isInstantGPAppointment') === true &&
  getExtension(extension, 'appointmentCategory') !== 'followUp';

/** The extensions that are kept when an appointment is booked again. */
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

/** The extensions with these addresses, in the order of the record. */
export const keptOf = (record: Extended, urls: readonly string[]) =>
  (record?.extension ?? []).filter(({ url }) => urls.includes(url));

/**
 * The participants, without the fields that the server has added. A participant may have a role and no `actor` yet, and
 * can't be sent back like that.
 */
export const participantsOf = ({ participant = [] }: Appointment) =>
  participant.flatMap(({ actor }) =>
    actor ? { actor: { display: actor.display, reference: actor.reference, type: actor.type } } : [],
  ) as Appointment['participant'];
