import { signIn, startApplication } from '../../../../testing/application';
import { careAtHome } from '../../../../testing/care';
import { loseAnswers } from '../../../../testing/paymentPage';
import { drawScreens } from '../../../../testing/screens';
import { store } from '@/base/store/handle';
import { ensureGuestToken } from '@/server/session/guestToken';
import { careCartItems } from '../data/cartRecord';
import { addToCareCart, readCareCart } from './careCart';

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

test('a service whose way into the cart got no answer is there once', async () => {
  await startApplication();
  await ensureGuestToken();
  loseAnswers('POST', '/homecare/cart/');
  await expect(addToCareCart({ hisid: 'HC1' })).rejects.toBeDefined();
  await addToCareCart({ hisid: 'HC1' });
  expect(careCartItems(store.getState())).toHaveLength(1);
});
