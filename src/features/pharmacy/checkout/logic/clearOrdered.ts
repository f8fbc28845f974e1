import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { resetRxCart } from '../../data/aroundCart';
import { forgetPrescription } from '../../data/cart';
import { getCartInfoAPI } from '../../shared/cart';
import type { ShopOrder } from './order';

/** Forgets the ordered cart and its prescription, and reads the next cart. */
export function clearOrdered({ erxId }: ShopOrder) {
  store.dispatch(resetRxCart());
  // The next cart can have one of its own already, if a bank has taken its time over this order.
  if (erxId === store.getState().epharmacyReducer.cartReducer.pomErxId) forgetPrescription();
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
