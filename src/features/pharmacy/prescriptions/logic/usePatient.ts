import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { accountHolder, holderId, memberCalled } from '@/base/store/patient';
import { changeDraft, useDraft, type RxKind } from './draft';

/** For whom a prescription is: somebody of the family, first the account holder. Nobody yet for a guest. */
export function usePatient(kind: RxKind) {
  const { patientId } = useDraft(kind);
  const holder = useSelector(accountHolder);
  const patient = useSelector(memberCalled(patientId)) ?? holder;
  return {
    patient,
    isGuest: !useSelector(holderId),
    choose: (chosen: Patient) => changeDraft(kind, () => ({ patientId: chosen.id })),
  };
}
