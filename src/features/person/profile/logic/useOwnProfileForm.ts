import type { Patient } from 'fhir/r4';
import {
  analyticsEditAndCompleteProfileError,
  profileCompletedEvents,
} from '@/base/analytics/events/profile';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { CompleteProfileParams } from '../params';
import { finishSavingProfile } from './finishSavingProfile';
import { continueAfterProfile } from './leaveProfile';
import { getProfileErrors, profileFieldsOf } from './profileFields';
import { useProfileForm } from './useProfileForm';
import { useProfileSaving } from './useProfileSaving';

/** Whether the names and the e-mail address from the registration are valid. */
function hasValidRegistration(patient: Patient) {
  const fields = profileFieldsOf(patient);
  const errors = getProfileErrors(fields, fields);
  return !errors.firstName && !errors.lastName && !errors.email;
}

/** The form of the account holder's own profile. */
export function useOwnProfileForm(patient: Patient, params: CompleteProfileParams) {
  const { isEdit = false, isEmirateExpired, forceUpdateEmail, referrerPage } = params;
  const { save, isSaved, refusal, setRefusal } = useProfileSaving({
    isEdit,
    title: isEdit ? 'EditProfile.EditProfile' : 'CompleteProfile.HeaderTitle',
    codeStep: isEdit
      ? { title: getLocalizedText('EditProfile.EditProfile'), isEdit, isEmirateExpired, forceUpdateEmail }
      : params,
    onSaved(answer, isOnForm) {
      profileCompletedEvents(answer);
      if (!isEdit) store.dispatch(sessionCreators.setPatientProfileDialog(false));
      finishSavingProfile(answer, {
        formerId: patient.id,
        isEdit,
        isEmirateExpired,
        referrerPage,
        isOnForm,
        onFinished: () => continueAfterProfile(params),
      });
    },
  });
  const form = useProfileForm(patient, {
    isEdit,
    isRenewal: isEmirateExpired,
    save,
    onErrors({ email }) {
      if (!email) return;
      const event = isEdit ? GA_PROFILE.EDIT_PROFILE_ERROR : GA_PROFILE.COMPLETE_PROFILE_ERROR;
      const errorType = ERROR_TYPE.VALIDATION;
      analyticsEditAndCompleteProfileError(event, { error: email, errorType, referrerPage, isEdit });
    },
  });

  const isFromBooking =
    params.isFromBookAppointment || params.isFromVelmoHome || params.isFromDod || params.isFromHomecare;
  return {
    form,
    /** Hides the fields of the registration if the user has just filled them in. */
    isShowRegisterDetails:
      !(isFromBooking || params.isPrefilledRegistrationHide) || !hasValidRegistration(patient),
    submitTitle: (isEdit
      ? 'CompleteProfile.Update'
      : isFromBooking
        ? 'CompleteProfile.continueBooking'
        : 'CompleteProfile.Submit') as TextKey,
    isSaved,
    refusal,
    setRefusal,
  };
}
