import { useSelector } from 'react-redux';
import { defaultCountryCodes } from '@/base/constants/markets';
import { currentMarket } from '@/base/store/market';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { readCallingCodes } from '@/features/person/data/callingCodes';
import { useQuery } from '@/server/network/useQuery';

/** The country of a mobile number: the current market, until the user selects another one. */
export function useCallingCode(isEnabled: boolean, selectedCountry?: CountryPickerEntry) {
  const market = useSelector(currentMarket);
  const marketCountry = defaultCountryCodes[market ?? ''] ?? defaultCountryCodes.AE!;
  const countriesQuery = useQuery(isEnabled ? {} : null, params => readCallingCodes(params));
  const listedCountry = countriesQuery.data?.find(
    ({ countryCode }) => countryCode === marketCountry.countryCode,
  );
  return {
    countries: countriesQuery.data,
    country: selectedCountry ?? listedCountry ?? marketCountry,
    refetch: () => !countriesQuery.isFetching && countriesQuery.refetch(),
  };
}
