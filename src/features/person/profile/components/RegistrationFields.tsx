import type { ViewProps } from 'react-native';
import { useText } from '@/base/texts/text';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ProfileErrors, ProfileFields } from '../logic/profileFields';

const labels = {
  firstName: 'LoginFlow.firstName',
  lastName: 'LoginFlow.lastName',
  email: 'CompleteProfile.Email',
} as const;
export type RegistrationFieldName = keyof typeof labels;

/** All fields of the registration that a form can show again. */
export const registrationFieldNames = Object.keys(labels) as RegistrationFieldName[];

interface Props {
  names?: readonly RegistrationFieldName[];
  fields: Pick<ProfileFields, RegistrationFieldName>;
  errors: ProfileErrors;
  onChange: (changed: Partial<Pick<ProfileFields, RegistrationFieldName>>) => void;
  /** Returns the props with which the form finds a field, to scroll to it. */
  getFieldProps: (name: RegistrationFieldName) => ViewProps;
}

/** The fields of the registration, so that the user can correct them. */
export function RegistrationFields({
  names = registrationFieldNames,
  fields,
  errors,
  onChange,
  getFieldProps,
}: Props) {
  const t = useText();
  return names.map(name => (
    <SensitiveView key={name} {...getFieldProps(name)}>
      <FloatingInputText
        title={t(labels[name])}
        textValue={fields[name]}
        isError={!!errors[name]}
        errorMessage={errors[name]}
        inputMode={name === 'email' ? 'email' : 'text'}
        onChangeText={value => onChange({ [name]: value })}
      />
    </SensitiveView>
  ));
}
