/*
 * Tests the list of saved products through the whole application: real screens and the real store,
 * with a simulated gateway behind them. Before each test a user signs in, saves two products and
 * opens the list, so every test starts from the same two rows. The tests then press buttons and
 * check what is on the screen, what the store holds for the cart, or which requests were sent.
 * Time moves on only when a test advances the clock, so a step that waits for requests has to be
 * followed by it.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { updateZone } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { quantityInCart } from '../../data/localCart';
import { addToCart, saveForLater } from '../../shared/cart';
import { setProductSaved, readSavedProducts } from '../../shared/savedProducts';
import { savedProductsPage } from '../routes';

// Jest lifts this call above the imports, so the factory loads the library's own mock itself
// rather than use an imported one.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/**
 * The setup saves zinc and iron; lenses is left to the test that needs it.
 */
const [zinc, iron, lenses] = ['21331', '21321', '622901'];
/**
 * The neighbouring screens render nothing, so the links and buttons that a test finds belong to
 * the list. Their names must match the routes to which the list navigates.
 */
const Empty = () => null;
const [home, otherScreen] = ['TabBar', 'ProductDetails'].map(
  name => ({ name, component: Empty }) as ScreenEntry,
);

/**
 * Each saved product has one link, so the number of links is the number of rows.
 */
const count = () => screen.queryAllByRole('link').length;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  // The order matters: the application and the guest token come first, then the screens, then the
  // sign-in, and the products are saved for that user before the list opens.
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([home!, savedProductsPage, otherScreen!]);
  await signIn('501000000');
  for (const sku of [zinc, iron]) await setProductSaved(sku, true);
  navigationRef.navigate('MyShoppingList');
  await advanceClock(1000);
});

test('a lens opens the page on which the user chooses its power, unless it already has one', async () => {
  await setProductSaved(lenses, true);
  // The suffix makes 62290102, a lens with the power -1.50 in its name. It can be moved at once,
  // whereas 622901 offers a choice of options.
  await setProductSaved(`${lenses}02`, true);
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: /^Move Okulia .*-1\.50 / })).toBeOnTheScreen();
  // The power is at the end of the name, which mustn't be cut off.
  expect(screen.getByText(/^Okulia .*-1\.50$/).props.numberOfLines).toBeUndefined();
  await press(/^Choose the options of/);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { sku: lenses } },
  });
});

test('a product that was moved to the cart has left the list, even if the answer was lost', async () => {
  loseResponses('DELETE', 'wishlist');
  await press(/^Move Omvita Zinc/);
  // Iron is the one row left, although the app never got the answer to its DELETE request.
  expect(count()).toBe(1);
  expect(quantityInCart(zinc)(store.getState())).toBe(1);
});

test('a product returns to the cart with its saved quantity, as far as the stock allows', async () => {
  const inCart = () => quantityInCart(zinc)(store.getState());
  await addToCart(zinc, 3);
  // Saving for later takes all 3 out of the cart, so the quantity must be 0 before the move back.
  await saveForLater([{ sku: zinc, qty: 3 }]);
  await advanceClock(1000);
  expect(inCart()).toBe(0);
  await press(/^Move Omvita Zinc/);
  expect(inCart()).toBe(3);

  await saveForLater([{ sku: zinc, qty: 3 }]);
  // With 3 saved and a stock of 2, the move adds 2. The list is read again first, so that the app
  // learns of the new stock.
  application.gateway.state.productChanges[zinc] = { stock: 2 };
  await readSavedProducts();
  await advanceClock(1000);
  await press(/^Move Omvita Zinc/);
  expect(inCart()).toBe(2);
});

test('a user can move several saved products to the cart, and the list stays if it can’t be read again', async () => {
  expect(count()).toBe(2);
  // One request whose path matches gets status 500, and later ones work again. Both rows must
  // still be there after the return.
  application.gateway.simulatedFailures.push({ path: 'wish', mode: 'fail', status: 500, times: 1, ms: 0 });
  const product = screen.getByRole('link', { name: /^Omvita Zinc/ });
  // The user accidentally presses twice.
  for (const _ of [1, 2]) await fireEvent.press(product);
  await advanceClock(500);
  const opened = navigationRef.getRootState()!.routes.map(({ name }) => name);
  // Two presses must open the product once, or going back would lead to the same page again.
  expect(opened).toEqual(['TabBar', 'MyShoppingList', 'ProductDetails']);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(count()).toBe(2);

  await press('Select');
  await press(/^Omvita Zinc/, 'checkbox');
  await press(/^Omvita Iron/, 'checkbox');
  await press(/^Move 2/);
  expect([zinc, iron].map(sku => quantityInCart(sku)(store.getState()))).toEqual([1, 1]);
  expect(screen.getByText('Your list is empty')).toBeOnTheScreen();
});

test('the list is read only once after a removal', async () => {
  // Empties the log in place, so that requests from the setup aren't counted.
  application.sent.length = 0;
  await press(/^Remove Omvita Zinc/);
  expect(count()).toBe(1);
  expect(application.sent.filter(line => /^GET .*wish/.test(line))).toHaveLength(1);
});

test('if a user moves several products to the cart, a message names the ones that aren’t available', async () => {
  // The stock changes at the gateway after the list was read, and the test doesn't read it again
  // before the move.
  application.gateway.state.productChanges[iron] = { stock: 0 };
  await press('Select');
  await press(/^Omvita Zinc/, 'checkbox');
  await press(/^Omvita Iron/, 'checkbox');
  await press(/^Move 2/);
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toMatch(/^Moved to your cart\. Omvita Iron.* isn’t available right now\.$/);
});

test('the list is read again after a change of address, to show the stock there', async () => {
  const countMovable = () => screen.queryAllByRole('button', { name: /^Move / }).length;
  expect(countMovable()).toBe(2);
  // Marks the end of the log, so that the reads made when the list opened are left out of the
  // count.
  const sentBefore = application.sent.length;
  await settleWithClock(sendRequest(updateZone, { params: { lat: 24.2, long: 55.7 } }));
  await advanceClock(1000);
  expect(application.sent.slice(sentBefore).filter(line => /^GET .*wish/.test(line))).toHaveLength(1);
  expect(countMovable()).toBe(2);
});
