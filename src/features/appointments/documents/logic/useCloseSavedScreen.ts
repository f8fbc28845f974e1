import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useClosePage } from '@/base/navigation/useClosePage';

/**
 * Closes a screen whose data is saved, or replaces it with the next one. If the user has opened another screen
 * meanwhile, the saved one is only removed below it: a screen that stayed open would count as unsaved.
 */
export function useCloseSavedScreen(appoitmentDetail: Appointment) {
  const { dispatch, isFocused } = useNavigation();
  const close = useClosePage();
  return (next?: 'DocumentsList' | 'UploadDocuments') =>
    next && isFocused() ? dispatch(StackActions.replace(next, { appoitmentDetail })) : close();
}
