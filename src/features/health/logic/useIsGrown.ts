import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/fhirPatient';
import type { RootState } from '@/base/store/state';

const ADULT = 18;

/** Whether the patient in use is judged by the bands for adults. In a child the same body mass index means something else. */
export function useIsGrown() {
  const birthDate = useSelector((state: RootState) => state.userReducer.loggedInUser.selectedUser.birthDate);
  return (getPatientAge(birthDate) ?? ADULT) >= ADULT;
}
