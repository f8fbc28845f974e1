import { getCountryFlagsData } from '@/server/network/account';
import { failureToast } from '@/server/network/toasts';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';

async function readCountries(): Promise<CountryPickerEntry[]> {
  try {
    const { body } = await ask(getCountryFlagsData, { params: {} });
    return body.map((country: CountryPickerEntry) => ({ ...country, flag: country.flagPath }));
  } catch (error) {
    failureToast(error);
    throw error;
  }
}

const everywhere = {};

/** The countries whose mobile numbers can be given; none until they are there. */
export const useCountries = () => useRead(everywhere, readCountries).data ?? [];
