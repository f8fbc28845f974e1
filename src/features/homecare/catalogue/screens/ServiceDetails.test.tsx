import { act, screen } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { careScreens } from '../../routes';

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'LoginSSO', 'InformationView'].map(name => ({
  name,
  component: OtherScreen,
})) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await fetchFlagsFor('phone-1', 'AE');
  await renderScreens([...otherScreens, ...careScreens]);
});

async function open(HISId: string) {
  navigationRef.navigate('ServiceDetails', { HISId });
  await advanceClock(1500);
}
const inCarts = () =>
  Object.values(application.gateway.state.careCarts).map(({ owner, entries }) => [
    owner.includes('guest'),
    entries.map(({ serviceId }) => serviceId),
  ]);

test('a guest adds a service that needs a prescription to the cart, which joins the account’s cart after the sign-in', async () => {
  await open('HC3');
  expect(screen.getByRole('header', { name: 'Vitamin drip' })).toBeOnTheScreen();
  await press('Add to cart');
  await press('I have a prescription');
  expect(inCarts()).toContainEqual([true, ['HC3']]);

  // A service that a guest saves is saved as soon as they have signed in.
  await press('Save Vitamin drip for later');
  expect(navigationRef.getCurrentRoute()?.name).toBe('LoginSSO');
  await signIn('501000007');
  await advanceClock(1500);
  expect(Object.values(application.gateway.state.savedServices)).toContainEqual(
    expect.arrayContaining(['HC3']),
  );
  await open('HC1');
  // The account's cart contained HC1 before.
  await press('Remove from cart');
  expect(inCarts()).toEqual([[false, ['HC4', 'HC13', 'HC3']]]);
});

test.each([
  ['HC25', 'Not available at your address'],
  ['HC26', 'No times available at the moment'],
])('%s can’t be booked, and the screen says why', async (HISId, reason) => {
  await open(HISId);
  expect(screen.getByText(reason)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Add to cart' })).toBeDisabled();
});

test('if the price at the address can’t be read, the service’s general price is used', async () => {
  application.gateway.simulatedFailures.push({ path: 'price', mode: 'fail', status: 500, times: 1, ms: 0 });
  await open('HC9');
  expect(screen.getByRole('button', { name: 'Add to cart' })).toBeEnabled();
});

test.each([
  ['at the address', 0],
  ['in general, if the price at the address can’t be read', 1],
])('a sale price of "0.00" means that there is no reduction: %s', async (_, times) => {
  type Priced = { price?: object };
  const withEmptySalePrice = <Price extends object>(price: Price) => ({ ...price, salesPrice: '0.00' });
  changeResponses<{ response: { data: object[] } }>('search/v1/prices', ({ response }) => ({
    response: { data: response.data.map(withEmptySalePrice) },
  }));
  changeResponses<{ response: Priced[] }>('search/v1/services/', ({ response }) => ({
    response: response.map(service => ({ ...service, price: withEmptySalePrice(service.price!) })),
  }));
  application.gateway.simulatedFailures.push({ path: 'price', mode: 'fail', status: 500, times, ms: 0 });
  await open('HC9');
  expect(screen.getByText(/^AED\s95$/)).toBeOnTheScreen();
});

test('a patient who returns days later reads the next free time', async () => {
  await open('HC9');
  const { children } = screen.getByText(/^Available: /).props as { children: string };
  const previousDate = new RegExp(/\d+ \w+/.exec(children)![0]);
  jest.setSystemTime(Date.now() + 3 * 24 * 60 * 60_000);
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1500);
  expect(screen.getByText(/^Available: /)).not.toHaveTextContent(previousDate);
});

test('two quick presses add a service to the cart once', async () => {
  await open('HC9');
  application.gateway.simulatedFailures.push({
    path: 'homecare/cart',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 500,
  });
  await press('Add to cart');
  await press('Add to cart');
  await advanceClock(2000);
  expect(inCarts()).toContainEqual([true, ['HC9']]);
});
