import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { resetRxCart } from '../../data/aroundCart';
import { forgetPrescription } from '../../data/cart';
import { getCartInfoAPI } from '../../shared/cart';

/** The cart was ordered, and its prescription with it. What is in the next one its server knows. */
export function clearOrdered() {
  store.dispatch(resetRxCart());
  forgetPrescription();
  store.dispatch(setCartQuantity(0));
  // What is bought next has nothing to do with the skin advisor any more, and pages greet a customer otherwise.
  UserManager.getInstance().setIsReviveFlow(false);
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  // Without an answer the next look asks for whatever cart there is then: this one is spent.
  void getCartInfoAPI('').catch(() => store.dispatch(setCartId('')));
}
