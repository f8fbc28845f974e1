import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';

/** The money of the market, as it stands beside an amount. */
export function useCurrency() {
  const t = useText();
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  return t(country === supportedCountryCodes.SA ? 'Fee.SA' : 'Fee.AE');
}
