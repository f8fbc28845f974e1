import { act, fireEvent, screen } from '@testing-library/react-native';
import { getValueFromAsyncStorage, HomeCareAsyncStorageKey } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { openRouteNames } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

const Search = () => null;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...homecareScreens, { name: 'GlobalSearchView', component: Search }]);
});

test('a guest finds all services at home, one page at a time, or only the packages', async () => {
  await act(() => navigationRef.navigate('ServiceAndPackageList'));
  await says('30 results');
  await fireEvent.press(screen.getByRole('button', { name: 'Next page' }));
  await says('2 / 2');
  expect(screen.queryByText('Blood test at home')).toBeNull();
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Packages only' }));
  // Another query starts on its first page.
  await says('6 results');
  expect(screen.getByText('Yearly blood check')).toBeOnTheScreen();
});

test('a search is reported with its screen, and as one for care at home', async () => {
  await act(() => navigationRef.navigate('HomecareSearch'));
  await fireEvent.changeText(await screen.findByLabelText(/^(Search|Find)/), 'blood');
  const { args } = recordedEvents('appAnalytics').findLast(({ args: [event] }) => event === 'search')!;
  expect(args[1]).toMatchObject({
    search_term: 'blood',
    screen_name: 'HomecareSearch',
    search_type: 'Homecare',
  });
});

test('pages outside this repository learn that the user looks at all services', async () => {
  await act(() => navigationRef.navigate('Explore'));
  await says('Nursing');
  expect(store.getState().userReducer.focusedEpharmacyTab).toBe('Explore');
  expect(await getValueFromAsyncStorage(HomeCareAsyncStorageKey.isRefreshSlots)).toBe('true');
});

test('outside the towns the list says that the address isn’t visited, not that nothing was found', async () => {
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '23.1', long: '53.8' } }));
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'blood' }));
  expect(await says('We don’t visit this address yet')).toBeOnTheScreen();
});

test('while the addresses of the user can’t be read, the list doesn’t say that theirs isn’t visited', async () => {
  const { gateway } = application;
  gateway.simulatedFailures.push({ path: 'v1/addresses', mode: 'fail', status: 500, times: 99, ms: 0 });
  await signIn('501000007');
  // No visits are offered at the phone's location.
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '23.1', long: '53.8' } }));
  await act(() => navigationRef.navigate('ServiceAndPackageList', { title: 'Blood tests' }));
  await says('Try again');
  expect(screen.queryByText('We don’t visit this address yet')).toBeNull();
  gateway.simulatedFailures.length = 0;
  await fireEvent.press(screen.getByText('Try again'));
  expect(await says('Blood test at home')).toBeOnTheScreen();
});

test('a list that was opened with its services changes its prices for another address', async () => {
  const data = [{ hisid: 'HC1', name: 'Blood test at home', price: { salesPrice: 150 } }];
  await act(() => navigationRef.navigate('ServiceAndPackageList', { data: data as never }));
  await says(/150/);
  // Al Ain, where visits cost more.
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '24.2', long: '55.7' } }));
  expect(await says(/190/)).toBeOnTheScreen();
  expect(screen.queryByText(/150/)).toBeNull();
});

test('a list that was opened with its services is read again the next day, and stays visible meanwhile', async () => {
  const data = [{ hisid: 'HC1', name: 'Blood test at home', price: { salesPrice: 155 } }];
  await act(() =>
    store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '25.1972', long: '55.2744' } }),
  );
  await act(() => navigationRef.navigate('ServiceAndPackageList', { data: data as never }));
  await advanceClock(1500);
  expect(screen.getByText(/155/)).toBeOnTheScreen();
  jest.setSystemTime(Date.now() + 24 * 60 * 60_000);
  const { simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: 'v1/services', mode: 'late', status: 200, times: 1, ms: 1000 });
  await act(async () => deviceEvents.emit('OpenedAgain'));
  expect(screen.getByText(/155/)).toBeOnTheScreen();
  await advanceClock(1500);
  expect(screen.getByText(/120/)).toBeOnTheScreen();

  // If only the prices can't be read again, they stay.
  jest.setSystemTime(Date.now() + 24 * 60 * 60_000);
  simulatedFailures.push({ path: 'v1/prices', mode: 'fail', status: 500, times: 1, ms: 0 });
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1500);
  expect(simulatedFailures.at(-1)!.times).toBe(0);
  expect(screen.getByText(/120/)).toBeOnTheScreen();
});

test('a service that isn’t available now is listed, but can’t be added to the cart', async () => {
  await fetchFlagsFor('phone-1', 'AE');
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'ultrasound' }));
  expect(await screen.findByRole('button', { name: /^Add Ultrasound/ }, { timeout: 5000 })).toBeDisabled();
});

test('the screens of care at home open the global search for care at home', async () => {
  await act(() => navigationRef.navigate('ServiceAndPackageList', { title: 'Blood tests' }));
  const searchContext = { moduleType: 'HomeCare', pellioCategory: 'homecare' };
  await says('Blood test at home');
  await press('Search for care at home');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GlobalSearchView',
    params: { ...searchContext, referrerPage: 'ServiceAndPackageList', title: 'Blood tests' },
  });
  // From a list that a search has opened, the user returns to this search with its text.
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'blood' }));
  await press('blood');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { ...searchContext, search: 'blood' } });
  expect(openRouteNames().filter(name => name === 'GlobalSearchView')).toHaveLength(1);
});
