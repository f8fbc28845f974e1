import type { Extension, Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '../src/base/constants/profiles.ts';

export interface Person {
  first: string;
  last: string;
  gender: 'male' | 'female';
  /** As in "1988-03-14". */
  born: string;
  /** Two letters. */
  nationality: string;
  city?: string;
  area?: string;
  /** Its name in English. */
  country?: string;
  emiratesId?: string;
  /** The last day of the document, as in "2031-06-30". */
  validUntil?: string;
  /** To the account holder, for a family member. */
  relation?: string;
}

type Value = Partial<Omit<Extension, 'url'>>;

export const extensionOf = (record: { extension?: Extension[] }, url: string) =>
  record.extension?.find(entry => entry.url === url);

export function setExtension(patient: Patient, url: string, value: Value) {
  patient.extension = [
    ...(patient.extension ?? []).filter(entry => entry.url !== url),
    { url, ...value } as Extension,
  ];
}

export const telecomOf = (patient: Patient, system: string) =>
  patient.telecom?.find(entry => entry.system === system)?.value;

/** The document that somebody goes by: the one of the visa status or Saudi type of ID, else the first there is. */
export function documentOf(patient: Patient) {
  const documents = extensionOf(patient, 'documentList');
  const status = extensionOf(patient, 'visaStatus')?.valueString ?? '';
  const kind = { Residence: 'emiratesId', Tourist: 'passport' }[status] ?? status;
  return documents && (extensionOf(documents, kind) ?? documents.extension?.[0]);
}

export const numberOf = (document: Extension | undefined) =>
  document && extensionOf(document, 'id')?.valueIdentifier?.value;
export const periodOf = (document: Extension | undefined) =>
  document && extensionOf(document, 'id')?.valueIdentifier?.period;
/** The last day of a document is over. */
export function isDocumentOver(patient: Patient, now: number) {
  const lastDay = periodOf(documentOf(patient))?.end;
  return !!lastDay && lastDay < new Date(now).toISOString().slice(0, 10);
}
export const documentNumberOf = (patient: Patient) => numberOf(documentOf(patient));

export function initialsOf({ name }: Patient) {
  const { given, family } = name?.[0] ?? {};
  return [given?.[0], family]
    .map(word => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

/** Photos of documents leave the service only with a profile that is asked for by itself. */
export function withoutPhotos(patient: Patient) {
  const slim = structuredClone(patient);
  for (const document of extensionOf(slim, 'documentList')?.extension ?? [])
    document.extension = document.extension?.filter(({ valueAttachment }) => !valueAttachment);
  return slim;
}

type DocumentKind = 'emiratesId' | 'nationalId' | 'iqamaId';

export function setDocument(patient: Patient, kind: DocumentKind, value: string, end = '2031-06-30') {
  const id = { url: 'id', valueIdentifier: { value, period: { end } } };
  setExtension(patient, 'visaStatus', { valueString: kind === 'emiratesId' ? 'Residence' : kind });
  setExtension(patient, 'documentList', { extension: [{ url: kind, extension: [id] }] });
}

/** A patient as the patient service keeps it. Without an address the profile still needs completing. */
export function patientRecord(id: string, person: Person, mobile: string, email: string): Patient {
  const complete = Boolean(person.city);
  const patient: Patient = {
    resourceType: 'Patient',
    id,
    name: [{ text: `${person.first} ${person.last}`, given: [person.first], family: person.last }],
    telecom: [
      { system: 'phone', value: mobile },
      { system: 'email', value: email },
    ],
    gender: person.gender,
    birthDate: person.born,
  };
  if (complete) patient.address = [{ text: person.area, city: person.city, country: person.country }];
  const values: Record<string, Value> = {
    status: {
      valueString: complete ? USER_PROFILE_STATUS.VERIFIED : USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
    },
    isPrimary: { valueBoolean: !person.relation },
    isKYCVerified: { valueBoolean: complete },
    completeProfile: { valueBoolean: complete },
    profilePercentage: { valueString: complete ? '100%' : '40%' },
    nameInitials: { valueString: initialsOf(patient) },
    nationality: { valueCoding: { code: person.nationality } },
  };
  if (person.relation) values.relationShip = { valueString: person.relation };
  for (const [url, value] of Object.entries(values)) setExtension(patient, url, value);
  if (person.emiratesId) setDocument(patient, 'emiratesId', person.emiratesId, person.validUntil);
  return patient;
}
