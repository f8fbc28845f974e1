import { supportedCountryCodes } from '@/base/constants/app';
import { CALL_CENTER_AT } from '@/base/constants/markets';
import { processValues } from '@/base/store/singletons/processValues';

/** The phone number of the group's call centre in the current market. */
export const getCallCentreNumber = () =>
  CALL_CENTER_AT[processValues.countryCode === supportedCountryCodes.SA ? 'KSA' : 'UAE'];
