import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import type { DocumentForm } from './documentForm';
import { documentKinds, ID_TYPE, documentKindOf, RESIDENCE } from './documentKinds';
import { parseDay, getRecordedDocument } from './documentRecord';
import { profileFieldsOf } from './profileFields';

/**
 * Returns the document with which the form begins: the one on record, or else the most common kind. For a renewal in
 * Saudi Arabia, only its number is filled in: the old photo would count as the new one, and the form has no field for
 * the expiry date.
 */
export function getInitialDocument(
  patient: Patient,
  isSaudi: boolean,
  isRenewal = false,
): Partial<DocumentForm> & { visaStatus: string } {
  const isCitizen = profileFieldsOf(patient).nationality.value === 'SA';
  const defaultStatus = isSaudi ? (isCitizen ? ID_TYPE.CITIZEN : ID_TYPE.RESIDENCE) : RESIDENCE;
  const visaStatus = getExtension(patient.extension, 'visaStatus') || defaultStatus;
  const recorded = getRecordedDocument(patient, documentKindOf(visaStatus));
  const dob = parseDay(patient.birthDate);
  const { knownNumber } = recorded;
  if (isRenewal && isSaudi && knownNumber)
    return {
      visaStatus,
      knownNumber,
      [documentKinds[documentKindOf(visaStatus)].number]: knownNumber,
      dob,
      isRenewed: true,
    };
  return { visaStatus, ...recorded, dob };
}
