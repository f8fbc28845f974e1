import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Text = string | null | undefined;

/** A missing value counts as empty, since the user may select a gender before a relationship. */
export const isEmptyValue = (value?: { length: number } | null) => !value?.length;

const localPart = /(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")/.source;
const domain = /(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})/.source;
const emailAddress = new RegExp(`^${localPart}@${domain}$`, 'i');
const strictEmailAddress = /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/;

const createEmailCheck = (pattern: RegExp) => (address: Text) => {
  const errorKey: TextKey | undefined = isEmptyValue(address)
    ? 'Validator.enterEmailAddress'
    : pattern.test(address!)
      ? undefined
      : 'Validator.invalidFormat';
  return { isValid: !errorKey, errorMessage: errorKey ? getLocalizedText(errorKey) : '' };
};

export const isEmailAddressIsValid = createEmailCheck(emailAddress);
/**
 * Stricter than `isEmailAddressIsValid`: only letters, digits and "_", with single dots and hyphens between them.
 *
 * @public
 */
export const isValidEmail = createEmailCheck(strictEmailAddress);

const getEmptyFieldText = () => getLocalizedText('Validator.filedCanNotBeEmpty');

/** Names may only contain Latin letters, since the medical systems support no others. */
export function isNameValid(name: Text, emptyText?: string, invalidText?: string) {
  if (isEmptyValue(name)) return { isValidName: false, errorMessageName: emptyText || getEmptyFieldText() };
  return /^[A-Za-z. _'’-]+$/.test(name!)
    ? { isValidName: true, errorMessageName: '' }
    : { isValidName: false, errorMessageName: invalidText || getLocalizedText('Validator.invalidName') };
}

/** @public */
export const isDobValid = (date: Text) =>
  isEmptyValue(date)
    ? { isValidDob: false, errorMessageDob: getEmptyFieldText() }
    : { isValidDob: true, errorMessageDob: '' };

const requiredGenders = new Map([
  ['Father', 'Male'],
  ['Mother', 'Female'],
  ['Husband', 'Male'],
  ['Wife', 'Female'],
  ['Son', 'Male'],
  ['Daughter', 'Female'],
  ['Brother', 'Male'],
  ['Sister', 'Female'],
]);

export const isRelationshipGenderValid = (relationship: Text, gender: Text) =>
  isEmptyValue(relationship) || isEmptyValue(gender) || requiredGenders.get(relationship!) === gender;

const gulfMobile = /^0?5\d{8}$/;
const mobileNumbers: Record<string, RegExp | undefined> = { '+971': gulfMobile, '+966': gulfMobile };

/** Checks a national number, with or without its leading 0, for a calling code such as "+971". */
export const isValidMobileNumber = (callingCode: Text, number: Text) =>
  (mobileNumbers[callingCode ?? ''] ?? /^\d{6,14}$/).test(number ?? '');

export const checkIfStringContainsSpecialChar = (text: Text) =>
  /[`!@#$%^&*()_+\-=[\]{};':"\\|,<>/?~]/.test(text ?? '');
