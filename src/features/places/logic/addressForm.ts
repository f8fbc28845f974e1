import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { DEFAULT_SELECTED_COUNTRY_DATA, defaultCountryCodes } from '@/base/constants/markets';
import { getSeparatedPhoneNumber } from '@/base/helpers/contactDetails';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { formatAfterCallingCode, parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { isValidMobileNumber } from '@/base/helpers/validators';
import type { TextKey } from '@/base/texts/text';
import type { SavedAddress } from '../data/addressDetails';

/** What a person adds to a place, so that somebody can find the door. */
export interface AddressForm {
  /** "Home", "Office" or "Other"; "" until it is chosen. */
  addressType: string;
  /** The person's own word, for the last of them. */
  customType: string;
  buildingName: string;
  flatNumber: string;
  landmark: string;
  userName: string;
  /** The dialling code without "+". */
  country: string;
  phoneNumber: string;
  primary: boolean;
}

export type AddressField = Exclude<keyof AddressForm, 'landmark' | 'country' | 'primary'>;
export type AddressErrors = Partial<Record<AddressField, TextKey>>;

const { HOME, OFFICE, OTHER } = ADDRESS_TYPES;

export const digitsOf = (diallingCode?: string) => (diallingCode ?? '').replace('+', '');

const marketCode = () =>
  digitsOf(
    defaultCountryCodes[processValues.countryCode]?.countryCode ?? DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE,
  );

/** The form of a saved address, or a new one in the person's own name. */
export function formOf(address?: SavedAddress): AddressForm {
  const { loggedInUser, guestUser } = store.getState().userReducer;
  const person = loggedInUser.userId ? loggedInUser : guestUser;
  const { userName = person.name, mobileNumber = person.mobileNumber, addressType = '' } = address ?? {};
  const { countryCode, phoneNumber } = getSeparatedPhoneNumber(mobileNumber);
  const country = digitsOf(countryCode) || marketCode();
  const isOwnWord = !['', HOME, OFFICE].includes(addressType);
  return {
    addressType: isOwnWord ? OTHER : addressType,
    customType: isOwnWord ? addressType : '',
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
  if (isBlank(phoneNumber)) return 'Validator.enterPhoneNumber';
  return isValidMobileNumber(`+${country}`, phoneNumber.trim()) ? undefined : 'Validator.phoneNumberError';
}

const unlessFilled =
  (field: 'buildingName' | 'flatNumber' | 'userName', fault: TextKey) => (form: AddressForm) =>
    isBlank(form[field]) ? fault : undefined;

/** The rules in the order in which their faults are reported. */
const rules: Record<AddressField, (form: AddressForm) => TextKey | undefined> = {
  buildingName: unlessFilled('buildingName', 'EpharmacyAddress.buildingNameError'),
  flatNumber: unlessFilled('flatNumber', 'EpharmacyAddress.flatNumberError'),
  userName: unlessFilled('userName', 'EpharmacyAddress.nameError'),
  phoneNumber: validateMobile,
  addressType: ({ addressType }) => (addressType ? undefined : 'EpharmacyAddress.addressTypeError'),
  customType: ({ addressType, customType }) =>
    addressType === OTHER && isBlank(customType) ? 'EpharmacyAddress.addressTypeEnterError' : undefined,
};

export const faultIn = (field: AddressField, form: AddressForm) => rules[field](form);

/** What is wrong with the form; empty when it can be saved. */
export function validation(form: AddressForm): AddressErrors {
  const fields = Object.keys(rules) as AddressField[];
  const faults = fields.map(field => [field, faultIn(field, form)] as const);
  return Object.fromEntries(faults.filter(([, fault]) => fault));
}

/** Whether the form was changed. A type of one's own counts only once its name is typed. */
export function isAnyChangeHappenInAddress(form: AddressForm, first: AddressForm) {
  const { addressType, customType, ...others } = form;
  const firstType = first.customType || first.addressType;
  const hasType = addressType === OTHER ? !customType || customType === firstType : addressType === firstType;
  return (
    !hasType || Object.entries(others).some(([field, value]) => value !== first[field as keyof AddressForm])
  );
}

/** The fields of the address that the form fills. */
export const addressFields = ({ country, ...form }: AddressForm) => ({
  userName: form.userName.trim(),
  mobileNumber: `+${country}-${formatAfterCallingCode(`+${country}`, form.phoneNumber.trim())}`,
  buildingName: form.buildingName.trim(),
  flatNumber: form.flatNumber.trim(),
  landmark: form.landmark.trim(),
  addressType: form.addressType === OTHER ? form.customType.trim() : form.addressType,
  primary: form.primary,
});
