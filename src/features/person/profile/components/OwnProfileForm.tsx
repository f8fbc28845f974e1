import type { Patient } from 'fhir/r4';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { LinkLine } from '../../signIn/components/LinkLine';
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
  const t = useText();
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
      foot={
        params.isEdit &&
        isRoute('ContactUs') && (
          <LinkLine
            text={t('EditProfile.somethingElse')}
            link={t('CompleteProfile.contactUs')}
            onPress={() => navigationRef.navigate('ContactUs')}
          />
        )
      }
    />
  );
}
