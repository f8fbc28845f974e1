import type { Patient } from 'fhir/r4';
import { isOver } from '../profile/logic/documentForm';
import { documentFrom } from '../profile/logic/documentRecord';

/** Whoever is new in the country has a passport in their profile, and no Emirates ID yet. */
export const hasOnlyPassport = (patient?: Patient) =>
  !!patient &&
  !documentFrom(patient, 'emiratesId').knownNumber &&
  !!documentFrom(patient, 'passport').knownNumber;

/** The Emirates ID in somebody's profile, so that nobody has to type it again. Of one that has ended the date is missing. */
export function knownEmiratesId(patient?: Patient) {
  const { emirateId = '', expiryDate } = patient ? documentFrom(patient, 'emiratesId') : {};
  return {
    emiratesId: emirateId,
    emiratesExpiry: expiryDate && !isOver(expiryDate) ? expiryDate : undefined,
  };
}
