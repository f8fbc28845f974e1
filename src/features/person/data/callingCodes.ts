import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { getCountryFlagsData } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { nationalitySearchTerms } from './nationalitySearchTerms';

/** Reads the countries whose mobile numbers can be entered, or only those to which codes can be sent. */
export async function readCallingCodes(
  params: { isSmsEnabled?: boolean } = {},
  onError: (error: unknown) => void = errorToast,
): Promise<CountryPickerEntry[]> {
  try {
    const { body } = await sendRequest(getCountryFlagsData, { params });
    return body.map(country => ({
      ...country,
      flag: country.flagPath,
      otherNames: nationalitySearchTerms[country.alphaCode2],
    }));
  } catch (error) {
    onError(error);
    throw error;
  }
}
