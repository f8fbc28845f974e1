import { getMarket } from '@/base/constants/markets';

/** The code of the market's currency. */
export const getMarketCurrency = () => getMarket().currency;
