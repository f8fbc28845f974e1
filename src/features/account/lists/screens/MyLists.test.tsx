import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { ServiceRow } from '@/features/homecare/shared/ServiceRow';
import { useServices } from '@/features/homecare/shared/useServices';
import { cartQuantitySelector } from '@/features/pharmacy/data/localCart';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { MyLists } from './MyLists';

const Home = () => <Text>Home</Text>;
const waitOptions = { timeout: 4000 };

async function open(favouriteDoctorIds: string[], savedProductIds: string[] = []) {
  const { gateway } = await startApplication();
  fillAppCommonConfigs();
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'MyDoctor', component: MyLists },
  ]);
  await signIn('501000000');
  const patient = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000000')!;
  gateway.state.favouriteDoctors[patient.id] = favouriteDoctorIds;
  gateway.state.wishLists[patient.id] = savedProductIds;
  await act(() => navigationRef.navigate('MyDoctor'));
  return { gateway, marked: () => gateway.state.favouriteDoctors[patient.id] };
}

test('a favourite doctor is removed only after the patient has confirmed it', async () => {
  const { marked: getFavouriteIds } = await open(['1012', '1001']);

  const findFavouriteSwitch = () => screen.findByRole('switch', { name: /Samir Toukan/ }, waitOptions);
  await userEvent.press(await findFavouriteSwitch());
  await press('Cancel');
  await userEvent.press(await findFavouriteSwitch());
  expect(getFavouriteIds()).toHaveLength(2);
  await press('Remove');
  await waitFor(() => expect(screen.queryByText('Dr. Samir Toukan')).toBeNull(), waitOptions);
  expect(screen.getByText('Dr. Sara Haddad')).toBeOnTheScreen();
});

test('a doctor in the list who isn’t a favourite becomes one without a confirmation', async () => {
  await open(['1012']);
  await act(() => navigationRef.goBack());
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    const response = await fetch(address, init);
    if (!String(address).includes('isMyDoctor')) return response;
    const { data, ...answer } = await response.json();
    return Response.json({
      ...answer,
      data: data.map((doctor: object) => ({ ...doctor, isFavorite: false })),
    });
  };
  await act(() => navigationRef.navigate('MyDoctor'));
  const findFavouriteSwitch = () => screen.findByRole('switch', { name: /Samir Toukan/ }, waitOptions);
  expect(await findFavouriteSwitch()).not.toBeChecked();
  globalThis.fetch = fetch;
  await userEvent.press(await findFavouriteSwitch());
  await waitFor(
    () => expect(screen.getByRole('switch', { name: /Samir Toukan/ })).toBeChecked(),
    waitOptions,
  );
});

test('a patient filters many favourite doctors by their workplace', async () => {
  // The second doctor works only in a clinic.
  await open(['1012', '1002', '1004']);
  await press('Filter');
  await press('Hospitals', 'checkbox');
  await press('Show results');
  await waitFor(() => expect(screen.getByText('2 doctors')).toBeOnTheScreen(), waitOptions);
  expect(screen.queryByText('Dr. Arjun Menon')).toBeNull();

  // Closing the sheet doesn't bring back a filter that was cleared.
  await press(/^Filter/);
  await press('Clear');
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('checkbox')).toBeNull(), waitOptions);
  expect(screen.getByText('3 doctors')).toBeOnTheScreen();
  await press('Filter');
  expect(screen.getByRole('checkbox', { name: 'Hospitals' })).not.toBeChecked();
});

test('several saved products are moved to the cart at the same time, and sold-out products stay in the list', async () => {
  const { gateway } = await open([], ['31311', '31312', '22231']);
  await press('My shopping list', 'tab');
  await press('Select');
  expect(screen.getByRole('checkbox', { name: /Creatine/ })).toBeDisabled();
  await press(/15 ml/, 'checkbox');
  await press(/30 ml/, 'checkbox');
  // The patient presses the button again before the shop has answered.
  gateway.simulatedFailures.push({ path: 'wishlist', mode: 'late', status: 0, times: 1, ms: 300 });
  await press('Move 2 products to cart');
  await press('Move 2 products to cart');
  await waitFor(() => expect(screen.getByText('1 product')).toBeOnTheScreen(), waitOptions);
  await waitFor(() => expect(cartQuantitySelector(store.getState())).toBe(2), waitOptions);
  await press(/^Remove .*Creatine/);
  await screen.findByText('Your list is empty', {}, waitOptions);
  expect(cartQuantitySelector(store.getState())).toBe(2);
});

test('when a product is moved to the cart or removed, the report names the page that has opened the list', async () => {
  await open([], ['31311', '31312']);
  const dynamic_props = { page_id: 'p1', screen_name: 'summer' };
  await act(() => navigationRef.navigate('MyDoctor', { dynamic_props, referrer_page: 'home' }));
  await press('My shopping list', 'tab');
  forgetRecordedEvents();
  await press(/^Move .*15 ml/);
  await waitFor(() => expect(screen.getByText('1 product')).toBeOnTheScreen(), waitOptions);
  await press(/^Remove .*30 ml/);
  await screen.findByText('Your list is empty', {}, waitOptions);
  const events = recordedEvents('appAnalytics').filter(({ args }) => /_from_|to_cart/.test(`${args[0]}`));
  expect(events.map(({ args }) => args)).toEqual(
    ['add_to_cart', 'remove_from_cart'].map(event => [
      event,
      expect.objectContaining({
        screen_name: 'summer',
        page_id: 'p1',
        referrer_page: 'home',
        section_name: null,
      }),
    ]),
  );
});

test('a guest signs in to save a service for care at home, which stays in the lists until it is removed', async () => {
  const CareAtHome = () => <ServiceRow items={useServices('services', 'at-home')} analyticsContext={{}} />;
  const { gateway } = await startApplication();
  fillAppCommonConfigs();
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: CareAtHome },
    { name: 'LoginSSO', component: () => <Text>Sign in</Text> },
    { name: 'MyDoctor', component: MyLists },
  ]);
  await press('Save Blood test at home for later');
  await screen.findByText('Sign in', {}, waitOptions);
  await signIn('501000000');
  await screen.findByRole('button', { name: /^Blood test at home is saved/ }, waitOptions);

  gateway.simulatedFailures.push({ path: 'v1/services', mode: 'fail', status: 503, times: 9, ms: 0 });
  await act(() => navigationRef.navigate('MyDoctor'));
  await press('Care at home', 'tab');
  await screen.findByRole('button', { name: 'Try again' }, waitOptions);
  gateway.simulatedFailures = [];
  await press('Try again');
  await screen.findByText('1 service', {}, waitOptions);
  expect(screen.getByText(/120/)).toBeOnTheScreen();
  await press(/^Blood test at home is saved/);
  await screen.findByText('Save services here to book them later.', {}, waitOptions);
});
