import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useQuery } from '@/server/network/useQuery';
import { currentMarket } from '@/base/store/market';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { supportedCountryCodes } from '@/base/constants/app';
import { DEFAULT_SELECTED_COUNTRY_DATA, defaultCountryCodes } from '@/base/constants/markets';
import { readCallingCodes } from '@/features/person/data/callingCodes';
import { authErrorToast } from '@/server/network/toasts';

const readCountries = (params: { isSmsEnabled: boolean }) => readCallingCodes(params, authErrorToast);

/**
 * The country code for the mobile number, from the list of those to which codes can be sent. At first it is that of the
 * market.
 */
export function useSmsCountry() {
  const market = useSelector(currentMarket);
  const { data: countries, isLoading, refetch } = useQuery({ isSmsEnabled: true }, readCountries);
  const [chosen, setCountry] = useState<CountryPickerEntry>();

  const own = defaultCountryCodes[market || supportedCountryCodes.AE];
  const listed = (code?: string) => countries?.find(({ countryCode }) => countryCode === code);
  const usual = countries ? listed(own?.countryCode) : own;
  // If no code can be sent to the market's own numbers, the country shown has to be the one that is used.
  const fallback = listed(DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE) ?? defaultCountryCodes.AE!;
  return {
    countries,
    country: chosen ?? usual ?? fallback,
    setCountry,
    /** Reads the list again after a failure. */
    refetch: () => !isLoading && refetch(),
  };
}
