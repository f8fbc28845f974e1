import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useClosePage } from '@/base/navigation/useClosePage';

/**
 * Closes a page that is saved, or lets the next one take its place. For whoever has gone elsewhere meanwhile it only
 * closes, beneath the page in front: if it stayed, it would count as unfinished.
 */
export function useLeaveSaved(appoitmentDetail: Appointment) {
  const { dispatch, isFocused } = useNavigation();
  const close = useClosePage();
  return (next?: 'DocumentsList' | 'UploadDocuments') =>
    next && isFocused() ? dispatch(StackActions.replace(next, { appoitmentDetail })) : close();
}
