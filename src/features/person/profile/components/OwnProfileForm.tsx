import type { Patient } from 'fhir/r4';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { LinkLine } from '../../signIn/components/LinkLine';
import { useOwnProfileForm } from '../logic/useOwnProfileForm';
import type { CompleteProfileParams } from '../params';
import { ProfileForm } from './ProfileForm';
import { ProfilePictureField } from './ProfilePictureField';
import { registrationFieldNames } from './RegistrationFields';

interface Props {
  patient: Patient;
  params: CompleteProfileParams;
}

/** The form for the account holder's own profile. */
export function OwnProfileForm({ patient, params }: Props) {
  const t = useText();
  const { form, isShowRegisterDetails, ...rest } = useOwnProfileForm(patient, params);
  return (
    <ProfileForm
      {...rest}
      profile={form}
      conflict={params}
      registrationFields={isShowRegisterDetails ? registrationFieldNames : undefined}
      renderHeader={() => (
        <ProfilePictureField
          patient={patient}
          selectedUri={form.fields.profileImage?.uri}
          onChoose={profileImage => form.change({ profileImage })}
        />
      )}
      footer={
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
