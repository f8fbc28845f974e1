import { signIn, startApplication } from '../../../../testing/application';
import { careAtHome } from '../../../../testing/care';
import { drawScreens } from '../../../../testing/screens';
import { store } from '@/base/store/handle';
import { ensureGuestToken } from '@/server/session/guestToken';
import { careCartItems } from '../data/cartRecord';
import { readCareCart } from './careCart';

const KHALID = '9715010000070';

test.each([
  ['their own', KHALID],
  ['a guest’s', undefined],
])('%s cart that is gone by now doesn’t hide the one that somebody has', async (_, userId) => {
  await startApplication();
  await ensureGuestToken();
  await drawScreens(careAtHome);
  await signIn('501000007');
  store.dispatch({ type: 'SET_HC_CART_INFO', data: { cartInfo: { cartId: 'gone' }, userId } });
  await readCareCart();
  expect(careCartItems(store.getState()).map(({ productId }) => productId)).toEqual(['HC1', 'HC4', 'HC13']);
});
