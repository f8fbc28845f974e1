import { PharmacyManager, UserManager } from './userManager';

afterEach(() => UserManager.getInstance().resetInstance());

test('a reset brings back the start of the run, but not the splash', () => {
  const manager = UserManager.getInstance();
  const atStart = { ...manager.values };
  manager.setReferrerCode('FRIEND');
  manager.setSentryLogoutEvent(false);
  manager.setWaitingStateForProduct('sku-1');
  manager.setSplashProcessed(true);

  UserManager.getInstance().resetInstance();

  expect(manager.values).toEqual({ ...atStart, isSplashProcessed: true });
});

test('a product is waited for until its request fails, however often it was asked for', () => {
  const manager = UserManager.getInstance();
  for (const sku of ['a', 'a', 'b']) manager.setWaitingStateForProduct(sku);
  manager.removeWaitingStateForStock('a');
  expect(['a', 'b'].map(manager.getWaitingStateForProduct)).toEqual([false, true]);
});

test('what is added to a list of the pharmacy isn’t there for the next person', () => {
  const pharmacy = PharmacyManager.getInstance();
  pharmacy.getCartErrorLogArray().push('a step');
  Object.assign(pharmacy.getIPaperItems(), { 31311: true });
  UserManager.getInstance().resetInstance();
  expect([pharmacy.getCartErrorLogArray(), pharmacy.getIPaperItems()]).toEqual([[], {}]);
});

test('leaflet products and the merged cart are emptied by a call without a value, and nothing else is', () => {
  const pharmacy = PharmacyManager.getInstance();
  pharmacy.setIPaperItems({ 31311: true });
  pharmacy.setIPaperItems();
  pharmacy.setMergeCartResponse({ cart_id: 'c1' });
  pharmacy.setMergeCartResponse();
  pharmacy.setCartId(undefined!);
  expect([pharmacy.getIPaperItems(), pharmacy.getMergeCartResponse(), pharmacy.getCartId()]).toEqual([
    {},
    {},
    undefined,
  ]);
});
