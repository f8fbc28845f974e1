import type { Patient } from 'fhir/r4';
import { isOver } from '../profile/logic/documentForm';
import { documentFrom } from '../profile/logic/documentRecord';

/** The Emirates ID in somebody's profile, so that nobody has to type it again. Of one that has ended the date is missing. */
export function knownEmiratesId(patient?: Patient) {
  const { emirateId = '', expiryDate } = patient ? documentFrom(patient, 'emiratesId') : {};
  return {
    emiratesId: emirateId,
    emiratesExpiry: expiryDate && !isOver(expiryDate) ? expiryDate : undefined,
  };
}
