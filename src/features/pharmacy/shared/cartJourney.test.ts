/*
 * Signs a guest out, remembers a cart page and a care slot in the shared store, signs in again and
 * checks where the app lands. The journey is added once, after the application has started, and
 * all cases use it.
 */
import { navigationRef } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { cartJourney } from './cartJourney';

const cart = { name: 'TabBar', params: { screen: 'Cart' } };

beforeAll(async () => {
  await startApplication();
  addJourney(cartJourney);
});

// Only “Cart” together with isFromHomecare leads to HCCart. With “MyCart” the flag has no effect
// on the route.
test.each([
  ['MyCart', {}, cart],
  // The user has abandoned an earlier sign-in for care at home.
  ['MyCart', { isFromHomecare: true }, cart],
  ['Cart', {}, cart],
  ['Cart', { isFromHomecare: true, isFromLogin: false }, { name: 'HCCart' }],
])('a guest who leaves “%s” %j to sign in gets back to that cart, once', async (page, slot, expected) => {
  await openRoutes('TabBar', 'HCCart', 'LoginSSO');
  await logoutProcess();
  navigationRef.navigate('LoginSSO');
  store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({ page }));
  store.dispatch(sessionCreators.setHomecareSlot(slot));
  await signIn('501000000');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()).toMatchObject(expected);
  // A page left in the store would keep the journey pending, and a slot left there could send a
  // later “Cart” to HCCart.
  expect(cartJourney.isPending()).toBe(false);
  expect(store.getState().app.AppReducer.userData.homecareSlotDetail).toEqual({});
});
