/*
 * Joins three hooks into one form: gender and relationship, the other profile fields, and saving.
 * On submission the profile form hands over its record, gender and relationship are added to it,
 * and the saving hook sends it and reports back through its callbacks. The presence of
 * params.userProfile decides between editing and adding, which steers the title, the code step,
 * the events and what follows a save.
 */
import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { getLocalizedText } from '@/base/texts/text';
import { finishSavingProfile } from '@/features/person/profile/logic/finishSavingProfile';
import { useProfileForm } from '@/features/person/profile/logic/useProfileForm';
import { useProfileSaving } from '@/features/person/profile/logic/useProfileSaving';
import { finishAddingMember } from '../../logic/finishAddingMember';
import { memberEventsFrom } from '../../logic/memberEvents';
import type { MemberFormParams } from '../params';
import { useGenderAndRelationship } from './useGenderAndRelationship';

/** The form that adds a member to the family, or edits one. */
export function useMemberForm(patient: Patient, params: MemberFormParams) {
  const navigation = useNavigation();
  const { isEmirateExpired, analyticsData } = params;
  const isEdit = !!params.userProfile;
  const events = memberEventsFrom(analyticsData);
  const relation = useGenderAndRelationship(patient);

  // A text key, not a text: the saving hook gets the key itself, while the code step gets the
  // localized text.
  const title = isEdit ? 'EditProfile.EditProfile' : 'CompleteProfile.AddFamilyMember';
  const { save, isSaved, refusal, setRefusal } = useProfileSaving({
    isEdit,
    title,
    codeStep: {
      ...(isEdit ? { isEdit, isEmirateExpired } : { ...params, isAddMember: true }),
      title: getLocalizedText(title),
    },
    onFailure: error => !isEdit && events.failed(error),
    onSaved(answer, isOnForm) {
      // A new member leaves through the adding flow here, so the profile event and the return to
      // the previous screen below belong to edits alone.
      if (!isEdit) return finishAddingMember(answer, params, isOnForm);
      profileCompletedEvents(answer);
      return finishSavingProfile(answer, {
        isEdit,
        isEmirateExpired,
        isOnForm,
        referrerPage: analyticsData?.referrer_page,
        onFinished: navigation.goBack,
      });
    },
  });

  const form = useProfileForm(patient, {
    isEdit,
    isRenewal: isEmirateExpired,
    member: {
      ...relation,
      // Replaces the method spread in above, to report a gender error as an event as well. It
      // reads allErrors because errors holds only what was already visible in this render.
      showErrors() {
        relation.showErrors();
        if (!isEdit && relation.allErrors.gender) events.incomplete(relation.allErrors.gender);
      },
    },
    async save(body) {
      // Shadows the state of the same name: this is the answer to the current attempt, available
      // before the next render.
      const refusal = await save(relation.addToRecord(body));
      if (refusal?.code === CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH)
        events.incomplete(getLocalizedText('FamilyMembers.EIDDobValidation'));
      return refusal;
    },
  });
  return { form, relation, isEdit, isSaved, refusal, setRefusal };
}
