import type { Patient } from 'fhir/r4';
import { legacyTheme } from '@/base/theme/legacy';
import { ProfileForm } from '@/features/person/profile/components/ProfileForm';
import { useMemberForm } from '../logic/useMemberForm';
import type { MemberFormParams } from '../params';
import { MemberKindFields } from './MemberKindFields';

interface Props {
  patient: Patient;
  params: MemberFormParams;
}

const names = ['firstName', 'lastName'] as const;

/** The form for a member of the family. */
export function MemberForm({ patient, params }: Props) {
  const { form, kind, isEdit, ...given } = useMemberForm(patient, params);
  return (
    <ProfileForm
      {...given}
      profile={form}
      conflict={params}
      names={names}
      start={params.isEmirateExpired ? 'photos' : undefined}
      submitTitle={
        params.isFromBookingFlow
          ? 'CompleteProfile.ChangeProfile'
          : isEdit
            ? 'CompleteProfile.Update'
            : 'CompleteProfile.Continue'
      }
      buttonStyle={params.IsFromEpharmacy && { backgroundColor: legacyTheme.colors.japaneseLaurel }}
      head={at => <MemberKindFields kind={kind} at={at} />}
    />
  );
}
