import { isEmailAddressIsValid, isNameValid } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export interface RegistrationForm {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  /** Key and label of the chosen gender. */
  titleKey: string;
  titleValue: string;
  dob?: Date;
  /** `value` is the code of two letters. */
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

const nameFault = (name: string, missing: TextKey, wrong: TextKey) => {
  const { isValidName, errorMessageName } = isNameValid(
    name.trim(),
    getLocalizedText(missing),
    getLocalizedText(wrong),
  );
  return isValidName ? undefined : errorMessageName;
};
const unless = (isThere: unknown, missing: TextKey) => (isThere ? undefined : getLocalizedText(missing));

/** The error of each field. It is "" if the field is wrong but the screen shows that in another way. */
const faultOf: Record<
  RegistrationField,
  (form: RegistrationForm, isPasswordValid: boolean) => string | undefined
> = {
  firstName: form => nameFault(form.firstName, 'Validator.enterFirstName', 'Validator.invalidFirstName'),
  lastName: form => nameFault(form.lastName, 'Validator.enterLastName', 'Validator.invalidLastName'),
  email: form => isEmailAddressIsValid(form.email).errorMessage || undefined,
  password({ provider, password }, isPasswordValid) {
    if (provider) return undefined;
    return password ? (isPasswordValid ? undefined : '') : getLocalizedText('LoginFlow.plsEnterPassword');
  },
  titleValue: form => unless(form.titleValue, 'Validator.validGender'),
  dob: form => unless(form.dob, 'Validator.validDOB'),
  nationality: form => unless(form.nationality.value, 'Validator.validNationality'),
};

/**
 * Checks the fields above the given one. If that is the last field, it is checked too. Returns the errors, and the
 * first wrong field.
 */
export function checkUpTo(field: RegistrationField, form: RegistrationForm, isPasswordValid: boolean) {
  const isLast = field === fieldOrder.at(-1);
  const checked = fieldOrder.slice(0, isLast ? undefined : fieldOrder.indexOf(field));
  const faults = checked.map(name => [name, faultOf[name](form, isPasswordValid)] as const);
  return {
    errors: Object.fromEntries(faults.map(([name, fault]) => [name, fault ?? ''])) as RegistrationErrors,
    firstWrong: faults.find(([, fault]) => fault !== undefined)?.[0],
  };
}
