import type { Extension, Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '../src/base/constants/profiles.ts';
import {
  getExtension,
  toExtension,
  toExtensions,
  withExtension,
  type ExtensionUrl,
  type ExtensionValue,
} from '../src/base/helpers/fhir.ts';
import { findStateOfCity } from './seed/cities.ts';

type DocumentKind = 'emiratesId' | 'nationalId' | 'iqamaId';

export interface Person {
  first: string;
  last: string;
  gender: 'male' | 'female';
  /** As in "1988-03-14". */
  born: string;
  /** Two letters, as in "AE". */
  nationality: string;
  city?: string;
  /** Whether the hospital doesn't know the state or the region of the city. */
  lacksState?: boolean;
  area?: string;
  /** The English name of the country. */
  country?: string;
  document?: { kind: DocumentKind; number: string };
  /** The last day of the document, as in "2031-06-30". */
  validUntil?: string;
  /** The relation of a family member to the account holder. */
  relation?: string;
}

export function setExtension<Url extends ExtensionUrl>(
  patient: Patient,
  url: Url,
  value: NonNullable<ExtensionValue<Url>>,
) {
  patient.extension = withExtension(patient.extension, url, value);
}

export const telecomOf = (patient: Patient, system: string) =>
  patient.telecom?.find(entry => entry.system === system)?.value;

/** The patient's identity document: the one that fits the visa status or the Saudi type of ID, else the first one. */
export function getIdentityDocument({ extension }: Patient) {
  const documents = getExtension(extension, 'documentList');
  const status = getExtension(extension, 'visaStatus') ?? '';
  const kind = { Residence: 'emiratesId', Tourist: 'passport' }[status] ?? status;
  return documents?.find(({ url }) => url === kind) ?? documents?.[0];
}

export const getDocumentNumber = (document: Extension | undefined) =>
  getExtension(document?.extension, 'id')?.value;
export const getDocumentPeriod = (document: Extension | undefined) =>
  getExtension(document?.extension, 'id')?.period;
/** Whether the last day of the identity document is over. */
export function isDocumentExpired(patient: Patient, now: number) {
  const lastDay = getDocumentPeriod(getIdentityDocument(patient))?.end;
  return !!lastDay && lastDay < new Date(now).toISOString().slice(0, 10);
}
export const getIdentityNumber = (patient: Patient) => getDocumentNumber(getIdentityDocument(patient));

/** The initials that are shown for a patient without a photo. */
export function getInitials({ name, photo }: Patient) {
  if (photo?.length) return '';
  const { given, family } = name?.[0] ?? {};
  return [given?.[0], family]
    .map(word => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

/** Removes the photos of documents: only a request for a single profile gets them. */
export function withoutDocumentPhotos(patient: Patient) {
  const copy = structuredClone(patient);
  for (const document of getExtension(copy.extension, 'documentList') ?? [])
    document.extension = document.extension?.filter(({ valueAttachment }) => !valueAttachment);
  return copy;
}

export function setDocument(patient: Patient, kind: DocumentKind, value: string, end = '2031-06-30') {
  setExtension(patient, 'visaStatus', kind === 'emiratesId' ? 'Residence' : kind);
  setExtension(patient, 'documentList', [toExtension(kind, [toExtension('id', { value, period: { end } })])]);
}

/** A patient, as in the patient service. Without an address, the profile is incomplete. */
export function patientRecord(id: string, person: Person, mobile: string, email: string): Patient {
  const isComplete = Boolean(person.city);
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
  if (person.city) {
    const { area, city, country, lacksState } = person;
    const state = lacksState ? undefined : findStateOfCity(city);
    patient.address = [{ text: area, city, ...(state && { state }), country }];
  }
  patient.extension = toExtensions({
    status: isComplete ? USER_PROFILE_STATUS.VERIFIED : USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
    isPrimary: !person.relation,
    isKYCVerified: isComplete,
    completeProfile: isComplete,
    profilePercentage: isComplete ? '100%' : '40%',
    nameInitials: getInitials(patient),
    nationality: { code: person.nationality },
    relationShip: person.relation,
  });
  const { document, validUntil } = person;
  if (document) setDocument(patient, document.kind, document.number, validUntil);
  return patient;
}
