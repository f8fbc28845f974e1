import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { getCountryFlagsData } from '@/server/network/account';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';

/** The countries whose mobile numbers can be entered, or only those to which codes can be sent. */
export async function readCallingCodes(
  params: { isSmsEnabled?: boolean } = {},
  tell: (error: unknown) => void = errorToast,
): Promise<CountryPickerEntry[]> {
  try {
    const { body } = await sendRequest(getCountryFlagsData, { params });
    return body.map(country => ({ ...country, flag: country.flagPath }));
  } catch (error) {
    tell(error);
    throw error;
  }
}
