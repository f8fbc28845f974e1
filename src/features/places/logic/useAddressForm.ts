import { useState, type Dispatch, type SetStateAction } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import {
  validateField,
  validateForm,
  type AddressErrors,
  type AddressField,
  type AddressForm,
} from './addressForm';

/** The order of the fields on the screen. */
const fieldOrder = [
  'addressType',
  'customType',
  'buildingName',
  'flatNumber',
  'userName',
  'phoneNumber',
] as const satisfies AddressField[];

/** Validates a field when the user leaves it, and the whole form when the user submits it. */
export function useAddressForm(
  form: AddressForm,
  setForm: Dispatch<SetStateAction<AddressForm>>,
  reportError: (error: string) => void,
) {
  const [errors, setErrors] = useState<AddressErrors>({});
  return {
    errors,
    change(changed: Partial<AddressForm>) {
      // Phones can fill in several fields before the next render.
      setForm(current => ({ ...current, ...changed }));
      const clearedErrors = Object.keys(changed).map(field => [field, undefined]);
      setErrors(current => ({ ...current, ...Object.fromEntries(clearedErrors) }));
    },
    validateOnBlur: (field: AddressField) =>
      setErrors(current => ({ ...current, [field]: validateField(field, form) })),
    /** Shows all errors, and returns the topmost field with an error. Undefined if the address can be saved. */
    validateAll() {
      const newErrors = validateForm(form);
      setErrors(newErrors);
      // Reports use the same text for a missing number and a wrong one.
      for (const [field, error] of Object.entries(newErrors))
        reportError(getLocalizedText(field === 'phoneNumber' ? 'EpharmacyAddress.phoneNumberError' : error));
      return fieldOrder.find(field => newErrors[field]);
    },
  };
}
