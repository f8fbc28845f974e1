import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { openHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getLocalizedText } from '@/base/texts/text';
import { adoptPatient } from '@/features/person/data/profileList';
import { errorToast, successToast } from '@/server/network/toasts';
import type { CodeStepParams } from '../params';
import { leaveSteps } from '../../logic/leaveSteps';

/** Continues with what the profile was completed for. Returns true if no message about the success is needed. */
function goOn(patient: Patient, params: CodeStepParams) {
  const { refreshWhenCompletedProfile, selectedDoctor = {}, from = '', referrerPage = '' } = params;
  const isBooking = params.isFromVelmoHome || params.isFromBookAppointment;
  if (refreshWhenCompletedProfile) {
    leaveSteps();
    refreshWhenCompletedProfile(store.getState().userReducer.loggedInUser.userProfileList, patient);
  } else if (isBooking && Object.keys(selectedDoctor).length && isRoute('BookAppointment'))
    leaveSteps({ name: 'BookAppointment', params: { selectedDoctor, from, referrerPage } });
  else if (params.isFromAppointmentListing || params.isFromRecords) {
    leaveSteps();
    return true;
  } else openHome();
  return false;
}

/** Called when the hospital has saved the account holder's profile. */
export async function profileRegistered(patient: Patient, params: CodeStepParams, isHere: () => boolean) {
  profileCompletedEvents(patient);
  store.dispatch(sessionCreators.setPatientProfileDialog(false));
  try {
    await adoptPatient(patient);
  } catch (error) {
    // The profile is saved; only reading the new list has failed.
    errorToast(error);
    return;
  }
  if (isHere() && !goOn(patient, params))
    successToast(getLocalizedText('CompleteProfile.msgProfileCompleted'));
}
