import { act, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { addPhoto, press, withinTopDialog } from '../../../testing/userActions';
import { currentParams } from '../../../testing/routes';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { addToCartAPI, addToCart } from '@/features/pharmacy/shared/cart';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const KHALID = '501000007';
const [magnesium, iron, amlodipine] = ['21311', '21321', '14111'];
const patience = { timeout: 5000 };
const arrives = (name: string) => waitFor(() => expect(currentRouteName()).toBe(name), patience);
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  jest.spyOn(fileContent, 'toFormDataValue').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  application = await startApplication();
  chooseMarket();
  await startRun();
  await advanceClock(3000);
  await arrives('home');
});

async function openCart() {
  await act(() => navigationRef.navigate('TabBar', { screen: 'Cart' }));
  await arrives('Cart');
}
async function openCheckout() {
  await press('Checkout');
  // What others add is shown once.
  await says('You may also like');
  await press('Checkout', 'button', withinTopDialog());
  await arrives('EPharmacyCheckout');
}
async function payInCash() {
  await openCheckout();
  await order();
}
async function order() {
  await press(/^Cash on delivery/, 'radio');
  const button = await screen.findByRole('button', { name: 'Place order' }, patience);
  await waitFor(() => expect(button).toBeEnabled());
  await press('Place order');
  await says('Thank you for your order');
}
/** What was ordered, and what is still in the cart. */
const inTheEnd = () => {
  const { placedOrders, carts } = application.gateway.state;
  const left = Object.values(carts).flatMap(({ lines }) => Object.keys(lines));
  return [placedOrders.map(({ lines }) => lines), left];
};

test('a medicine is ordered with a photo of its prescription', async () => {
  await signIn(KHALID);
  await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await says('Your prescription goes with this order.');
  await payInCash();
  expect(inTheEnd()).toEqual([[{ [magnesium]: 1, [amlodipine]: 1 }], []]);
});

test('a medicine that comes later isn’t ordered on another’s prescription, unless it is on it', async () => {
  await signIn(KHALID);
  await addToCart(amlodipine);
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await says('Your prescription goes with this order.');
  await addToCart('14211');
  await says(/^We still need the prescription for/);
  await press('Checkout');
  await press('It’s on the same prescription');
  await arrives('EPharmacyCheckout');
  await order();
  expect(inTheEnd()).toEqual([[{ [amlodipine]: 1, 14211: 1 }], []]);
});

test('a page is for the medicines that lacked one, so without it they lack one again', async () => {
  await signIn(KHALID);
  await addToCart(amlodipine);
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await addToCart('14211');
  await says(/^We still need the prescription for/);
  await addPhoto('Add another page', 'emirates-id-back');
  await says('Your prescription goes with this order.');
  await press('Delete Document 1');
  expect(await says(/^We still need the prescription for: Cardelio[^:]*tablets$/)).toBeOnTheScreen();
});

test('a cart that was opened before hears of a visit without a prescription', async () => {
  await addToCart('14411');
  await openCart();
  await act(() => navigationRef.navigate('TabBar', { screen: 'Home' }));
  await arrives('home');
  const params = { screen: 'Cart', params: { isDoctorIntentGiven: false } } as const;
  await act(() => navigationRef.navigate('TabBar', { screen: 'Cart', params }, { pop: true }));
  expect(await says(/^There is no prescription from your visit yet/)).toBeOnTheScreen();
});

test('a guest with a prescription signs in to order, and keeps what was in both carts', async () => {
  await signIn(KHALID);
  await addToCart(iron);
  await logoutProcess();
  await ensureGuestToken();
  await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await press('Log in or sign up');
  // The code alone is enough to order.
  await arrives('LoginScreen');
  expect(currentParams<'LoginSSO'>()).toMatchObject({ loginFor: 'PHARMACY_CHECKOUT' });
  await signIn(KHALID);
  await arrives('Cart');
  await press('Everything');
  await payInCash();
  expect(inTheEnd()).toEqual([[{ [iron]: 1, [magnesium]: 1, [amlodipine]: 1 }], []]);
});

test('where guests see the checkout, they sign in to order, and what they have chosen there stays', async () => {
  await signIn(KHALID);
  await addToCart(iron);
  await logoutProcess();
  await ensureGuestToken();
  const value = { guest_checkout_enabled: true };
  application.gateway.state.flags.ae_app_common = { enabled: true, value };
  await fetchFlagsFor('somebody', 'AE');
  await addToCart(magnesium);
  await openCart();
  await openCheckout();
  await press('Leave it at the door', 'checkbox');
  await press('Log in or sign up');
  await arrives('LoginScreen');
  await signIn(KHALID);
  await arrives('EPharmacyCheckout');
  await press('Everything');
  await order();
  expect(inTheEnd()).toEqual([[{ [iron]: 1, [magnesium]: 1 }], []]);
  const [placed] = application.gateway.state.placedOrders;
  expect(placed!.instructions).toMatchObject([{ instructions: 'Leave it at the door' }]);
});

test('a look at what others add leads back to the cart, not to the offer', async () => {
  await signIn(KHALID);
  await addToCart(magnesium);
  await openCart();
  await press('Checkout');
  await says('You may also like');
  await press(/^Add Sandovi Face fluid/, 'button', withinTopDialog());
  // One may want more of it.
  await withinTopDialog().findByRole('button', { name: /^One more/ }, patience);
  await press(/^Sandovi Face fluid/, 'link', withinTopDialog());
  await arrives('ProductDetails');
  await act(() => navigationRef.goBack());
  await arrives('Cart');
  expect(screen.queryByText('You may also like')).toBeNull();
});
