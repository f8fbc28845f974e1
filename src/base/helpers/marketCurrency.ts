import { CURRENCY, supportedCountryCodes } from '@/base/constants/app';
import { processValues } from '@/base/store/singletons/processValues';

/** The code of the money in which the market charges. */
export const marketCurrency = () =>
  processValues.countryCode === supportedCountryCodes.SA ? CURRENCY.SA : CURRENCY.AE;
