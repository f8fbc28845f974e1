import { DEFAULT_SELECTED_COUNTRY_DATA, defaultCountryCodes } from '@/base/constants/markets';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { getSeparatedPhoneNumber } from '@/base/helpers/contactDetails';
import { formatAfterCallingCode, parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { isValidMobileNumber } from '@/base/helpers/validators';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import type { TextKey } from '@/base/texts/text';
import type { SavedAddress } from '../data/addressDetails';

/** The details that the user adds to a place, so that a courier finds the door. */
export interface AddressForm {
  /** "Home", "Office" or "Other". Empty until the user chooses one. */
  addressType: string;
  /** The name that the user types if the type is "Other". */
  customType: string;
  buildingName: string;
  flatNumber: string;
  landmark: string;
  userName: string;
  /** The calling code without "+". */
  country: string;
  phoneNumber: string;
  primary: boolean;
}

export type AddressField = Exclude<keyof AddressForm, 'landmark' | 'country' | 'primary'>;
export type AddressErrors = Partial<Record<AddressField, TextKey>>;

const { HOME, OFFICE, OTHER } = ADDRESS_TYPES;

export const digitsOf = (diallingCode?: string) => (diallingCode ?? '').replace('+', '');

const getMarketCallingCode = () =>
  digitsOf(
    defaultCountryCodes[processValues.countryCode]?.countryCode ?? DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE,
  );

/** The form for a saved address. For a new address, the name and number of the user are filled in. */
export function getAddressForm(address?: SavedAddress): AddressForm {
  const { loggedInUser, guestUser } = store.getState().userReducer;
  const person = loggedInUser.userId ? loggedInUser : guestUser;
  const { userName = person.name, mobileNumber = person.mobileNumber, addressType = '' } = address ?? {};
  const { countryCode, phoneNumber } = getSeparatedPhoneNumber(mobileNumber);
  const country = digitsOf(countryCode) || getMarketCallingCode();
  const isCustomType = !['', HOME, OFFICE].includes(addressType);
  return {
    addressType: isCustomType ? OTHER : addressType,
    customType: isCustomType ? addressType : '',
    buildingName: address?.buildingName ?? '',
    flatNumber: address?.flatNumber ?? '',
    landmark: address?.landmark ?? '',
    userName,
    country,
    phoneNumber: parseNationalNumber(phoneNumber, `+${country}`),
    primary: address?.primary ?? false,
  };
}

const isBlank = (text: string) => !text.trim();

function validateMobile({ country, phoneNumber }: AddressForm): TextKey | undefined {
  if (isBlank(phoneNumber)) return 'EpharmacyAddress.phoneNumberError';
  return isValidMobileNumber(`+${country}`, phoneNumber.trim()) ? undefined : 'Validator.phoneNumberError';
}

const requireText =
  (field: 'buildingName' | 'flatNumber' | 'userName', error: TextKey) => (form: AddressForm) =>
    isBlank(form[field]) ? error : undefined;

/** The order of the rules is the order in which errors are reported. */
const rules: Record<AddressField, (form: AddressForm) => TextKey | undefined> = {
  buildingName: requireText('buildingName', 'EpharmacyAddress.buildingNameError'),
  flatNumber: requireText('flatNumber', 'EpharmacyAddress.flatNumberError'),
  userName: requireText('userName', 'EpharmacyAddress.nameError'),
  phoneNumber: validateMobile,
  addressType: ({ addressType }) => (addressType ? undefined : 'EpharmacyAddress.addressTypeError'),
  customType: ({ addressType, customType }) =>
    addressType === OTHER && isBlank(customType) ? 'EpharmacyAddress.addressTypeEnterError' : undefined,
};

export const validateField = (field: AddressField, form: AddressForm) => rules[field](form);

/** The errors of the whole form. Empty if the address can be saved. */
export function validateForm(form: AddressForm): AddressErrors {
  const fields = Object.keys(rules) as AddressField[];
  const errors = fields.map(field => [field, validateField(field, form)] as const);
  return Object.fromEntries(errors.filter(([, error]) => error));
}

/** Whether the user has changed the form. "Other" counts as a change only once its name is typed. */
export function isAnyChangeHappenInAddress(form: AddressForm, initialForm: AddressForm) {
  const { addressType, customType, ...others } = form;
  const initialType = initialForm.customType || initialForm.addressType;
  const hasSameType =
    addressType === OTHER ? !customType || customType === initialType : addressType === initialType;
  return (
    !hasSameType ||
    Object.entries(others).some(([field, value]) => value !== initialForm[field as keyof AddressForm])
  );
}

/** Converts the form to the fields of a saved address. */
export const addressFields = ({ country, ...form }: AddressForm) => ({
  userName: form.userName.trim(),
  mobileNumber: `+${country}-${formatAfterCallingCode(`+${country}`, form.phoneNumber.trim())}`,
  buildingName: form.buildingName.trim(),
  flatNumber: form.flatNumber.trim(),
  landmark: form.landmark.trim(),
  addressType: form.addressType === OTHER ? form.customType.trim() : form.addressType,
  primary: form.primary,
});
