import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRead } from '@/server/network/useRead';
import type { RootState } from '@/base/store/state';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { supportedCountryCodes } from '@/base/constants/app';
import { DEFAULT_SELECTED_COUNTRY_DATA, defaultCountryCodes } from '@/base/constants/markets';
import { readCallingCodes } from '@/features/person/data/callingCodes';
import { authErrorToast } from '@/server/network/toasts';

const readCountries = (params: { isSmsEnabled: boolean }) => readCallingCodes(params, authErrorToast);

/** The country of a mobile number, among those that can receive a code: that of the market until another is chosen. */
export function useSmsCountry() {
  const market = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  const { data: countries, isLoading, readAgain } = useRead({ isSmsEnabled: true }, readCountries);
  const [chosen, setCountry] = useState<CountryPickerEntry>();

  const own = defaultCountryCodes[market || supportedCountryCodes.AE];
  const listed = (code?: string) => countries?.find(({ countryCode }) => countryCode === code);
  const usual = countries ? listed(own?.countryCode) : own;
  // No code reaches the market's own numbers, so the one that serves everywhere is shown as well as sent.
  const fallback = listed(DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE) ?? defaultCountryCodes.AE!;
  return {
    countries,
    country: chosen ?? usual ?? fallback,
    setCountry,
    /** After a failed read. */
    readAgain: () => !isLoading && readAgain(),
  };
}
