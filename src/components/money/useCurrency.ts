import { useSelector } from 'react-redux';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';

/** The currency of the market, as shown beside an amount. */
export function useCurrency() {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  return t(isSaudi ? 'Fee.SA' : 'Fee.AE');
}
