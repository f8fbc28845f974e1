import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { faultIn, validation, type AddressErrors, type AddressField, type AddressForm } from './addressForm';

/** As the fields stand. */
const order = [
  'addressType',
  'customType',
  'buildingName',
  'flatNumber',
  'userName',
  'phoneNumber',
] as const satisfies AddressField[];

/** A form that is checked field by field as one leaves them, and whole when it is handed in. */
export function useAddressForm(
  form: AddressForm,
  onChange: (form: AddressForm) => void,
  reportFault: (fault: string) => void,
) {
  const [errors, setErrors] = useState<AddressErrors>({});
  return {
    errors,
    change(changed: Partial<AddressForm>) {
      onChange({ ...form, ...changed });
      const cleared = Object.keys(changed).map(field => [field, undefined]);
      setErrors(shown => ({ ...shown, ...Object.fromEntries(cleared) }));
    },
    leave: (field: AddressField) => setErrors(shown => ({ ...shown, [field]: faultIn(field, form) })),
    /** What is wrong, by its field, from the top of the form. Nothing when it can be saved. */
    check() {
      const found = validation(form);
      setErrors(found);
      // Reports have one name for a missing number and a wrong one.
      for (const [field, fault] of Object.entries(found))
        reportFault(getLocalizedText(field === 'phoneNumber' ? 'EpharmacyAddress.phoneNumberError' : fault));
      return order.find(field => found[field]);
    },
  };
}
