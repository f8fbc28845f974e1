import type { Appointment, Extension } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { serverNow } from '@/server/network/clock';
import { isVideo } from '../../shared/modes';

type Extended = { extension?: Extension[] } | undefined;

/** The hospital's text about a booking, by its code. A missing text is empty. */
export function getHospitalText(record: Extended, code: string) {
  const texts = getExtension(record?.extension, 'response')?.coding;
  const text = texts?.find(coding => coding.code === code)?.display;
  // The marks for Arabic texts would break the tags of bold words, but not "**".
  return preventLineBreaks(text?.replace(/<\/?b>/g, '**'));
}

/** The field `status` only repeats the request, so this reads the hospital's own status. */
export const isVisitCancelled = (appointment: Appointment) => readAppointment(appointment).isCancelled;

/**
 * Whether this was a video call that is over, and can't be paid any more. Visits to a clinic can still be paid later.
 */
export const isCallOver = ({ end = '', extension }: Appointment) =>
  isVideo(getExtension(extension, 'appointmentMode')) && Date.parse(end) < serverNow();

/** Whether this is an instant visit. Its follow-up has the same mark, but is an ordinary visit to the same doctor. */
export const isInstantVisit = ({ extension }: Appointment) =>
  getExtension(extension, 'isInstantGPAppointment') === true &&
  getExtension(extension, 'appointmentCategory') !== 'followUp';

/** The extensions that are copied when an appointment is booked again. */
export const keptExtensionUrls = [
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

/** The extensions with these URLs, in the order of the record. */
export const pickExtensions = (record: Extended, urls: readonly string[]) =>
  (record?.extension ?? []).filter(({ url }) => urls.includes(url));

/**
 * The participants, without the fields that the server has added. A participant can have a role but no `actor` yet. The
 * server wouldn't accept such a participant, so this leaves them out.
 */
export const participantsOf = ({ participant = [] }: Appointment) =>
  participant.flatMap(({ actor }) =>
    actor ? { actor: { display: actor.display, reference: actor.reference, type: actor.type } } : [],
  ) as Appointment['participant'];
