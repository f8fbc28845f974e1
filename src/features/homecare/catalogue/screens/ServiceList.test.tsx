import { act, fireEvent, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { careAtHome } from '../../../../../testing/care';
import { press } from '../../../../../testing/person';
import { openNow } from '../../../../../testing/routes';
import { drawScreens } from '../../../../../testing/screens';
import { getValueFromAsyncStorage, HomeCareAsyncStorageKey } from '@/base/helpers/deviceStorage';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { recordedEvents } from '@/platform/analytics/received';
import { ensureGuestToken } from '@/server/session/guestToken';

const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

const Search = () => null;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await drawScreens([...careAtHome, { name: 'GlobalSearchView', component: Search }]);
});

test('a guest finds what is done at home, a page at a time, or the packages alone', async () => {
  await act(() => navigationRef.navigate('ServiceAndPackageList'));
  await says('30 results');
  await fireEvent.press(screen.getByRole('button', { name: 'Next page' }));
  await says('2 / 2');
  expect(screen.queryByText('Blood test at home')).toBeNull();
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Packages only' }));
  // Another question begins on its first page.
  await says('6 results');
  expect(screen.getByText('Yearly blood check')).toBeOnTheScreen();
});

test('reports know a search by its page, and that it was for care at home', async () => {
  await act(() => navigationRef.navigate('HomecareSearch'));
  await fireEvent.changeText(await screen.findByLabelText(/^(Search|Find)/), 'blood');
  const { given } = recordedEvents('appAnalytics').findLast(({ given: [event] }) => event === 'search')!;
  expect(given[1]).toMatchObject({
    search_term: 'blood',
    screen_name: 'HomecareSearch',
    search_type: 'Homecare',
  });
});

test('pages outside this repository learn that somebody looks at all services', async () => {
  await act(() => navigationRef.navigate('Explore'));
  await says('Nursing');
  expect(store.getState().userReducer.focusedEpharmacyTab).toBe('Explore');
  expect(await getValueFromAsyncStorage(HomeCareAsyncStorageKey.isRefreshSlots)).toBe('true');
});

test('outside the towns one reads that nobody comes, not that nothing was found', async () => {
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '23.1', long: '53.8' } }));
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'blood' }));
  expect(await says('We don’t visit this address yet')).toBeOnTheScreen();
});

test('while somebody’s addresses can’t be read, nothing is said of theirs', async () => {
  const { gateway } = application;
  gateway.troubles.push({ path: 'v1/addresses', mode: 'fail', status: 500, times: 99, ms: 0 });
  await signIn('501000007');
  // Where the phone is, nobody comes.
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '23.1', long: '53.8' } }));
  await act(() => navigationRef.navigate('ServiceAndPackageList', { title: 'Blood tests' }));
  await says('Try again');
  expect(screen.queryByText('We don’t visit this address yet')).toBeNull();
  gateway.troubles.length = 0;
  await fireEvent.press(screen.getByText('Try again'));
  expect(await says('Blood test at home')).toBeOnTheScreen();
});

test('a list that was opened with its services has the prices of another address', async () => {
  const data = [{ hisid: 'HC1', name: 'Blood test at home', price: { salesPrice: 150 } }];
  await act(() => navigationRef.navigate('ServiceAndPackageList', { data: data as never }));
  await says(/150/);
  // Al Ain, to which the way costs something.
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '24.2', long: '55.7' } }));
  expect(await says(/190/)).toBeOnTheScreen();
  expect(screen.queryByText(/150/)).toBeNull();
});

test('what nobody can do now stands there without a way into the cart', async () => {
  await fetchFlagsFor('phone-1', 'AE');
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'ultrasound' }));
  expect(await screen.findByRole('button', { name: /^Add Ultrasound/ }, { timeout: 5000 })).toBeDisabled();
});

test('its pages open the search for everything, for care at home', async () => {
  await act(() => navigationRef.navigate('ServiceAndPackageList', { title: 'Blood tests' }));
  const about = { moduleType: 'HomeCare', pellioCategory: 'homecare' };
  await says('Blood test at home');
  await press('Search for care at home');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GlobalSearchView',
    params: { ...about, referrerPage: 'ServiceAndPackageList', title: 'Blood tests' },
  });
  // Whoever has come from a search is back there, with the words.
  await act(() => navigationRef.navigate('ServiceAndPackageList', { search: 'blood' }));
  await press('blood');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { ...about, search: 'blood' } });
  expect(openNow().filter(name => name === 'GlobalSearchView')).toHaveLength(1);
});
