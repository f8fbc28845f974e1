import { fireEvent, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { updateZone } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/wrapper';
import { ensureGuestToken } from '@/server/session/guestToken';
import { quantityInCart } from '../../data/localCart';
import { addToCart, saveForLater } from '../../shared/cart';
import { keepProduct, readSaved } from '../../shared/savedProducts';
import { savedPage } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const [zinc, iron, lenses] = ['21331', '21321', '622901'];
const Empty = () => null;
const [home, elsewhere] = ['TabBar', 'ProductDetails'].map(
  name => ({ name, component: Empty }) as ScreenEntry,
);

const count = () => screen.queryAllByRole('link').length;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await drawScreens([home!, savedPage, elsewhere!]);
  await signIn('501000000');
  for (const sku of [zinc, iron]) await keepProduct(sku, true);
  navigationRef.navigate('MyShoppingList');
  await advanceClock(1000);
});

test('lenses get their power on their page, before they go to the cart, unless they have it already', async () => {
  await keepProduct(lenses, true);
  await keepProduct(`${lenses}02`, true);
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: /^Move Okulia .*-1\.50 / })).toBeOnTheScreen();
  await press(/^Choose the options of/);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { sku: lenses } },
  });
});

test('what has gone to the cart has left the list, also when the answer got lost', async () => {
  loseResponses('DELETE', 'wishlist');
  await press(/^Move Omvita Zinc/);
  expect(count()).toBe(1);
  expect(quantityInCart(zinc)(store.getState())).toBe(1);
});

test('as many go back to the cart as were saved from it, if there are still as many', async () => {
  const inCart = () => quantityInCart(zinc)(store.getState());
  await addToCart(zinc, 3);
  await saveForLater([{ sku: zinc, qty: 3 }]);
  await advanceClock(1000);
  expect(inCart()).toBe(0);
  await press(/^Move Omvita Zinc/);
  expect(inCart()).toBe(3);

  await saveForLater([{ sku: zinc, qty: 3 }]);
  application.gateway.state.wareChanges[zinc] = { stock: 2 };
  await readSaved();
  await advanceClock(1000);
  await press(/^Move Omvita Zinc/);
  expect(inCart()).toBe(2);
});

test('what is saved goes to the cart together, and the list stays when it can’t be read again', async () => {
  expect(count()).toBe(2);
  application.gateway.troubles.push({ path: 'wish', mode: 'fail', status: 500, times: 1, ms: 0 });
  const product = screen.getByRole('link', { name: /^Omvita Zinc/ });
  // An unsteady finger taps twice.
  for (const _ of [1, 2]) await fireEvent.press(product);
  await advanceClock(500);
  const opened = navigationRef.getRootState()!.routes.map(({ name }) => name);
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

test('after a removal the list is read once', async () => {
  application.sent.length = 0;
  await press(/^Remove Omvita Zinc/);
  expect(count()).toBe(1);
  expect(application.sent.filter(line => /^GET .*wish/.test(line))).toHaveLength(1);
});

test('of what goes to the cart together, the shop names what can’t be had', async () => {
  application.gateway.state.wareChanges[iron] = { stock: 0 };
  await press('Select');
  await press(/^Omvita Zinc/, 'checkbox');
  await press(/^Omvita Iron/, 'checkbox');
  await press(/^Move 2/);
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toMatch(/^Moved to your cart\. Omvita Iron.* isn’t available right now\.$/);
});

test('the list shows what is in stock for the address, also after a change of it', async () => {
  const stays = () => screen.queryAllByRole('button', { name: /^Move / }).length;
  expect(stays()).toBe(2);
  const asked = application.sent.length;
  await settleWithClock(sendRequest(updateZone, { params: { lat: 24.2, long: 55.7 } }));
  await advanceClock(1000);
  expect(application.sent.slice(asked).filter(line => /^GET .*wish/.test(line))).toHaveLength(1);
  expect(stays()).toBe(2);
});
