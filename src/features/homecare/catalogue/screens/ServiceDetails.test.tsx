import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';
import { careScreens } from '../../routes';

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO', 'InformationView'].map(name => ({
  name,
  component: Elsewhere,
})) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await fetchFlagsFor('phone-1', 'AE');
  await drawScreens([...others, ...careScreens]);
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

test('a guest puts a service that needs a prescription into the cart, and it goes along into the account', async () => {
  await open('HC3');
  expect(screen.getByRole('header', { name: 'Vitamin drip' })).toBeOnTheScreen();
  await press('Add to cart');
  await press('I have a prescription');
  expect(inCarts()).toContainEqual([true, ['HC3']]);

  // What he saves is saved as soon as he has signed in for it.
  await press('Save Vitamin drip for later');
  expect(navigationRef.getCurrentRoute()?.name).toBe('LoginSSO');
  await signIn('501000007');
  await advanceClock(1500);
  expect(Object.values(application.gateway.state.savedServices)).toContainEqual(
    expect.arrayContaining(['HC3']),
  );
  await open('HC1');
  // He had HC1 in his own cart before.
  await press('Remove from cart');
  expect(inCarts()).toEqual([[false, ['HC4', 'HC13', 'HC3']]]);
});

test.each([
  ['HC25', 'Not available at your address'],
  ['HC26', 'No times available at the moment'],
])('%s can’t be booked, and the page says why', async (HISId, reason) => {
  await open(HISId);
  expect(screen.getByText(reason)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Add to cart' })).toBeDisabled();
});

test('where nobody tells the price at the address, the service’s own counts', async () => {
  application.gateway.troubles.push({ path: 'price', mode: 'fail', status: 500, times: 1, ms: 0 });
  await open('HC9');
  expect(screen.getByRole('button', { name: 'Add to cart' })).toBeEnabled();
});

test('two quick presses put a service into the cart once', async () => {
  await open('HC9');
  application.gateway.troubles.push({ path: 'homecare/cart', mode: 'late', status: 0, times: 1, ms: 500 });
  await press('Add to cart');
  await press('Add to cart');
  await advanceClock(2000);
  expect(inCarts()).toContainEqual([true, ['HC9']]);
});
