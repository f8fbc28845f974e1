import { useState } from 'react';
import { useSelector } from 'react-redux';
import { captureAreaLead } from '@/server/network/commonService';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { signedInAccount } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { defaultCountryCodes } from '@/base/constants/markets';
import { formatAfterCallingCode } from '@/base/helpers/parseNationalNumber';
import { isEmailAddressIsValid, isValidMobileNumber } from '@/base/helpers/validators';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { useCountries } from './useCountries';

const emptyForm = { email: '', mobileNumber: '' };

/** Who wants to hear when an area is reached. A guest leaves an address or a number; of the others we know both. */
export function useAreaWaitlist(area = '', closeBottomSheet: () => void) {
  const { userId, email = '', mobileNumber: mobile } = useSelector(signedInAccount);
  const [form, setForm] = useRestorableState('waitlist', emptyForm);
  const [errors, setErrors] = useState(emptyForm);
  const [hasJoined, setHasJoined] = useState(false);
  const [chosen, setCountry] = useState<CountryPickerEntry>();
  const countries = useCountries();
  const own = defaultCountryCodes[processValues.countryCode] ?? defaultCountryCodes.AE!;
  const country = chosen ?? countries.find(({ countryCode }) => countryCode === own.countryCode) ?? own;

  /** One of the two is enough, but what is given has to be right. */
  function isFormValidated() {
    const isNumberWrong = form.mobileNumber && !isValidMobileNumber(country.countryCode, form.mobileNumber);
    const faults = {
      email: form.email && isEmailAddressIsValid(form.email).errorMessage,
      mobileNumber: isNumberWrong
        ? getLocalizedText('Validator.phoneNumberError')
        : form.email || form.mobileNumber
          ? ''
          : getLocalizedText('Validator.enterPhoneNumber'),
    };
    setErrors(faults);
    return !faults.email && !faults.mobileNumber;
  }

  const joinWaitlist = useMutation(async () => {
    if (!userId && !isFormValidated()) return;
    const { countryCode = '' } = country;
    const typed = form.mobileNumber && `${countryCode}-${formatAfterCallingCode(countryCode, form.mobileNumber)}`;
    const person = userId ? { userId, email, mobile } : { email: form.email, mobile: typed };
    try {
      await sendRequest(captureAreaLead, { params: { user_area: area, ...person } });
      if (userId) return setHasJoined(true);
      closeBottomSheet();
      successToast(getLocalizedText('AreaWaitlist.joined'));
    } catch (error) {
      closeBottomSheet();
      // Nothing was sent, so the list may be offered again in this run.
      UserManager.getInstance().setIsLeadPromptShown(false);
      errorToast(error);
    }
  });

  return {
    isGuest: !userId,
    form,
    errors,
    countries,
    country,
    setCountry,
    hasJoined,
    isJoining: joinWaitlist.isPending,
    joinWaitlist: () => void joinWaitlist.mutate(),
    change(changed: Partial<typeof form>) {
      setForm({ ...form, ...changed });
      setErrors(emptyForm);
    },
  };
}
