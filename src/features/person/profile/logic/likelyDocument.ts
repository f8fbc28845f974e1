import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import type { DocumentForm } from './documentForm';
import { documentKinds, ID_TYPE, kindOf, RESIDENCE } from './documentKinds';
import { dayOf, documentFrom } from './documentRecord';
import { profileFieldsOf } from './profileFields';

/**
 * The document that is chosen when the form opens: the one on record, else the most common kind. For a renewal in Saudi
 * Arabia only its number stands there: the old photo would count as the new one, and nobody enters the last day.
 */
export function likelyDocument(
  patient: Patient,
  isSaudi: boolean,
  isRenewal = false,
): Partial<DocumentForm> & { visaStatus: string } {
  const isCitizen = profileFieldsOf(patient).nationality.value === 'SA';
  const likely = isSaudi ? (isCitizen ? ID_TYPE.CITIZEN : ID_TYPE.RESIDENCE) : RESIDENCE;
  const visaStatus = getExtension(patient.extension, 'visaStatus') || likely;
  const recorded = documentFrom(patient, kindOf(visaStatus));
  const dob = dayOf(patient.birthDate);
  const { knownNumber } = recorded;
  if (isRenewal && isSaudi && knownNumber)
    return {
      visaStatus,
      knownNumber,
      [documentKinds[kindOf(visaStatus)].number]: knownNumber,
      dob,
      isRenewed: true,
    };
  return { visaStatus, ...recorded, dob };
}
