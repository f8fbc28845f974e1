/*
 * Connects `useMemberForm` to the shared `ProfileForm` and adds the fields for gender and
 * relationship on top. The hook gets the patient and the page's parameters. Its `form` becomes the
 * profile, `relation` feeds the added fields, and what remains is passed straight on.
 */
import type { Patient } from 'fhir/r4';
import { legacyTheme } from '@/base/theme/legacy';
import { ProfileForm } from '@/features/person/profile/components/ProfileForm';
import { useMemberForm } from '../logic/useMemberForm';
import type { MemberFormParams } from '../params';
import { GenderAndRelationshipFields } from './GenderAndRelationshipFields';

interface Props {
  patient: Patient;
  params: MemberFormParams;
}

/**
 * Defined outside the component, so the form gets the same array on each render.
 */
const registrationFields = ['firstName', 'lastName'] as const;

/** The form for a family member. */
export function MemberForm({ patient, params }: Props) {
  const { form, relation, isEdit, ...rest } = useMemberForm(patient, params);
  // `rest` comes first, so the props named after it win. For the button's title the booking flow
  // takes precedence: editing a member from there shows "ChangeProfile", not "Update".
  return (
    <ProfileForm
      {...rest}
      profile={form}
      conflict={params}
      registrationFields={registrationFields}
      // Below the nationality, a hint says which other document can replace an expired one.
      initialField={params.isEmirateExpired ? 'nationality' : undefined}
      submitTitle={
        params.isFromBookingFlow
          ? 'CompleteProfile.ChangeProfile'
          : isEdit
            ? 'CompleteProfile.Update'
            : 'CompleteProfile.Continue'
      }
      buttonStyle={params.IsFromEpharmacy && { backgroundColor: legacyTheme.colors.japaneseLaurel }}
      renderHeader={getFieldProps => (
        <GenderAndRelationshipFields relation={relation} getFieldProps={getFieldProps} />
      )}
    />
  );
}
