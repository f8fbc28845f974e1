import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { withExtension } from '@/base/helpers/fhir';
import { accountHolderId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/**
 * The id of the patient for whom the code is requested. For a new profile, which has no id, it is the account holder's.
 */
export const usePatientId = ({ id }: Patient) =>
  useSelector((state: RootState) => id || accountHolderId(state));

/** Adds another mobile number, which the user has confirmed by a code, to the record. A record can have two of them. */
export const withConfirmedNumber = (patient: Patient, value: string): Patient => ({
  ...patient,
  telecom: [
    ...(patient.telecom ?? []).filter(contact => contact.system !== 'other' || contact.value !== value),
    { system: 'other', value },
  ],
  extension: withExtension(patient.extension, 'alternateMobileVerficationStatus', 'true'),
});

/** Throws if the profile wasn't saved: a request can succeed without saving anything, but then returns no profile. */
export function assertSaved({ resourceType, status }: { resourceType: string; status: number }) {
  if (resourceType !== 'Patient') throw { errorCode: status, data: {} };
}
