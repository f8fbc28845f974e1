import { useSelector } from 'react-redux';
import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCartFillers } from '../../data/aroundCart';
import { cartInfoSelector } from '../../data/localCart';

/** What others buy with the things in the cart. */
export function useFillers(isWanted: boolean) {
  const cart = useSelector(cartInfoSelector);
  const skus = cart.map(({ sku }) => sku).join();
  const zone = useZone();
  const read = useRead(isWanted && skus && zone ? { skus, zone } : null, params =>
    ask(getCartFillers, { params }),
  );
  return read.data ?? [];
}
