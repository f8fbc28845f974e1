import { useState } from 'react';
import { useSelector } from 'react-redux';
import { defaultCountryCodes } from '@/base/constants/markets';
import type { RootState } from '@/base/store/state';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { getCountryFlagsData } from '@/server/network/account';
import { failureToast } from '@/server/network/toasts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

async function getCountryFlags(): Promise<CountryPickerEntry[]> {
  try {
    const { body } = await ask(getCountryFlagsData, { params: {} });
    return body.map((country: CountryPickerEntry) => ({ ...country, flag: country.flagPath }));
  } catch (error) {
    failureToast(error);
    throw error;
  }
}

/** The country of a mobile number: that of the market until another is chosen. */
export function useCallingCode(isWanted: boolean) {
  const market = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  const usual = defaultCountryCodes[market ?? ''] ?? defaultCountryCodes.AE!;
  const { data: countries, isLoading, readAgain } = useRead(isWanted ? 'countries' : null, getCountryFlags);
  const [chosen, setCountry] = useState<CountryPickerEntry>();
  const listed = countries?.find(({ countryCode }) => countryCode === usual.countryCode);
  return {
    countries,
    country: chosen ?? listed ?? usual,
    setCountry,
    readAgain: () => !isLoading && readAgain(),
  };
}
