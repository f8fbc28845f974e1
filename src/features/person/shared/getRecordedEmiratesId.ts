import type { Patient } from 'fhir/r4';
import { isPastDay } from '../profile/logic/documentForm';
import { getRecordedDocument } from '../profile/logic/documentRecord';

/** People who are new in the country have a passport in their profile, but no Emirates ID yet. */
export const hasOnlyPassport = (patient?: Patient) =>
  !!patient &&
  !getRecordedDocument(patient, 'emiratesId').knownNumber &&
  !!getRecordedDocument(patient, 'passport').knownNumber;

/**
 * Returns the Emirates ID from the patient's profile, so that the user doesn't have to type it again. The expiry date
 * is left out if it has passed.
 */
export function getRecordedEmiratesId(patient?: Patient) {
  const { emirateId = '', expiryDate } = patient ? getRecordedDocument(patient, 'emiratesId') : {};
  return {
    emiratesId: emirateId,
    emiratesExpiry: expiryDate && !isPastDay(expiryDate) ? expiryDate : undefined,
  };
}
