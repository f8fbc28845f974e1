import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { getLocalizedText } from '@/base/texts/text';
import { profileSaved } from '@/features/person/profile/logic/profileSaved';
import { useProfileForm } from '@/features/person/profile/logic/useProfileForm';
import { useProfileSaving } from '@/features/person/profile/logic/useProfileSaving';
import type { MemberFormParams } from '../params';
import { memberAdded } from '../../logic/memberAdded';
import { memberEventsFrom } from '../../logic/memberEvents';
import { useMemberKind } from './useMemberKind';

/** The form that adds somebody to the family, or changes what is known of them. */
export function useMemberForm(patient: Patient, params: MemberFormParams) {
  const navigation = useNavigation();
  const { isEmirateExpired, analyticsData } = params;
  const isEdit = !!params.userProfile;
  const events = memberEventsFrom(analyticsData);
  const kind = useMemberKind(patient);

  const title = isEdit ? 'EditProfile.EditProfile' : 'CompleteProfile.AddFamilyMember';
  const { save, isSaved, refusal, setRefusal } = useProfileSaving({
    isEdit,
    title,
    codeStep: {
      ...(isEdit ? { isEdit, isEmirateExpired } : { ...params, isAddMember: true }),
      title: getLocalizedText(title),
    },
    accepted: isEdit ? undefined : [201],
    onFailure: error => !isEdit && events.failed(error),
    saved(answer, isHere) {
      if (!isEdit) return memberAdded(answer, params, isHere);
      profileCompletedEvents(answer);
      return profileSaved(answer, {
        isEdit,
        isEmirateExpired,
        isHere,
        referrerPage: analyticsData?.referrer_page,
        goOn: navigation.goBack,
      });
    },
  });

  const form = useProfileForm(patient, {
    isEdit,
    isRenewal: isEmirateExpired,
    member: {
      ...kind,
      showFaults() {
        kind.showFaults();
        if (!isEdit && kind.faults.gender) events.incomplete(kind.faults.gender);
      },
    },
    async save(body) {
      const refused = await save(kind.addTo(body));
      if (refused?.code === CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH)
        events.incomplete(getLocalizedText('FamilyMembers.EIDDobValidation'));
      return refused;
    },
  });
  return { form, kind, isEdit, isSaved, refusal, setRefusal };
}
