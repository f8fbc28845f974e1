import { useState } from 'react';
import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import { DEFAULT_SELECTED_COUNTRY_DATA, defaultCountryCodes } from '@/base/constants/markets';
import { currentMarket } from '@/base/store/market';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { readCallingCodes } from '@/features/person/data/callingCodes';
import { authErrorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';

const readCountries = (params: { isSmsEnabled: boolean }) => readCallingCodes(params, authErrorToast);

/**
 * The country of the mobile number, which is chosen from the countries to which codes can be sent. At first it is the
 * country of the market.
 */
export function useSmsCountry() {
  const market = useSelector(currentMarket);
  const { data: countries, isFetching, refetch } = useQuery({ isSmsEnabled: true }, readCountries);
  const [selectedCountry, setCountry] = useState<CountryPickerEntry>();

  const marketCountry = defaultCountryCodes[market || supportedCountryCodes.AE];
  const findCountry = (code?: string) => countries?.find(({ countryCode }) => countryCode === code);
  const defaultCountry = countries ? findCountry(marketCountry?.countryCode) : marketCountry;
  // If no code can be sent to the market's own numbers, the displayed country has to be the one that is used.
  const fallback = findCountry(DEFAULT_SELECTED_COUNTRY_DATA.COUNTRY_CODE) ?? defaultCountryCodes.AE!;
  return {
    countries,
    country: selectedCountry ?? defaultCountry ?? fallback,
    setCountry,
    /** Reads the list again after a failure. */
    refetch: () => !isFetching && refetch(),
  };
}
