import { UserManager } from './userManager';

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
