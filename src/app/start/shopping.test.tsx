/*
 * Plays whole purchases in the running app against a simulated server, from filling the cart to
 * the order. Before each test the application is started anew with a chosen market and brought to
 * the home screen. The helpers then lead through cart, checkout and payment, and wait for a screen
 * or text after each step, because the app reacts asynchronously. In the end most tests compare
 * the server's state, that is, the orders placed and the products left in the carts, rather than
 * what the screen shows.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { addToCartAPI, addToCart } from '@/features/pharmacy/shared/cart';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { currentParams } from '../../../testing/routes';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { addPhoto, press, withinTopDialog } from '../../../testing/userActions';

// The library's own mock stands in for its native module, which doesn't exist in Jest. It is
// loaded inside the factory because Jest moves this call above the imports.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/**
 * Products are identified by strings here, since they are compared with the keys of the order
 * lines.
 */
const KHALID = '501000007';
const [magnesium, iron, amlodipine] = ['21311', '21321', '14111'];
const timeoutOption = { timeout: 5000 };
/**
 * Repeats the check until the route has this name. The limit of 5000 ms replaces the testing
 * library's shorter default, as a step can include several requests.
 */
const expectScreen = (name: string) => waitFor(() => expect(currentRouteName()).toBe(name), timeoutOption);
const findText = (text: string | RegExp) => screen.findByText(text, {}, timeoutOption);

/**
 * Assigned anew before each test, so the helpers below read the simulated server of the current
 * test.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  // Uploads get a tiny blob of the right type, so no picture file has to be read.
  jest.spyOn(fileContent, 'forForm').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  application = await startApplication();
  // The market is chosen before the run starts; otherwise the app would stop at the choice of
  // country instead of reaching home. The 3000 ms take it past the splash screen.
  chooseMarket();
  await startRun();
  await advanceClock(3000);
  await expectScreen('home');
});

async function openCart() {
  // Navigation from outside a component changes React state, so `act` lets the screens render
  // before the test goes on.
  await act(() => navigationRef.navigate('TabBar', { screen: 'Cart' }));
  await expectScreen('Cart');
}
async function openCheckout() {
  await press('Checkout');
  // Other buyers’ products are suggested once.
  await findText('You may also like');
  // The dialog has a Checkout button as well as the cart below it, so the search is limited to the
  // dialog.
  await press('Checkout', 'button', withinTopDialog());
  await expectScreen('EPharmacyCheckout');
}
async function checkOutWithCash() {
  await openCheckout();
  await payInCash();
}
/**
 * Expects the checkout to be open already, so tests that get there without the suggestions can use
 * it too.
 */
async function payInCash() {
  await press(/^Cash on delivery/, 'radio');
  const button = await screen.findByRole('button', { name: 'Place order' }, timeoutOption);
  // Pressing a disabled button would have no effect, and the failure would only show later as a
  // missing confirmation.
  await waitFor(() => expect(button).toBeEnabled());
  await press('Place order');
  await findText('Thank you for your order');
}
/** The products that were ordered, and those that are still in the cart. */
const getOrdersAndCart = () => {
  // The first part has one entry per order, with quantities by product. The second lists the
  // products in all carts together, including a guest's. One order of two products that leaves
  // nothing behind gives `[[{ 21311: 1, 14111: 1 }], []]`.
  const { placedOrders, carts } = application.gateway.state;
  const skusInCart = Object.values(carts).flatMap(({ lines }) => Object.keys(lines));
  return [placedOrders.map(({ lines }) => lines), skusInCart];
};

test('a buyer orders a medicine with a photo of the prescription', async () => {
  await signIn(KHALID);
  await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  // Waiting for this text makes sure that the photo has been taken into account before the
  // checkout starts.
  await findText('Your prescription goes with this order.');
  await checkOutWithCash();
  expect(getOrdersAndCart()).toEqual([[{ [magnesium]: 1, [amlodipine]: 1 }], []]);
});

test('a medicine that is added later needs a prescription, unless the buyer says that it is on the same one', async () => {
  await signIn(KHALID);
  await addToCart(amlodipine);
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await findText('Your prescription goes with this order.');
  // Added after the photo, so the prescription isn't assumed to cover this medicine.
  await addToCart('14211');
  await findText(/^We still need the prescription for/);
  // This press leads to the question about the prescription and not to the suggestions, which is
  // why `openCheckout` isn't used here.
  await press('Checkout');
  await press('It’s on the same prescription');
  await expectScreen('EPharmacyCheckout');
  await payInCash();
  // The key 14211 is written as a number, but JavaScript turns it into a string, like the keys
  // that come from constants.
  expect(getOrdersAndCart()).toEqual([[{ [amlodipine]: 1, 14211: 1 }], []]);
});

