import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { ID_TYPE, kindOf, RESIDENCE } from './documentKinds';
import { dayOf, documentFrom } from './documentRecord';
import { profileFieldsOf } from './profileFields';

/** The document that is chosen when the form opens: the one on record, else the most common kind. */
export function likelyDocument(patient: Patient, isSaudi: boolean) {
  const isCitizen = profileFieldsOf(patient).nationality.value === 'SA';
  const likely = isSaudi ? (isCitizen ? ID_TYPE.CITIZEN : ID_TYPE.RESIDENCE) : RESIDENCE;
  const visaStatus = getExtension(patient.extension, 'visaStatus') || likely;
  return { visaStatus, ...documentFrom(patient, kindOf(visaStatus)), dob: dayOf(patient.birthDate) };
}
