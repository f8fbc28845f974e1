import { useSelector } from 'react-redux';
import { getMarket } from '@/base/constants/markets';
import { currentMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';

/** The currency of the market, as shown beside an amount. */
export function useCurrency() {
  const t = useText();
  return t(getMarket(useSelector(currentMarket)).currencyName);
}
