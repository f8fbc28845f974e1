import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { withExtension } from '@/base/helpers/fhir';
import { holderId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/** Whose profile waits for the code. A new one has no id yet, so the account holder answers for it. */
export const usePatientId = ({ id }: Patient) => useSelector((state: RootState) => id || holderId(state));

/** The record with another number that the person has proved to hold. */
export const withConfirmedNumber = (patient: Patient, value: string): Patient => ({
  ...patient,
  telecom: [
    ...(patient.telecom ?? []).filter(({ system }) => system !== 'other'),
    { system: 'other', value },
  ],
  extension: withExtension(patient.extension, 'alternateMobileVerficationStatus', 'true'),
});

/** Some answers are no failure, and still nothing is saved. */
export function refuseUnsaved({ status }: { status: number }, accepted: readonly number[] = [200, 201]) {
  if (!accepted.includes(status)) throw { errorCode: status, data: {} };
}
