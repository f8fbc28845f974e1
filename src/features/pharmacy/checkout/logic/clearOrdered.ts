import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { resetRxCart } from '../../data/aroundCart';
import { getCartInfoAPI } from '../../shared/cart';

/** Forgets the ordered cart, and reads the next one. */
export function clearOrdered() {
  store.dispatch(resetRxCart());
  store.dispatch(setCartQuantity(0));
  // Further purchases count neither as recommended by the skin advisor nor as found in the leaflet.
  const manager = UserManager.getInstance();
  manager.setIsReviveFlow(false);
  manager.setIPaperItems();
  manager.setIsUserOnCheckoutPage(false);
  manager.setCouponAnalyticsData({});
  // The home page differs for customers.
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  // Without an answer the id is removed, so that the next request finds the new cart.
  void getCartInfoAPI('').catch(() => store.dispatch(setCartId('')));
}
