import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';

function isInCart() {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.routes[tabs.index ?? 0]?.name === 'Cart';
}

/** Opens the cart. Until another tab is opened, purchases are reported as recommended by the advisor. */
export function navigateToCheckout() {
  const manager = UserManager.getInstance();
  manager.setIsReviveFlow(true);
  let wasInCart = false;
  const unsubscribe = navigationRef.addListener('state', () => {
    if (isInCart()) wasInCart = true;
    else if (wasInCart) {
      manager.setIsReviveFlow(false);
      unsubscribe();
    }
  });
  navigationRef.navigate('TabBar', { screen: 'Cart' }, { pop: true });
}
