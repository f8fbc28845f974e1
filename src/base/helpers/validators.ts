import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Text = string | null | undefined;

/** A missing value counts as empty too: a gender can be chosen before the relationship is. */
export const isEmptyValue = (value?: { length: number } | null) => !value?.length;

const localPart = /(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")/.source;
const domain = /(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})/.source;
const emailAddress = new RegExp(`^${localPart}@${domain}$`, 'i');
const plainEmailAddress = /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/;

const emailCheck = (pattern: RegExp) => (address: Text) => {
  const fault: TextKey | undefined = isEmptyValue(address)
    ? 'Validator.enterEmailAddress'
    : pattern.test(address!)
      ? undefined
      : 'Validator.invalidFormat';
  return { isValid: !fault, errorMessage: fault ? getLocalizedText(fault) : '' };
};

export const isEmailAddressIsValid = emailCheck(emailAddress);
/**
 * Stricter: letters, digits and "_", with single dots and hyphens between them.
 *
 * @public
 */
export const isValidEmail = emailCheck(plainEmailAddress);

const emptyField = () => getLocalizedText('Validator.filedCanNotBeEmpty');

/** The medical systems know names in Latin letters only. */
export function isNameValid(name: Text, emptyText?: string, invalidText?: string) {
  if (isEmptyValue(name)) return { isValidName: false, errorMessageName: emptyText || emptyField() };
  return /^[A-Za-z. _'’-]+$/.test(name!)
    ? { isValidName: true, errorMessageName: '' }
    : { isValidName: false, errorMessageName: invalidText || getLocalizedText('Validator.invalidName') };
}

/** @public */
export const isDobValid = (date: Text) =>
  isEmptyValue(date)
    ? { isValidDob: false, errorMessageDob: emptyField() }
    : { isValidDob: true, errorMessageDob: '' };

const genderOf = new Map([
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
  isEmptyValue(relationship) || isEmptyValue(gender) || genderOf.get(relationship!) === gender;

const gulfMobile = /^0?5\d{8}$/;
const mobileNumbers: Record<string, RegExp | undefined> = { '+971': gulfMobile, '+966': gulfMobile };

/** A national number, with or without its leading 0, for a calling code such as "+971". */
export const isValidMobileNumber = (callingCode: Text, number: Text) =>
  (mobileNumbers[callingCode ?? ''] ?? /^\d{6,14}$/).test(number ?? '');

export const checkIfStringContainsSpecialChar = (text: Text) =>
  /[`!@#$%^&*()_+\-=[\]{};':"\\|,<>/?~]/.test(text ?? '');
