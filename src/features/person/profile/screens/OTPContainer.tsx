import { StackActions, useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { ScreenProps } from '@/base/navigation/routes';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { completeProfile, editProfile } from '@/features/person/data/profiles';
import { memberAdded } from '@/features/person/logic/memberAdded';
import { matchIssueCodes } from '@/features/person/shared/matchIssueCodes';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { HelpedScreen } from '../components/HelpedScreen';
import { NumberCode } from '../components/NumberCode';
import { usePatientId, refuseUnsaved, withConfirmedNumber } from '../logic/codeStep';
import { leaveSteps } from '../../logic/leaveSteps';
import { profileSaved } from '../logic/profileSaved';
import { profileRegistered } from '../logic/profileRegistered';
import { phoneIn } from '../logic/refusals';

const { PATIENT_WITH_DIFFERENT_MOBILE_NUMBER } = CODE_MAPPING;

/** The hospital has this person under another mobile number. They continue after confirming that number by a code. */
export function OTPContainer({ route: { params } }: ScreenProps<'OTPContainer'>) {
  const t = useText();
  const navigation = useNavigation();
  const { requestBody, isEdit, isEmirateExpired, forceUpdateEmail, referrerPage } = params;
  const patientId = usePatientId(requestBody);
  const isOwn = patientId === useSelector(accountHolderId);
  const title = params.title ?? t('CompleteProfile.HeaderTitle');
  const reason = params.serverResponse?.display;
  const phoneNumber = phoneIn(reason);

  async function saveEdit(body: Patient) {
    const answer = await sendRequest(editProfile, { params: { ...body, id: patientId }, showLoader: true });
    refuseUnsaved(answer);
    profileSaved(answer, {
      isEdit: true,
      isEmirateExpired,
      referrerPage,
      isHere: navigation.isFocused(),
      picture: ProfileImages.PROFILE_EDIT_REQUEST,
      goOn: () => leaveSteps(isOwn ? { name: 'ProfileDetails', params: { forceUpdateEmail } } : undefined),
    });
  }

  async function register(body: Patient) {
    const answer = await sendRequest(completeProfile, { params: body, showLoader: true });
    refuseUnsaved(answer);
    if (params.isAddMember) memberAdded(answer, params, navigation.isFocused());
    else await profileRegistered(answer, params, () => navigation.isFocused());
  }

  async function submit() {
    const body = withConfirmedNumber(requestBody, phoneNumber);
    try {
      await (isEdit ? saveEdit : register)(body);
      return true;
    } catch (error) {
      // The hospital knows another number, and a new e-mail address takes a code to one's own.
      const { coding } = matchIssueCodes(error as ApiError, [PATIENT_WITH_DIFFERENT_MOBILE_NUMBER]);
      if (coding && phoneIn(coding.display) !== phoneNumber && navigation.isFocused()) {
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
      <HelpedScreen title={title}>
        {openHelp => (
          <PlaceholderView
            image={ProfileImages.ID_ALREADY_EXISTS}
            description={reason}
            enableButton
            buttonTitle={t('CompleteProfile.contactUs')}
            onPressButton={openHelp}
          />
        )}
      </HelpedScreen>
    );
  return <NumberCode title={title} patientId={patientId} phoneNumber={phoneNumber} submit={submit} />;
}
