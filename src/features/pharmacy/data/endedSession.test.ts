import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { store } from '@/base/store/handle';
import { forgetUser } from '@/server/session/forgetUser';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addToCart, getCartInfoAPI } from '../shared/cart';
import { endedVisit, rememberVisit } from './endedVisit';
import { quantityInCart } from './localCart';

jest.mock('react-native-mmkv', () => require('../../../../testing/deviceFiles').storage);

const Home = () => null;
const [KHALID, MARIAM] = ['501000007', '501000000'];
const [magnesium, pens] = ['21311', '14411'];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await drawScreens([{ name: 'TabBar', component: Home }]);
  await forgetUser();
  await ensureGuestToken();
});

/** As when the server no longer knows the session. */
async function endSession() {
  await forgetUser({ keepsJourneys: true });
  await ensureGuestToken();
}
async function inCartOf(mobile: string) {
  await signIn(mobile);
  await advanceClock(1000);
  await getCartInfoAPI();
  return [magnesium, pens].map(sku => quantityInCart(sku)(store.getState()));
}

test('after an ended session only its patient finds the ended video visit again', async () => {
  await signIn(KHALID);
  rememberVisit({ appointmentId: 'v1', itemIds: pens });
  await endSession();
  expect(endedVisit(store.getState())).toBeUndefined();
  await signIn(MARIAM);
  expect(endedVisit(store.getState())).toBeUndefined();
  await endSession();
  await signIn(KHALID);
  expect(endedVisit(store.getState())).toMatchObject({ appointmentId: 'v1', itemIds: pens });
});

/** A guest signs in, and the session ends before the cart has been joined to their own. */
async function leaveGuestsCart(status = 500) {
  await addToCart(magnesium);
  application.gateway.troubles = [{ path: 'v2/merge', mode: 'fail', status, times: 99, ms: 0 }];
  await signIn(KHALID);
  await advanceClock(500);
  await endSession();
  application.gateway.troubles = [];
}

test.each([
  ['a server out of order', 500],
  ['a refused token', 401],
])('a guest’s cart that %s hasn’t joined comes to its person, and to nobody else', async (_, status) => {
  await leaveGuestsCart(status);
  expect(await inCartOf(MARIAM)).toEqual([0, 0]);
  await endSession();
  expect(await inCartOf(KHALID)).toEqual([1, 0]);
});

test('a cart that is joined too late shows to nobody after its person', async () => {
  await addToCart(magnesium);
  const trouble = { path: 'v2/merge', status: 500 };
  application.gateway.troubles = [{ ...trouble, mode: 'fail', times: 4, ms: 0 }];
  await signIn(KHALID);
  await advanceClock(15_000);
  application.gateway.troubles = [{ ...trouble, mode: 'late', times: 1, ms: 3000 }];
  void getCartInfoAPI();
  await advanceClock(500);
  await endSession();
  await advanceClock(5000);
  expect(quantityInCart(magnesium)(store.getState())).toBe(0);
});

test('a cart that a guest fills later isn’t lost when the one before is gone', async () => {
  await leaveGuestsCart();
  application.gateway.state.carts = {};
  await addToCart(pens);
  expect(await inCartOf(KHALID)).toEqual([0, 1]);
});
