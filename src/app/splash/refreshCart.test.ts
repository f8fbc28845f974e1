/*
 * Fills a guest's cart, signs a user in without any cart step after it, and then runs refreshCart,
 * as at the next start. The quantity of 2 must be found both in the store and through
 * getCartInfoAPI.
 */
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { quantityInCart } from '@/features/pharmacy/data/localCart';
import { addToCart, getCartInfoAPI } from '@/features/pharmacy/shared/cart';
import { ensureGuestToken } from '@/server/session/guestToken';
import { openSession, startApplication } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { refreshCart } from './refreshCart';

test('a guest’s cart is still there after a start, also if the last run ended right after the sign-in', async () => {
  await startApplication();
  await ensureGuestToken();
  await addToCart('21331', 2);
  await openSession('501000000');
  const userId = '9715010000000';
  // With a userId in the store, refreshCart reads the cart whether or not there is a cart id.
  store.dispatch(set.setLoggedInUserData({ ...emptyLoggedInUser, userId, primaryUserId: userId }));
  await settleWithClock(refreshCart());
  expect(quantityInCart('21331')(store.getState())).toBe(2);
  await expect(getCartInfoAPI()).resolves.toMatchObject({ total_quantity: 2 });
});
