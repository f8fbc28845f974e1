import { useSelector } from 'react-redux';
import { defaultCountryCodes } from '@/base/constants/markets';
import { currentMarket } from '@/base/store/market';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { readCallingCodes } from '@/features/person/data/callingCodes';
import { useQuery } from '@/server/network/useQuery';

/** The country of a mobile number: that of the market until another is chosen. */
export function useCallingCode(isWanted: boolean, chosen?: CountryPickerEntry) {
  const market = useSelector(currentMarket);
  const usual = defaultCountryCodes[market ?? ''] ?? defaultCountryCodes.AE!;
  const read = useQuery(isWanted ? {} : null, wanted => readCallingCodes(wanted));
  const listed = read.data?.find(({ countryCode }) => countryCode === usual.countryCode);
  return {
    countries: read.data,
    country: chosen ?? listed ?? usual,
    refetch: () => !read.isLoading && read.refetch(),
  };
}
