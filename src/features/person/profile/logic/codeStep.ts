import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { withExtension } from '@/base/helpers/fhir';
import { accountHolderId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/** The patient for whom the code is requested. A new profile has no id yet, so it is the account holder. */
export const usePatientId = ({ id }: Patient) =>
  useSelector((state: RootState) => id || accountHolderId(state));

/** The record with another mobile number, which the user has confirmed by a code. There may be two to confirm. */
export const withConfirmedNumber = (patient: Patient, value: string): Patient => ({
  ...patient,
  telecom: [
    ...(patient.telecom ?? []).filter(known => known.system !== 'other' || known.value !== value),
    { system: 'other', value },
  ],
  extension: withExtension(patient.extension, 'alternateMobileVerficationStatus', 'true'),
});

/** A request can succeed without anything being saved: only these statuses mean that it was. */
export function refuseUnsaved({ status }: { status: number }, accepted: readonly number[] = [200, 201]) {
  if (!accepted.includes(status)) throw { errorCode: status, data: {} };
}
