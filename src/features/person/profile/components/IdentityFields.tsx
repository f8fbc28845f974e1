import { View, type ViewProps } from 'react-native';
import type { RegistrationField, useRegistrationForm } from '../logic/useRegistrationForm';
import { DocumentDetails } from './DocumentDetails';
import { DocumentPhotos } from './DocumentPhotos';
import { DocumentType } from './DocumentType';
import { RegisterDetails } from './RegisterDetails';

interface Props {
  form: ReturnType<typeof useRegistrationForm>;
  /** Notes where fields stand. */
  at: (...names: RegistrationField[]) => ViewProps;
  /** Two letters. */
  nationality?: string;
  onBirthDate?: (date: Date) => void;
}

/** The fields for the document, and those of the registration that are still missing. */
export const IdentityFields = ({ form, at, nationality, onBirthDate }: Props) => (
  <>
    <DocumentType document={form.document} nationality={nationality} />
    <View {...at('photos')}>
      <DocumentPhotos document={form.document} />
    </View>
    <View {...at('number', 'expiry', 'dob')}>
      <DocumentDetails document={form.document} onBirthDate={onBirthDate} />
    </View>
    {form.isShowRegisterDetails && (
      <RegisterDetails fields={form.fields} errors={form.errors} onChange={form.change} at={at} />
    )}
  </>
);
