import { USER_PROFILE_STATUS } from '../../src/base/constants/profiles.ts';
import { patientRecord, setExtension } from '../patientRecord.ts';
import type { Patients } from '../records.ts';

const documents = {
  emiratesId: (last: number) => `784-1990-000000${last}-1`,
  nationalId: (last: number) => `100000000${last}`,
  iqamaId: (last: number) => `200000000${last}`,
} as const;

/**
 * Patients whom the hospitals know, but who have no account. ID numbers that end in 1 (before the check digit) belong
 * to a patient with another phone number. For those that end in 2, the patient's profile is still under review.
 */
export function hospitalRecords(): Patients {
  const patients: Patients = {};
  for (const kind of ['emiratesId', 'nationalId', 'iqamaId'] as const) {
    const isEmirati = kind === 'emiratesId';
    for (const lastDigit of [1, 2]) {
      const id = `${kind}-${lastDigit}`;
      const person = {
        first: 'Layla',
        last: 'Haddad',
        gender: 'female',
        born: '1990-01-01',
        nationality: isEmirati ? 'AE' : 'SA',
        city: isEmirati ? 'Dubai' : 'Riyadh',
        document: { kind, number: documents[kind](lastDigit) },
      } as const;
      const mobile = isEmirati ? '+971-509876543' : '+966-559876543';
      const patient = patientRecord(id, person, mobile, 'layla@example.com');
      if (lastDigit === 2) setExtension(patient, 'status', USER_PROFILE_STATUS.UNDER_REVIEW);
      patients[id] = patient;
    }
  }
  return patients;
}
