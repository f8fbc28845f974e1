import { useSelector } from 'react-redux';
import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCartFillers } from '../../data/aroundCart';
import { cartFillersSelector, cartInfoSelector } from '../../data/localCart';

/**
 * What others buy with the things in the cart. While the shop is asked anew it is what it has said before. Where it
 * delivers nothing there is none.
 */
export function useFillers(isWanted: boolean) {
  const cart = useSelector(cartInfoSelector);
  const skus = cart.map(({ sku }) => sku).join();
  const zone = useZone();
  useRead(isWanted && skus && zone ? { skus, zone } : null, params => ask(getCartFillers, { params }));
  const fillers = useSelector(cartFillersSelector);
  return isWanted && zone ? fillers : [];
}
