import { supportedCountryCodes } from '@/base/constants/app';
import type { RootState } from './state';

/** The country that the user has chosen. Addresses, prices and many rules depend on it. */
export const currentMarket = (state: RootState) => state.userReducer.storedCountryCode;
export const isSaudiMarket = (state: RootState) => currentMarket(state) === supportedCountryCodes.SA;
