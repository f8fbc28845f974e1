import type { Patient } from 'fhir/r4';
import {
  analyticsEditAndCompleteProfileError,
  profileCompletedEvents,
} from '@/base/analytics/events/profile';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { CompleteProfileParams } from '../params';
import { goOn } from './leaveProfile';
import { profileFaults, profileFieldsOf } from './profileFields';
import { profileSaved } from './profileSaved';
import { useProfileForm } from './useProfileForm';
import { useProfileSaving } from './useProfileSaving';

/** Whether the names and the e-mail address from the registration are valid. */
function isRegistered(patient: Patient) {
  const fields = profileFieldsOf(patient);
  const faults = profileFaults(fields, fields);
  return !faults.firstName && !faults.lastName && !faults.email;
}

/** The form of the account holder's own profile. */
export function useCompleteProfile(patient: Patient, params: CompleteProfileParams) {
  const { isEdit = false, isEmirateExpired, forceUpdateEmail, referrerPage } = params;
  const { save, isSaved, refusal, setRefusal } = useProfileSaving({
    isEdit,
    title: isEdit ? 'EditProfile.EditProfile' : 'CompleteProfile.HeaderTitle',
    codeStep: isEdit
      ? { title: getLocalizedText('EditProfile.EditProfile'), isEdit, isEmirateExpired, forceUpdateEmail }
      : params,
    saved(answer, isHere) {
      profileCompletedEvents(answer);
      if (!isEdit) store.dispatch(sessionCreators.setPatientProfileDialog(false));
      profileSaved(answer, {
        isEdit,
        isEmirateExpired,
        referrerPage,
        isHere,
        goOn: () => goOn(params),
      });
    },
  });
  const form = useProfileForm(patient, {
    isEdit,
    isRenewal: isEmirateExpired,
    save,
    onFaults({ email }) {
      if (!email) return;
      const event = isEdit ? GA_PROFILE.EDIT_PROFILE_ERROR : GA_PROFILE.COMPLETE_PROFILE_ERROR;
      const errorType = ERROR_TYPE.VALIDATION;
      analyticsEditAndCompleteProfileError(event, { error: email, errorType, referrerPage, isEdit });
    },
  });

  const isFromJourney =
    params.isFromBookAppointment || params.isFromVelmoHome || params.isFromDod || params.isFromHomecare;
  return {
    form,
    /** The fields of the registration are hidden for somebody who has just filled them in. */
    isShowRegisterDetails: !(isFromJourney || params.isPrefilledRegistrationHide) || !isRegistered(patient),
    submitTitle: (isEdit
      ? 'CompleteProfile.Update'
      : isFromJourney
        ? 'CompleteProfile.continueBooking'
        : 'CompleteProfile.Submit') as TextKey,
    isSaved,
    refusal,
    setRefusal,
  };
}
