import type { Appointment, Extension } from 'fhir/r4';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { getObjectFromArray } from '@/base/helpers/fhir';

type Extended = { extension?: Extension[] } | undefined;

/** Writes the application's own fields of an appointment. */
export const ext = {
  text: (url: string, valueString?: string): Extension => ({ url, valueString }),
  flag: (url: string, valueBoolean: boolean): Extension => ({ url, valueBoolean }),
  date: (url: string, valueDate?: string): Extension => ({ url, valueDate }),
  identifier: (url: string, system?: string, value?: string): Extension => ({
    url,
    valueIdentifier: { system, value },
  }),
};

export const textIn = (record: Extended, url: string) =>
  getObjectFromArray(record?.extension, url).valueString;
export const flagIn = (record: Extended, url: string) =>
  getObjectFromArray(record?.extension, url).valueBoolean;
export const identifierIn = (record: Extended, url: string) =>
  getObjectFromArray(record?.extension, url).valueIdentifier;

/** What the hospital says about a booking, by the code of the text. */
export const saidIn = (record: Extended, code: string) =>
  getObjectFromArray(record?.extension, 'response').valueCodeableConcept?.coding?.find(
    coding => coding.code === code,
  )?.display;

/** The status of an answer is that of its request, so the hospital's own word for the booking counts. */
export const isCancelled = (appointment: Appointment) =>
  textIn(appointment, 'bookingStatus') === APPOINTMENT_STATUS.CANCELLED;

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

export const actorIn = (
  appointment: Appointment | undefined,
  type: 'Patient' | 'Practitioner' | 'Location',
) => appointment?.participant?.find(({ actor }) => actor?.type === type)?.actor;

/** Everybody who takes part, without what the server has added about them. */
export const participantsOf = ({ participant = [] }: Appointment) =>
  participant.map(({ actor }) => ({
    actor: { display: actor?.display, reference: actor?.reference, type: actor?.type },
  })) as Appointment['participant'];
