/*
 * Checks that both exported names share one set of values, that a reset brings back fresh ones,
 * and how setters treat a missing value.
 */
import { PharmacyManager, UserManager } from './userManager';

// The manager outlives each test, so its values would leak into the next one; `isSplashProcessed`
// still does, because a reset keeps it.
afterEach(() => UserManager.getInstance().resetInstance());

test('a reset restores the initial values, except that the splash stays processed', () => {
  const manager = UserManager.getInstance();
  // A copy is needed: a reset changes `values` in place, so a mere reference would be compared
  // with itself.
  const atStart = { ...manager.values };
  manager.setReferrerCode('FRIEND');
  manager.setSentryLogoutEvent(false);
  manager.setWaitingStateForProduct('sku-1');
  manager.setSplashProcessed(true);

  UserManager.getInstance().resetInstance();

  expect(manager.values).toEqual({ ...atStart, isSplashProcessed: true });
});

test('a product stays in the waiting state until its request fails, even if it was requested twice', () => {
  const manager = UserManager.getInstance();
  for (const sku of ['a', 'a', 'b']) manager.setWaitingStateForProduct(sku);
  manager.removeWaitingStateForStock('a');
  expect(['a', 'b'].map(manager.getWaitingStateForProduct)).toEqual([false, true]);
});

test('items that were added to a list of the pharmacy are gone after a reset', () => {
  const pharmacy = PharmacyManager.getInstance();
  pharmacy.getCartErrorLogArray().push('a step');
  // The getter returns the stored record itself, so this changes the manager's data without a
  // setter.
  Object.assign(pharmacy.getIPaperItems(), { 31311: true });
  UserManager.getInstance().resetInstance();
  expect([pharmacy.getCartErrorLogArray(), pharmacy.getIPaperItems()]).toEqual([[], {}]);
});

test('calling a setter without a value only resets the leaflet products and the merged cart', () => {
  const pharmacy = PharmacyManager.getInstance();
  pharmacy.setIPaperItems({ 31311: true });
  pharmacy.setIPaperItems();
  pharmacy.setMergeCartResponse({ cart_id: 'c1' });
  pharmacy.setMergeCartResponse();
  // `cartId` isn't marked `isOptional`, so undefined is stored as it is and doesn't become the
  // initial null.
  pharmacy.setCartId(undefined!);
  expect([pharmacy.getIPaperItems(), pharmacy.getMergeCartResponse(), pharmacy.getCartId()]).toEqual([
    {},
    {},
    undefined,
  ]);
});
