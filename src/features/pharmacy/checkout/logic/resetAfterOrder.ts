import { UserManager } from '@/base/store/singletons/userManager';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { store } from '@/base/store/store';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { resetRxCart } from '../../data/otherCartRequests';
import { getCartInfoAPI } from '../../shared/cart';

/** Removes the ordered cart from this device, and reads the next one. */
export function resetAfterOrder() {
  store.dispatch(resetRxCart());
  store.dispatch(setCartQuantity(0));
  // Later purchases don't count as recommended by the skin advisor, or as found in the leaflet.
  const manager = UserManager.getInstance();
  manager.setIsReviveFlow(false);
  manager.setIPaperItems();
  manager.setIsUserOnCheckoutPage(false);
  manager.setCouponAnalyticsData({});
  // The home screen has other content for users who have ordered.
  store.dispatch(contentCacheCreators.clearHomeCMSData());
  // If the request fails, the id is removed, so that the next request finds the new cart.
  void getCartInfoAPI('').catch(() => store.dispatch(setCartId('')));
}
