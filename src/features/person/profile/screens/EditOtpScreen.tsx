import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { CODE_MAPPING } from '@/base/constants/profiles';
import type { ScreenProps } from '@/base/navigation/routes';
import { getLocalizedText } from '@/base/texts/text';
import { editProfile } from '@/features/person/data/profiles';
import { matchIssueCodes } from '@/features/person/shared/matchIssueCodes';
import { keepAwake } from '@/platform/keepAwake';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { closeProfileForms } from '../../logic/closeProfileForms';
import { MobileNumberConfirmation } from '../components/MobileNumberConfirmation';
import { usePatientId, assertSaved } from '../logic/codeStep';
import { finishSavingProfile } from '../logic/finishSavingProfile';

const { DIFFERENT_EMIRATE_ID, PATIENT_WITH_DIFFERENT_MOBILE_NUMBER } = CODE_MAPPING;

/** The user may open another app to read the code. The screen mustn't lock before the code is typed. */
function watchBackground() {
  const watch = AppState.addEventListener('change', state =>
    keepAwake(state === 'background', 'EditOtpScreen'),
  );
  return () => {
    watch.remove();
    keepAwake(false, 'EditOtpScreen');
  };
}

/** Confirms the new mobile number of a profile, and then saves the profile. */
export function EditOtpScreen({ route: { params } }: ScreenProps<'EditOtpScreen'>) {
  const navigation = useNavigation();
  const { requestBody, isPrimaryUser, isEmirateExpired, forceUpdateEmail } = params;
  const patientId = usePatientId(requestBody);
  useEffect(watchBackground, []);

  /** Shows why the profile is refused, or asks for the code to another mobile number. */
  function handleError(error: ApiError) {
    const { code, coding, title, message } = matchIssueCodes(error, [
      DIFFERENT_EMIRATE_ID,
      PATIENT_WITH_DIFFERENT_MOBILE_NUMBER,
    ]);
    if (code === DIFFERENT_EMIRATE_ID) {
      const name = isPrimaryUser ? 'CompleteProfile' : 'AddEditFamilyMember';
      navigation.navigate(name, { title, message }, { merge: true, pop: true });
    } else if (code)
      navigation.navigate('OTPContainer', {
        serverResponse: coding,
        requestBody,
        title: getLocalizedText('EditProfile.EditProfile'),
        isEdit: true,
        forceUpdateEmail,
        isEmirateExpired,
      });
    else {
      errorToast(error);
      if (error.errorCode === 400) navigation.goBack();
    }
  }

  async function submit() {
    try {
      const answer = await sendRequest(editProfile, {
        params: { ...requestBody, id: patientId },
        showLoader: true,
      });
      assertSaved(answer);
      profileCompletedEvents(requestBody, !!isPrimaryUser);
      finishSavingProfile(answer, {
        isEdit: true,
        isEmirateExpired,
        referrerPage: 'OTP screen',
        isOnForm: navigation.isFocused(),
        onFinished: () =>
          closeProfileForms(
            isPrimaryUser ? { name: 'ProfileDetails', params: { forceUpdateEmail } } : undefined,
          ),
      });
      return true;
    } catch (error) {
      if (navigation.isFocused()) handleError(error as ApiError);
      else errorToast(error);
      return false;
    }
  }

  return (
    <MobileNumberConfirmation
      title={params.title}
      showsWholeNumber={params.isEdit}
      patientId={patientId}
      phoneNumber={params.mobileNumber}
      tracksEvents
      submit={submit}
    />
  );
}