test('a new page of the prescription covers the medicines that had none, and after its deletion they need one again', async () => {
  await signIn(KHALID);
  await addToCart(amlodipine);
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await addToCart('14211');
  await findText(/^We still need the prescription for/);
  // The second page is added while one medicine is still uncovered, and the text changes from the
  // request to the confirmation.
  await addPhoto('Add another page', 'emirates-id-back');
  await findText('Your prescription goes with this order.');
  await press('Delete Document 1');
  expect(await findText(/^We still need the prescription for: Cardelio[^:]*tablets$/)).toBeOnTheScreen();
});

test('an open cart page is updated when a visit has ended without a prescription', async () => {
  await addToCart('14411');
  await openCart();
  await act(() => navigationRef.navigate('TabBar', { screen: 'Home' }));
  await expectScreen('home');
  // The outer `Cart` is the tab, the inner one the screen within it, which receives the parameter.
  const params = { screen: 'Cart', params: { isDoctorIntentGiven: false } } as const;
  // With `pop` the navigator returns to the existing page instead of adding another, so the page
  // has to react to parameters that change while it is mounted.
  await act(() => navigationRef.navigate('TabBar', { screen: 'Cart', params }, { pop: true }));
  expect(await findText(/^There is no prescription from your visit yet/)).toBeOnTheScreen();
});

test('a guest with a prescription signs in to order, and keeps the products of both carts', async () => {
  await signIn(KHALID);
  // This product goes into the account's cart. After the logout, the guest token starts a second
  // cart, so there are two to combine later.
  await addToCart(iron);
  await logoutProcess();
  await ensureGuestToken();
  await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await addPhoto('Upload prescription', 'emirates-id-front');
  await press('Log in or sign up');
  // Signing in with the code is enough to order.
  await expectScreen('LoginScreen');
  // The sign-in is told its purpose, and the buyer comes back to the cart afterwards.
  expect(currentParams<'LoginSSO'>()).toMatchObject({ loginFor: 'PHARMACY_CHECKOUT' });
  await signIn(KHALID);
  await expectScreen('Cart');
  // Chooses to keep both carts. The order then has the iron from the account and the two products
  // the guest added.
  await press('Everything');
  await checkOutWithCash();
  expect(getOrdersAndCart()).toEqual([[{ [iron]: 1, [magnesium]: 1, [amlodipine]: 1 }], []]);
});

test('where guests can open the checkout, they sign in to order, and keep their choices', async () => {
  await signIn(KHALID);
  await addToCart(iron);
  await logoutProcess();
  await ensureGuestToken();
  const value = { guest_checkout_enabled: true };
  // This only changes the server's side. The app learns of the flag through the fetch in the next
  // step, which therefore comes before the cart is opened.
  application.gateway.state.flags.ae_app_common = { enabled: true, value };
  await fetchFlagsFor('somebody', 'AE');
  await addToCart(magnesium);
  await openCart();
  await openCheckout();
  await press('Leave it at the door', 'checkbox');
  await press('Log in or sign up');
  await expectScreen('LoginScreen');
  await signIn(KHALID);
  // The sign-in was started from the checkout, so it leads back there and not to the cart.
  await expectScreen('EPharmacyCheckout');
  await press('Everything');
  await payInCash();
  expect(getOrdersAndCart()).toEqual([[{ [iron]: 1, [magnesium]: 1 }], []]);
  const [placedOrder] = application.gateway.state.placedOrders;
  // For arrays `toMatchObject` also compares the length, so the order must have exactly this one
  // instruction, chosen while the buyer was still a guest.
  expect(placedOrder!.instructions).toMatchObject([{ instructions: 'Leave it at the door' }]);
});

test('a buyer who looks at a suggested product returns to the cart, not to the suggestions', async () => {
  await signIn(KHALID);
  await addToCart(magnesium);
  await openCart();
  await press('Checkout');
  await findText('You may also like');
  await press(/^Add Sandovi Face fluid/, 'button', withinTopDialog());
  // The buyer can add more of the same product.
  await withinTopDialog().findByRole('button', { name: /^One more/ }, timeoutOption);
  // The product's button and its link are told apart by role: the button adds it to the cart, the
  // link opens its page.
  await press(/^Sandovi Face fluid/, 'link', withinTopDialog());
  await expectScreen('ProductDetails');
  await act(() => navigationRef.goBack());
  await expectScreen('Cart');
  // `queryByText` returns null where `findByText` would throw, so it can prove that the dialog is
  // gone.
  expect(screen.queryByText('You may also like')).toBeNull();
});
