import { store } from '@/base/store/handle';
import { setCartQuantity } from '@/server/network/featureCommands';
import { resetRxCart } from '../../data/aroundCart';
import { localCart } from '../../data/localCart';
import { readCart } from '../../shared/cart';

/** The cart was ordered, and its prescription with it. What is in the next one its server knows. */
export function clearOrdered() {
  store.dispatch(resetRxCart());
  store.dispatch(localCart.setRxUri([]));
  store.dispatch(localCart.setPomErxId(null));
  store.dispatch(setCartQuantity(0));
  void readCart('').catch(() => {
    // It is read when somebody next opens it.
  });
}
