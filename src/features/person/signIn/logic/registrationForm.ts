import { isEmailAddressIsValid, isNameValid } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export interface RegistrationForm {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  /** The key and the label of the gender. */
  titleKey: string;
  titleValue: string;
  dob?: Date;
  /** `value` is the country code of two letters. */
  nationality: { label: string; value: string };
  /** The provider that has confirmed the e-mail address; "" for a form that was filled in by hand. */
  provider: string;
  uaePassUserType?: string;
  birthYear?: string | number;
}

export const emptyForm: RegistrationForm = {
  firstName: '',
  lastName: '',
  email: '',
  password: '',
  titleKey: '',
  titleValue: '',
  nationality: { label: '', value: '' },
  provider: '',
};

const fieldOrder = [
  'firstName',
  'lastName',
  'email',
  'password',
  'titleValue',
  'dob',
  'nationality',
] as const;
export type RegistrationField = (typeof fieldOrder)[number];
export type RegistrationErrors = Partial<Record<RegistrationField, string>>;

const getNameError = (name: string, missing: TextKey, invalid: TextKey) => {
  const { isValidName, errorMessageName } = isNameValid(
    name.trim(),
    getLocalizedText(missing),
    getLocalizedText(invalid),
  );
  return isValidName ? undefined : errorMessageName;
};
const requireValue = (isValid: unknown, missing: TextKey) =>
  isValid ? undefined : getLocalizedText(missing);

/** Each returns the error of its field, or undefined. "" means that the screen shows the error in another way. */
const validators: Record<
  RegistrationField,
  (form: RegistrationForm, isPasswordValid: boolean) => string | undefined
> = {
  firstName: form => getNameError(form.firstName, 'Validator.enterFirstName', 'Validator.invalidFirstName'),
  lastName: form => getNameError(form.lastName, 'Validator.enterLastName', 'Validator.invalidLastName'),
  email: form => isEmailAddressIsValid(form.email).errorMessage || undefined,
  password({ provider, password }, isPasswordValid) {
    if (provider) return undefined;
    return password ? (isPasswordValid ? undefined : '') : getLocalizedText('LoginFlow.plsEnterPassword');
  },
  titleValue: form => requireValue(form.titleValue, 'Validator.validGender'),
  dob: form => requireValue(form.dob, 'Validator.validDOB'),
  nationality: form => requireValue(form.nationality.value, 'Validator.validNationality'),
};

/**
 * Checks the fields above `field`, and `field` itself if it is the last one. Returns the errors, and the first field
 * that is wrong.
 */
export function validateFieldsAbove(
  field: RegistrationField,
  form: RegistrationForm,
  isPasswordValid: boolean,
) {
  const isLast = field === fieldOrder.at(-1);
  const checked = fieldOrder.slice(0, isLast ? undefined : fieldOrder.indexOf(field));
  const results = checked.map(name => [name, validators[name](form, isPasswordValid)] as const);
  return {
    errors: Object.fromEntries(results.map(([name, error]) => [name, error ?? ''])) as RegistrationErrors,
    firstInvalidField: results.find(([, error]) => error !== undefined)?.[0],
  };
}
