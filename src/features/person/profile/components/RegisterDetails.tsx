import type { ViewProps } from 'react-native';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { useText } from '@/base/texts/text';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ProfileFaults, ProfileFields } from '../logic/profileFields';

const labels = {
  firstName: 'LoginFlow.firstName',
  lastName: 'LoginFlow.lastName',
  email: 'CompleteProfile.Email',
} as const;
export type RegisteredName = keyof typeof labels;

/** All fields of the registration. */
export const registeredNames = Object.keys(labels) as RegisteredName[];

interface Props {
  names?: readonly RegisteredName[];
  fields: Pick<ProfileFields, RegisteredName>;
  errors: ProfileFaults;
  onChange: (changed: Partial<Pick<ProfileFields, RegisteredName>>) => void;
  /** Remembers the position of a field, to scroll to. */
  at: (name: RegisteredName) => ViewProps;
}

/** The fields of the registration, to be corrected. */
export function RegisterDetails({ names = registeredNames, fields, errors, onChange, at }: Props) {
  const t = useText();
  return names.map(name => (
    <SensitiveView key={name} {...at(name)}>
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
