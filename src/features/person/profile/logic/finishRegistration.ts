import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { openHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { updateAccountAfterRegistration } from '@/features/person/data/profileList';
import { errorToast, successToast } from '@/server/network/toasts';
import { closeProfileForms } from '../../logic/closeProfileForms';
import type { CodeStepParams } from '../params';

/** Continues with the task for which the profile was completed. Returns true if the success needs no message. */
function continueTask(patient: Patient, params: CodeStepParams) {
  const { refreshWhenCompletedProfile, selectedDoctor = {}, from = '', referrerPage = '' } = params;
  const isBooking = params.isFromVelmoHome || params.isFromBookAppointment;
  if (refreshWhenCompletedProfile) {
    closeProfileForms();
    refreshWhenCompletedProfile(store.getState().userReducer.loggedInUser.userProfileList, patient);
  } else if (isBooking && Object.keys(selectedDoctor).length && isRoute('BookAppointment'))
    closeProfileForms({ name: 'BookAppointment', params: { selectedDoctor, from, referrerPage } });
  else if (params.isFromAppointmentListing || params.isFromRecords) {
    closeProfileForms();
    return true;
  } else openHome();
  return false;
}

/** Called when the hospital has saved the account holder's profile. */
export async function finishRegistration(patient: Patient, params: CodeStepParams, isOnForm: () => boolean) {
  profileCompletedEvents(patient);
  store.dispatch(sessionCreators.setPatientProfileDialog(false));
  try {
    await updateAccountAfterRegistration(patient);
  } catch (error) {
    // The profile is saved; only reading the new list has failed.
    errorToast(error);
    return;
  }
  if (isOnForm() && !continueTask(patient, params))
    successToast(getLocalizedText('CompleteProfile.msgProfileCompleted'));
}
