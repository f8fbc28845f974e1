import { CURRENCY, supportedCountryCodes } from '@/base/constants/app';
import { processValues } from '@/base/store/singletons/processValues';

/** The code of the market's currency. */
export const getMarketCurrency = () =>
  processValues.countryCode === supportedCountryCodes.SA ? CURRENCY.SA : CURRENCY.AE;
