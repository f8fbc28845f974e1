import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';

/**
 * Closes a page that is saved, or lets the next one take its place. For whoever has gone elsewhere meanwhile it only
 * closes, beneath the page in front: if it stayed, it would count as unfinished.
 */
export function useLeaveSaved(appoitmentDetail: Appointment) {
  const { dispatch, getState, isFocused } = useNavigation();
  const { key } = useRoute();
  return (next?: 'DocumentsList' | 'UploadDocuments') =>
    next && isFocused()
      ? dispatch(StackActions.replace(next, { appoitmentDetail }))
      : dispatch({ ...StackActions.pop(), source: key, target: getState()!.key });
}
