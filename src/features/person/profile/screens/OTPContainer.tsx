import { StackActions, useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { CODE_MAPPING } from '@/base/constants/profiles';
import type { ScreenProps } from '@/base/navigation/routes';
import { ProfileImages } from '@/base/pictures/profileImages';
import { accountHolderId } from '@/base/store/patient';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { completeProfile, editProfile } from '@/features/person/data/profiles';
import { finishAddingMember } from '@/features/person/logic/finishAddingMember';
import { matchIssueCodes } from '@/features/person/shared/matchIssueCodes';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { closeProfileForms } from '../../logic/closeProfileForms';
import { MobileNumberConfirmation } from '../components/MobileNumberConfirmation';
import { ScreenWithHelp } from '../components/ScreenWithHelp';
import { usePatientId, assertSaved, withConfirmedNumber } from '../logic/codeStep';
import { finishRegistration } from '../logic/finishRegistration';
import { finishSavingProfile } from '../logic/finishSavingProfile';
import { findPhoneNumber } from '../logic/refusals';

const { PATIENT_WITH_DIFFERENT_MOBILE_NUMBER } = CODE_MAPPING;

/** For a patient whom the hospital has under another mobile number. The user first confirms this number by a code. */
export function OTPContainer({ route: { params } }: ScreenProps<'OTPContainer'>) {
  const t = useText();
  const navigation = useNavigation();
  const { requestBody, isEdit, isEmirateExpired, forceUpdateEmail, referrerPage } = params;
  const patientId = usePatientId(requestBody);
  const isOwn = patientId === useSelector(accountHolderId);
  const title = params.title ?? t('CompleteProfile.HeaderTitle');
  const reason = params.serverResponse?.display;
  const phoneNumber = findPhoneNumber(reason);

  async function saveEdit(body: Patient) {
    const answer = await sendRequest(editProfile, { params: { ...body, id: patientId }, showLoader: true });
    assertSaved(answer);
    finishSavingProfile(answer, {
      isEdit: true,
      isEmirateExpired,
      referrerPage,
      isOnForm: navigation.isFocused(),
      picture: ProfileImages.PROFILE_EDIT_REQUEST,
      onFinished: () =>
        closeProfileForms(isOwn ? { name: 'ProfileDetails', params: { forceUpdateEmail } } : undefined),
    });
  }

  async function register(body: Patient) {
    const answer = await sendRequest(completeProfile, { params: body, showLoader: true });
    assertSaved(answer);
    if (params.isAddMember) finishAddingMember(answer, params, navigation.isFocused());
    else await finishRegistration(answer, params, () => navigation.isFocused());
  }

  async function submit() {
    const body = withConfirmedNumber(requestBody, phoneNumber);
    try {
      await (isEdit ? saveEdit : register)(body);
      return true;
    } catch (error) {
      // The hospital may have yet another number, and a new e-mail address requires a code to the account's own number.
      const { coding } = matchIssueCodes(error as ApiError, [PATIENT_WITH_DIFFERENT_MOBILE_NUMBER]);
      if (coding && findPhoneNumber(coding.display) !== phoneNumber && navigation.isFocused()) {
        const next = { ...params, serverResponse: coding, requestBody: body };
        navigation.dispatch(StackActions.replace('OTPContainer', next));
        return true;
      }
      errorToast(error);
      return false;
    }
  }

  // The hospital hasn't named the number, so no code can be sent.
  if (!phoneNumber)
    return (
      <ScreenWithHelp title={title}>
        {openHelp => (
          <PlaceholderView
            image={ProfileImages.ID_ALREADY_EXISTS}
            description={preventLineBreaks(reason)}
            enableButton
            buttonTitle={t('CompleteProfile.contactUs')}
            onPressButton={openHelp}
          />
        )}
      </ScreenWithHelp>
    );
  return (
    <MobileNumberConfirmation
      title={title}
      isOnRecord
      patientId={patientId}
      phoneNumber={phoneNumber}
      submit={submit}
    />
  );
}
