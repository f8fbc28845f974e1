import { useSelector } from 'react-redux';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { cartInfoSelector } from '../../data/localCart';
import { getCartFillers } from '../../data/otherCartRequests';
import { cartFillersSelector } from '../../data/selectors';

/**
 * Products that others buy together with those in the cart. While they are being read again, the last ones stay.
 * Without a delivery zone there are none.
 */
export function useCartFillers(isEnabled: boolean) {
  const cart = useSelector(cartInfoSelector);
  const skus = cart.map(({ sku }) => sku).join();
  const zone = useZone();
  useQuery(isEnabled && skus && zone ? { skus, zone } : null, params =>
    sendRequest(getCartFillers, { params }),
  );
  const fillers = useSelector(cartFillersSelector());
  return isEnabled && zone ? fillers : [];
}
