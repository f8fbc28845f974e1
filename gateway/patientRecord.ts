import type { Extension, Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '../src/common/constants/profiles.ts';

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
  emiratesId?: string;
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

/** The number of the identity document, whichever it is. */
export function documentNumberOf(patient: Patient) {
  const documents = extensionOf(patient, 'documentList');
  const document = documents && (extensionOf(documents, 'emiratesId') ?? extensionOf(documents, 'passport'));
  return document && extensionOf(document, 'id')?.valueIdentifier?.value;
}

const emiratesIdCard = (number: string): Extension => ({
  url: 'emiratesId',
  extension: [{ url: 'id', valueIdentifier: { value: number, period: { end: '2031-06-30' } } }],
});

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
  if (complete) patient.address = [{ text: person.area, city: person.city }];
  const values: Record<string, Value> = {
    status: {
      valueString: complete ? USER_PROFILE_STATUS.VERIFIED : USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
    },
    isPrimary: { valueBoolean: !person.relation },
    isKYCVerified: { valueBoolean: complete },
    completeProfile: { valueBoolean: complete },
    profilePercentage: { valueString: complete ? '100%' : '40%' },
    nameInitials: { valueString: `${person.first[0] ?? ''}${person.last[0] ?? ''}`.toUpperCase() },
    nationality: { valueCoding: { code: person.nationality } },
  };
  if (person.relation) values.relationShip = { valueString: person.relation };
  if (person.emiratesId) {
    values.visaStatus = { valueString: 'Residence' };
    values.documentList = { extension: [emiratesIdCard(person.emiratesId)] };
  }
  for (const [url, value] of Object.entries(values)) setExtension(patient, url, value);
  return patient;
}
