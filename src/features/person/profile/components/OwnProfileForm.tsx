import type { Patient } from 'fhir/r4';
import { useCompleteProfile } from '../logic/useCompleteProfile';
import type { CompleteProfileParams } from '../params';
import { ProfileForm } from './ProfileForm';
import { ProfilePictureField } from './ProfilePictureField';
import { registeredNames } from './RegisterDetails';

interface Props {
  patient: Patient;
  params: CompleteProfileParams;
}

/** The profile of the account holder. */
export function OwnProfileForm({ patient, params }: Props) {
  const { form, isShowRegisterDetails, ...given } = useCompleteProfile(patient, params);
  return (
    <ProfileForm
      {...given}
      profile={form}
      conflict={params}
      names={isShowRegisterDetails ? registeredNames : undefined}
      head={() => (
        <ProfilePictureField
          patient={patient}
          chosen={form.fields.profileImage?.uri}
          onChoose={profileImage => form.change({ profileImage })}
        />
      )}
    />
  );
}
