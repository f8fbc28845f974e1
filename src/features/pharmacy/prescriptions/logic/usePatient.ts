import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import type { RootState } from '@/base/store/state';
import { bookFor } from '@/features/person/data/family';
import { changeDraft, useDraft, type RxKind } from './draft';

/** For whom a prescription is: somebody of the family, first the account holder. Nobody yet for a guest. */
export function usePatient(kind: RxKind) {
  const { patientId } = useDraft(kind);
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
  const patient =
    getSelectedProfileItem(user.userProfileList, patientId) ??
    getSelectedProfileItem(user.userProfileList, user.primaryUserId);
  return {
    patient: patient?.resource,
    isGuest: !user.userId,
    choose(chosen: Patient) {
      changeDraft(kind, () => ({ patientId: chosen.id }));
      bookFor(chosen);
    },
  };
}
