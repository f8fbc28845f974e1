import { View, type ViewProps } from 'react-native';
import type { RegistrationField, useRegistrationForm } from '../logic/useRegistrationForm';
import { DocumentDetails } from './DocumentDetails';
import { DocumentPhotos } from './DocumentPhotos';
import { DocumentType } from './DocumentType';
import { RegistrationFields } from './RegistrationFields';

interface Props {
  form: ReturnType<typeof useRegistrationForm>;
  /** Returns the props with which the form finds these fields, to scroll to them. */
  getFieldProps: (...names: RegistrationField[]) => ViewProps;
  onBirthDate?: (date: Date) => void;
}

/** The fields for the document, and those of the registration that are still missing. */
export const IdentityFields = ({ form, getFieldProps, onBirthDate }: Props) => (
  <>
    <DocumentType document={form.document} nationality={String(form.fields.nationality.value)} />
    <View {...getFieldProps('photos')}>
      <DocumentPhotos document={form.document} />
    </View>
    <View {...getFieldProps('number', 'expiry', 'dob')}>
      <DocumentDetails document={form.document} onBirthDate={onBirthDate} />
    </View>
    {form.isShowRegisterDetails && (
      <RegistrationFields
        fields={form.fields}
        errors={form.errors}
        onChange={form.change}
        getFieldProps={getFieldProps}
      />
    )}
  </>
);
