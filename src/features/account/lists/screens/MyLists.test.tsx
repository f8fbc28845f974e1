import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { ensureGuestToken } from '@/server/session/guestToken';
import { cartQuantitySelector } from '@/features/pharmacy/data/localCart';
import { ServiceRow } from '@/features/homecare/shared/ServiceRow';
import { useServices } from '@/features/homecare/shared/useServices';
import { press } from '../../../../../testing/userActions';
import { MyLists } from './MyLists';

const Home = () => <Text>Home</Text>;
const soon = { timeout: 4000 };

async function open(marked: string[], saved: string[] = []) {
  const { gateway } = await startApplication();
  fillAppCommonConfigs();
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'MyDoctor', component: MyLists },
  ]);
  await signIn('501000000');
  const patient = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000000')!;
  gateway.state.favouriteDoctors[patient.id] = marked;
  gateway.state.wishLists[patient.id] = saved;
  await act(() => navigationRef.navigate('MyDoctor'));
  return { gateway, marked: () => gateway.state.favouriteDoctors[patient.id] };
}

test('a marked doctor leaves the list only when the patient means it', async () => {
  const { marked } = await open(['1012', '1001']);

  const mark = () => screen.findByRole('switch', { name: /Samir Toukan/ }, soon);
  await userEvent.press(await mark());
  await press('Cancel');
  await userEvent.press(await mark());
  expect(marked()).toHaveLength(2);
  await press('Remove');
  await waitFor(() => expect(screen.queryByText('Dr. Samir Toukan')).toBeNull(), soon);
  expect(screen.getByText('Dr. Sara Haddad')).toBeOnTheScreen();
});

test('a doctor in the list whom the patient hasn’t marked is marked without a question', async () => {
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
  const mark = () => screen.findByRole('switch', { name: /Samir Toukan/ }, soon);
  expect(await mark()).not.toBeChecked();
  globalThis.fetch = fetch;
  await userEvent.press(await mark());
  await waitFor(() => expect(screen.getByRole('switch', { name: /Samir Toukan/ })).toBeChecked(), soon);
});

test('many marked doctors can be narrowed by where they are', async () => {
  // The second sees people in a clinic only.
  await open(['1012', '1002', '1004']);
  await press('Filter');
  await press('Hospitals', 'checkbox');
  await press('Show results');
  await waitFor(() => expect(screen.getByText('2 doctors')).toBeOnTheScreen(), soon);
  expect(screen.queryByText('Dr. Arjun Menon')).toBeNull();

  // What was cleared doesn't come back when the sheet is closed.
  await press(/^Filter/);
  await press('Clear');
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('checkbox')).toBeNull(), soon);
  expect(screen.getByText('3 doctors')).toBeOnTheScreen();
  await press('Filter');
  expect(screen.getByRole('checkbox', { name: 'Hospitals' })).not.toBeChecked();
});

test('several saved products move to the cart at once, and what is sold out stays', async () => {
  const { gateway } = await open([], ['31311', '31312', '22231']);
  await press('My shopping list', 'tab');
  await press('Select');
  expect(screen.getByRole('checkbox', { name: /Creatine/ })).toBeDisabled();
  await press(/15 ml/, 'checkbox');
  await press(/30 ml/, 'checkbox');
  // However often it is touched before the shop has answered.
  gateway.simulatedFailures.push({ path: 'wishlist', mode: 'late', status: 0, times: 1, ms: 300 });
  await press('Move 2 products to cart');
  await press('Move 2 products to cart');
  await waitFor(() => expect(screen.getByText('1 product')).toBeOnTheScreen(), soon);
  await waitFor(() => expect(cartQuantitySelector(store.getState())).toBe(2), soon);
  await press(/^Remove .*Creatine/);
  await screen.findByText('Your list is empty', {}, soon);
  expect(cartQuantitySelector(store.getState())).toBe(2);
});

test('reports hear where the list was opened from, when something goes to the cart or is removed', async () => {
  await open([], ['31311', '31312']);
  const dynamic_props = { page_id: 'p1', screen_name: 'summer' };
  await act(() => navigationRef.navigate('MyDoctor', { dynamic_props, referrer_page: 'home' }));
  await press('My shopping list', 'tab');
  forgetRecordedEvents();
  await press(/^Move .*15 ml/);
  await waitFor(() => expect(screen.getByText('1 product')).toBeOnTheScreen(), soon);
  await press(/^Remove .*30 ml/);
  await screen.findByText('Your list is empty', {}, soon);
  const told = recordedEvents('appAnalytics').filter(({ given }) => /_from_|to_cart/.test(`${given[0]}`));
  expect(told.map(({ given }) => given)).toEqual(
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

test('a guest signs in to save care at home, which is in the lists until it is removed', async () => {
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
  await screen.findByText('Sign in', {}, soon);
  await signIn('501000000');
  await screen.findByRole('button', { name: /^Blood test at home is saved/ }, soon);

  gateway.simulatedFailures.push({ path: 'v1/services', mode: 'fail', status: 503, times: 9, ms: 0 });
  await act(() => navigationRef.navigate('MyDoctor'));
  await press('Care at home', 'tab');
  await screen.findByRole('button', { name: 'Try again' }, soon);
  gateway.simulatedFailures = [];
  await press('Try again');
  await screen.findByText('1 service', {}, soon);
  expect(screen.getByText(/120/)).toBeOnTheScreen();
  await press(/^Blood test at home is saved/);
  await screen.findByText('Save services here to book them later.', {}, soon);
});
