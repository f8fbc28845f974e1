/*
 * Holds the state of the waiting list sheet and sends the request to join. Guests pass through
 * validation first, and their typed details are sent; for signed-in users the form is ignored and
 * the account's details go out instead. Success also differs: a signed-in user gets hasJoined and
 * the sheet stays open, while for a guest the sheet closes and a toast confirms it. A failure
 * closes the sheet for both.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { defaultCountryCodes } from '@/base/constants/markets';
import { formatAfterCallingCode } from '@/base/helpers/parseNationalNumber';
import { isEmailAddressIsValid, isValidMobileNumber } from '@/base/helpers/validators';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { signedInAccount } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { captureAreaLead } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useCountries } from './useCountries';

const emptyForm = { email: '', mobileNumber: '' };

/**
 * The waiting list for an area without deliveries. Guests enter an e-mail address or a mobile number; the contact
 * details of signed-in users are already known.
 */
export function useAreaWaitlist(area = '', closeBottomSheet: () => void) {
  const { userId, email = '', mobileNumber: mobile } = useSelector(signedInAccount);
  const [form, setForm] = useRestorableState('waitlist', emptyForm);
  const [errors, setErrors] = useState(emptyForm);
  const [hasJoined, setHasJoined] = useState(false);
  const [selectedCountry, setCountry] = useState<CountryPickerEntry>();
  const countries = useCountries();
  const marketCountry = defaultCountryCodes[processValues.countryCode] ?? defaultCountryCodes.AE!;
  // The user's own choice comes first, then the market's entry in the loaded list. The built-in
  // entry serves as long as the list doesn't contain that country.
  const country =
    selectedCountry ??
    countries.find(({ countryCode }) => countryCode === marketCountry.countryCode) ??
    marketCountry;

  /** One of the two fields is enough, but both have to be valid if filled in. */
  function isFormValidated() {
    // An empty number isn't wrong in itself, so it falls through to the check whether either field
    // is filled in. With both empty, the message appears at the number; with only an e-mail
    // address, the number gets no error.
    const isNumberWrong = form.mobileNumber && !isValidMobileNumber(country.countryCode, form.mobileNumber);
    const newErrors = {
      email: form.email && isEmailAddressIsValid(form.email).errorMessage,
      mobileNumber: isNumberWrong
        ? getLocalizedText('Validator.phoneNumberError')
        : form.email || form.mobileNumber
          ? ''
          : getLocalizedText('Validator.enterPhoneNumber'),
    };
    setErrors(newErrors);
    return !newErrors.email && !newErrors.mobileNumber;
  }

  const joinWaitlist = useMutation(async () => {
    if (!userId && !isFormValidated()) return;
    const { countryCode = '' } = country;
    // The calling code and the rest are joined by a hyphen: '971' and '501234567' become
    // '971-501234567'. An empty number stays empty, so that no bare calling code is sent.
    const typedNumber =
      form.mobileNumber && `${countryCode}-${formatAfterCallingCode(countryCode, form.mobileNumber)}`;
    const contact = userId ? { userId, email, mobile } : { email: form.email, mobile: typedNumber };
    try {
      await sendRequest(captureAreaLead, { params: { user_area: area, ...contact } });
      if (userId) return setHasJoined(true);
      closeBottomSheet();
      successToast(getLocalizedText('AreaWaitlist.joined'));
    } catch (error) {
      closeBottomSheet();
      // Nobody was added to the waiting list, so the app may offer it again.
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
    joinWaitlist: () => void joinWaitlist.mutateAsync(),
    change(changed: Partial<typeof form>) {
      // Phones can fill in both fields before the next render.
      setForm(current => ({ ...current, ...changed }));
      // A change to either field clears both messages, because the missing number error also
      // depends on the e-mail field. Nothing is checked again until the next attempt to join.
      setErrors(emptyForm);
    },
  };
}
