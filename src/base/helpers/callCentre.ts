import { supportedCountryCodes } from '@/base/constants/app';
import { CALL_CENTER_AT } from '@/base/constants/markets';
import { processValues } from '@/base/store/singletons/processValues';

/** The number at which people of the market reach the group. */
export const callCentre = () =>
  CALL_CENTER_AT[processValues.countryCode === supportedCountryCodes.SA ? 'KSA' : 'UAE'];
