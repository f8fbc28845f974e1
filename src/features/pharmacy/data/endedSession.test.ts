/*
 * Checks that what a patient leaves behind when a session ends comes back to that patient and to
 * nobody else. This concerns an ended video visit and a guest's cart that wasn't merged yet. The
 * tests run the application against a simulated server, whose failures they set by path, and move
 * the clock by hand.
 */
import { store } from '@/base/store/store';
import { forgetUser } from '@/server/session/forgetUser';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { addToCart, getCartInfoAPI } from '../shared/cart';
import { endedVisit, rememberVisit } from './endedVisit';
import { quantityInCart } from './localCart';

// Jest moves this call above the imports, so the factory has to load its replacement with
// `require`.
jest.mock('react-native-mmkv', () => require('../../../../testing/deviceFiles').storage);

const Home = () => null;
/**
 * The mobile numbers with which two different patients sign in.
 */
const [KHALID, MARIAM] = ['501000007', '501000000'];
const [magnesium, pens] = ['21311', '14411'];

let application: Awaited<ReturnType<typeof startApplication>>;
// Each test begins as a guest with a token, since some fill a cart before anybody signs in.
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }]);
  await forgetUser();
  await ensureGuestToken();
});

/** Ends the session as if the server no longer knew it. */
async function endSession() {
  await forgetUser({ keepsJourneys: true });
  await ensureGuestToken();
}
/**
 * Returns the quantities in the order magnesium, pens: [1, 0] is one pack of magnesium and no
 * pens.
 */
async function quantitiesInCartOf(mobile: string) {
  await signIn(mobile);
  await advanceClock(1000);
  await getCartInfoAPI();
  return [magnesium, pens].map(sku => quantityInCart(sku)(store.getState()));
}

test('after an ended session, only the same patient finds the ended video visit again', async () => {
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

/** A guest signs in, and the session ends before their cart is merged into their own. */
async function endSessionBeforeMerge(status = 500) {
  await addToCart(magnesium);
  // With 99 failures, repeated attempts to merge fail too, until the list is emptied below.
  application.gateway.simulatedFailures = [{ path: 'v2/merge', mode: 'fail', status, times: 99, ms: 0 }];
  await signIn(KHALID);
  await advanceClock(500);
  await endSession();
  application.gateway.simulatedFailures = [];
}

test.each([
  ['a server out of order', 500],
  ['a refused token', 401],
])(
  'if %s prevents the merge of a guest’s cart, only that person gets its products later',
  async (_, status) => {
    await endSessionBeforeMerge(status);
    // The other patient signs in first: a cart kept for whoever comes next would give [1, 0] here.
    expect(await quantitiesInCartOf(MARIAM)).toEqual([0, 0]);
    await endSession();
    expect(await quantitiesInCartOf(KHALID)).toEqual([1, 0]);
  },
);

test('a cart that is merged after the session has ended isn’t shown to anybody else', async () => {
  await addToCart(magnesium);
  const trouble = { path: 'v2/merge', status: 500 };
  application.gateway.simulatedFailures = [{ ...trouble, mode: 'fail', times: 4, ms: 0 }];
  await signIn(KHALID);
  await advanceClock(15_000);
  // The next merge succeeds, but its answer takes 3 seconds. The session ends after half a second,
  // so the answer arrives during the 5 seconds that follow.
  application.gateway.simulatedFailures = [{ ...trouble, mode: 'late', times: 1, ms: 3000 }];
  // Not awaited, because the session must end while this request is still under way.
  void getCartInfoAPI();
  await advanceClock(500);
  await endSession();
  await advanceClock(5000);
  expect(quantityInCart(magnesium)(store.getState())).toBe(0);
});

test('a cart that a guest fills later isn’t lost if the earlier one no longer exists', async () => {
  await endSessionBeforeMerge();
  // The server forgets the first cart, so only the pens that were added afterwards can be merged.
  application.gateway.state.carts = {};
  await addToCart(pens);
  expect(await quantitiesInCartOf(KHALID)).toEqual([0, 1]);
});
