import { USER_PROFILE_STATUS } from '../../src/base/constants/profiles.ts';
import { patientRecord, setExtension } from '../patientRecord.ts';
import type { Patients } from '../records.ts';

const documents = {
  emiratesId: (last: number) => `784-1990-000000${last}-1`,
  nationalId: (last: number) => `100000000${last}`,
  iqamaId: (last: number) => `200000000${last}`,
} as const;

/**
 * People whom the hospitals know and who have no account. Numbers that end in 1 (in front of the check digit) belong to
 * somebody with another mobile number, those in 2 to somebody who is still being checked.
 */
export function hospitalRecords(): Patients {
  const records: Patients = {};
  for (const kind of ['emiratesId', 'nationalId', 'iqamaId'] as const) {
    const isEmirati = kind === 'emiratesId';
    for (const last of [1, 2]) {
      const id = `${kind}-${last}`;
      const person = {
        first: 'Layla',
        last: 'Haddad',
        gender: 'female',
        born: '1990-01-01',
        nationality: isEmirati ? 'AE' : 'SA',
        city: isEmirati ? 'Dubai' : 'Riyadh',
        document: { kind, number: documents[kind](last) },
      } as const;
      const mobile = isEmirati ? '+971-509876543' : '+966-559876543';
      const patient = patientRecord(id, person, mobile, 'layla@example.com');
      if (last === 2) setExtension(patient, 'status', USER_PROFILE_STATUS.UNDER_REVIEW);
      records[id] = patient;
    }
  }
  return records;
}
