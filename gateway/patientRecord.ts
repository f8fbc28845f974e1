import type { Extension, Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '../src/base/constants/profiles.ts';
import {
  getExtension,
  toExtension,
  toExtensions,
  withExtension,
  type ExtensionUrl,
  type ValueOf,
} from '../src/base/helpers/fhir.ts';
import { stateWith } from './seed/cities.ts';

type DocumentKind = 'emiratesId' | 'nationalId' | 'iqamaId';

export interface Person {
  first: string;
  last: string;
  gender: 'male' | 'female';
  /** As in "1988-03-14". */
  born: string;
  /** Two letters. */
  nationality: string;
  city?: string;
  /** The hospital doesn't know in which state or region the city lies. */
  lacksState?: boolean;
  area?: string;
  /** Its name in English. */
  country?: string;
  document?: { kind: DocumentKind; number: string };
  /** The last day of the document, as in "2031-06-30". */
  validUntil?: string;
  /** To the account holder, for a family member. */
  relation?: string;
}

export function setExtension<Url extends ExtensionUrl>(
  patient: Patient,
  url: Url,
  value: NonNullable<ValueOf<Url>>,
) {
  patient.extension = withExtension(patient.extension, url, value);
}

export const telecomOf = (patient: Patient, system: string) =>
  patient.telecom?.find(entry => entry.system === system)?.value;

/** The document that somebody goes by: the one of the visa status or Saudi type of ID, else the first there is. */
export function documentOf({ extension }: Patient) {
  const documents = getExtension(extension, 'documentList');
  const status = getExtension(extension, 'visaStatus') ?? '';
  const kind = { Residence: 'emiratesId', Tourist: 'passport' }[status] ?? status;
  return documents?.find(({ url }) => url === kind) ?? documents?.[0];
}

export const numberOf = (document: Extension | undefined) => getExtension(document?.extension, 'id')?.value;
export const periodOf = (document: Extension | undefined) => getExtension(document?.extension, 'id')?.period;
/** The last day of a document is over. */
export function isDocumentOver(patient: Patient, now: number) {
  const lastDay = periodOf(documentOf(patient))?.end;
  return !!lastDay && lastDay < new Date(now).toISOString().slice(0, 10);
}
export const documentNumberOf = (patient: Patient) => numberOf(documentOf(patient));

/** The initials that stand for somebody who has no photo. */
export function initialsOf({ name, photo }: Patient) {
  if (photo?.length) return '';
  const { given, family } = name?.[0] ?? {};
  return [given?.[0], family]
    .map(word => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

/** Photos of documents leave the service only with a profile that is asked for by itself. */
export function withoutPhotos(patient: Patient) {
  const slim = structuredClone(patient);
  for (const document of getExtension(slim.extension, 'documentList') ?? [])
    document.extension = document.extension?.filter(({ valueAttachment }) => !valueAttachment);
  return slim;
}

export function setDocument(patient: Patient, kind: DocumentKind, value: string, end = '2031-06-30') {
  setExtension(patient, 'visaStatus', kind === 'emiratesId' ? 'Residence' : kind);
  setExtension(patient, 'documentList', [toExtension(kind, [toExtension('id', { value, period: { end } })])]);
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
  if (person.city) {
    const { area, city, country, lacksState } = person;
    const state = lacksState ? undefined : stateWith(city);
    patient.address = [{ text: area, city, ...(state && { state }), country }];
  }
  patient.extension = toExtensions({
    status: complete ? USER_PROFILE_STATUS.VERIFIED : USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
    isPrimary: !person.relation,
    isKYCVerified: complete,
    completeProfile: complete,
    profilePercentage: complete ? '100%' : '40%',
    nameInitials: initialsOf(patient),
    nationality: { code: person.nationality },
    relationShip: person.relation,
  });
  const { document, validUntil } = person;
  if (document) setDocument(patient, document.kind, document.number, validUntil);
  return patient;
}
