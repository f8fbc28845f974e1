import { fireEvent, screen, userEvent } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { ensureGuestToken } from '@/server/session/guestToken';
import { searchScreens } from '../routes';

const Elsewhere = () => null;
const others = [
  'TabBar',
  'DoctorBookAppointment',
  'ClinicDetails',
  'DoctorListing',
  'ProductDetails',
  'EpharmacySearchResult',
  'EpharmacyLandingPage',
  'ServiceDetails',
  'ServiceAndPackageList',
].map(name => ({ name, component: Elsewhere }));

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
});

/** Opened over the home, by somebody who is signed in or not. */
async function open(name: RouteName, params: object = {}, mobileNumber?: string, more: object[] = []) {
  await renderScreens([...others, ...searchScreens, ...more] as never);
  if (mobileNumber) await signIn(mobileNumber);
  await advanceClock(500);
  openRoute(name, params);
  await advanceClock(1000);
}

const field = () => screen.getByLabelText(/^(Search|Find)/);
const type = (text: string) => fireEvent.changeText(field(), text);
const late = (path: string, ms: number) =>
  application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms });
const here = () => navigationRef.getCurrentRoute();

describe('the search over everything', () => {
  test('shows what fits the text of the moment, also when an earlier answer is late', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    late('suggestions/api/global', 3000);
    await type('derm');
    await advanceClock(200);
    await type('cardio');
    await advanceClock(1000);
    expect(screen.getByRole('button', { name: /Cardiology, Speciality/ })).toBeOnTheScreen();
    await advanceClock(5000);
    expect(screen.queryByText(/Dermatology/)).toBeNull();

    late('suggestions/api/global', 500);
    await type('imran');
    await type('im');
    await advanceClock(1000);
    expect(screen.queryByText(/Imran/)).toBeNull();
    expect(screen.getByRole('header', { name: 'Popular searches' })).toBeOnTheScreen();
  });

  test('keeps what it has found when the next answer fails, and says so', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await type('card');
    await advanceClock(1000);
    application.setOnline(false);
    await type('cardio');
    await advanceClock(1000);
    application.setOnline(true);
    expect(screen.getByRole('button', { name: /Cardiology, Speciality/ })).toBeOnTheScreen();
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/offline/);
  });

  test('says which medicines need a prescription, and how the pharmacy is to open', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await type('amoxicillin');
    await advanceClock(1000);
    await press(/^.*[Aa]moxicillin.*, Prescription needed$/);
    expect(UserManager.getInstance().getPushRequired()).toBe(true);
  });

  test('finds products beside doctors, and leads to the page of one', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await type('skin');
    await advanceClock(500);
    const [, allProducts] = screen.getAllByRole('button', { name: /^View all/ });
    await fireEvent.press(allProducts!);
    expect(here()).toMatchObject({
      name: 'EpharmacySearchResult',
      params: { search: 'skin', fromGlobalSearch: true },
    });
    navigationRef.goBack();
    await advanceClock(500);
    await type('creatine');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Pharmacy' })).toBeOnTheScreen();
    await press(/^Tamrin Creatine/);
    expect(here()).toMatchObject({ name: 'ProductDetails', params: { item: { sku: '22231' } } });
  });

  test('of the shop follows its answer to a page, searches without odd signs, and again in the same category', async () => {
    await open('GlobalSearchView', { moduleType: 'Epharmacy' }, '501000000');
    const submit = async (text: string) => {
      await type(text);
      await fireEvent(field(), 'submitEditing');
      await advanceClock(1500);
    };
    await submit('deals');
    expect(here()).toMatchObject({ name: 'EpharmacyLandingPage', params: { landingPageName: 'deals' } });
    navigationRef.navigate('GlobalSearchView', { moduleType: 'Epharmacy' });
    await advanceClock(500);
    await submit('vitamin «C»!');
    expect(here()).toMatchObject({
      name: 'EpharmacySearchResult',
      params: { search: 'vitamin «C»!', searchApi: 'vitamin C' },
    });
    const kept = Object.values(application.gateway.state.searchTerms)[0]!;
    expect(kept.map(({ searchKeyword, uriPath }) => [searchKeyword, uriPath])).toEqual([
      ['vitamin «C»!', undefined],
      ['deals', '/landing/deals'],
    ]);
    Object.assign(kept[0]!, { searchKeyword: 'vitamin', searchFilterKey: 'categoryPath:21' });
    navigationRef.goBack();
    await advanceClock(500);
    await type('');
    await advanceClock(1000);
    await press('vitamin');
    expect(here()).toMatchObject({ params: { search: 'vitamin', q: 'categoryPath:21' } });

    await addToCart('21331');
    await advanceClock(100);
    expect(application.gateway.state.productClicks).toMatchObject([
      { clickType: 'ADD_TO_CART', clickedOn: '21331', correlationId: expect.any(String) },
    ]);
  });

  test('opens care at home again where it was found, or all that fits the words', async () => {
    await open('GlobalSearchView', { moduleType: 'HomeCare' }, '501000000');
    await type('nurse');
    await fireEvent(field(), 'submitEditing');
    await advanceClock(1000);
    const moduleType = 'HomeCare';
    Object.values(application.gateway.state.searchTerms)[0]!.push(
      { searchKeyword: 'a drip', id: 'HC1', name: 'Vitamin drip', moduleType },
      { searchKeyword: 'a masseur', categoryName: 'Physiotherapy', moduleType },
    );
    const opened = async (term: string) => {
      navigationRef.navigate('GlobalSearchView', { moduleType }, { pop: true });
      await advanceClock(500);
      await type('');
      await advanceClock(1000);
      await press(term);
      return here();
    };
    expect(await opened('a drip')).toMatchObject({ name: 'ServiceDetails', params: { HISId: 'HC1' } });
    expect(await opened('a masseur')).toMatchObject({ params: { categoryId: 'Physiotherapy' } });
    expect(await opened('nurse')).toMatchObject({
      name: 'ServiceAndPackageList',
      params: { search: 'nurse' },
    });
  });

  test.each([
    ['paracetamol', ['Pharmacy']],
    ['vitamin d', ['Health packages', 'Pharmacy', 'Care at home']],
    ['physiotherapy', ['Care at home']],
  ])('shows all that it has found for “%s”, and no filters where there is no doctor', async (text, kinds) => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await type(text);
    await advanceClock(500);
    await fireEvent(field(), 'submitEditing');
    await advanceClock(1000);
    expect(here()).toMatchObject({ name: 'TeleSearchView' });
    for (const name of kinds) expect(screen.getByRole('header', { name })).toBeOnTheScreen();
    expect(screen.getAllByText(new RegExp(text, 'i')).length).toBeGreaterThan(1);
    expect(screen.queryByRole('button', { name: 'Filter' })).toBeNull();
  });

  test('of the shop has what many look for in the order of the service, and remembers what is chosen', async () => {
    await open('GlobalSearchView', { moduleType: 'Epharmacy' }, '501000000');
    const popular = screen.getAllByText(/^(General Medicine|Vitamin D|Physiotherapy)$/);
    expect(popular.map(({ props }) => props.children)).toEqual([
      'General Medicine',
      'Vitamin D',
      'Physiotherapy',
    ]);
    await press('Vitamin D');
    expect(here()).toMatchObject({ name: 'EpharmacySearchResult', params: { search: 'Vitamin D' } });
    const { searchTerms } = application.gateway.state;
    expect(Object.values(searchTerms)).toMatchObject([[{ searchKeyword: 'Vitamin D' }]]);
  });

  test('is still one over everything when its results are left to type something else', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await type('heart');
    await fireEvent(field(), 'submitEditing');
    await advanceClock(1000);
    expect(here()).toMatchObject({ name: 'TeleSearchView' });
    await press('Clear the search');
    expect(here()?.name).toBe('GlobalSearchView');
    expect(field().props.value).toBe('');
    await type('creatine');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Pharmacy' })).toBeOnTheScreen();
  });

  test('leads to a doctor, and to all results, and remembers both for somebody who is signed in', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' }, '501000000');
    await type('c++ & sara');
    await advanceClock(500);
    expect(screen.getByText('No results found')).toBeOnTheScreen();
    await type('sara');
    await advanceClock(500);
    await press(/Dr. Sara Haddad/);
    expect(here()).toMatchObject({ name: 'DoctorBookAppointment', params: { id: expect.any(String) } });

    navigationRef.goBack();
    await advanceClock(1000);
    await fireEvent(field(), 'submitEditing');
    await advanceClock(1000);
    expect(here()).toMatchObject({ name: 'TeleSearchView', params: { searchKey: 'sara' } });

    navigationRef.goBack();
    await advanceClock(500);
    await type('');
    await advanceClock(1000);
    const lately = () => screen.queryAllByRole('button', { name: /^(sara|Dr. Sara Haddad)$/ });
    expect(lately()).toHaveLength(2);
    await press('Clear all');
    expect(lately()).toHaveLength(0);
  });
});

test('the search for a doctor asks from three signs on, never for odd ones, and empties after a choice', async () => {
  await open('SearchView');
  const asked = () => application.sent.filter(line => line.includes('suggestions')).length;
  await type('sa');
  await advanceClock(500);
  expect(screen.getByText('Type at least 3 letters.')).toBeOnTheScreen();
  await type('sara!');
  await advanceClock(500);
  expect(screen.getByText('No results found')).toBeOnTheScreen();
  expect(asked()).toBe(0);

  await type('marina');
  await advanceClock(500);
  expect(asked()).toBe(1);
  await press(/Pellio Clinic Dubai Marina/);
  expect(here()).toMatchObject({ name: 'ClinicDetails', params: { isFromRecentSearch: true } });
  navigationRef.goBack();
  await advanceClock(500);
  expect(field().props.value).toBe('');
});

describe('results', () => {
  test('are narrowed by what the server offers, with the number of hits before one goes back to them', async () => {
    await open('TeleSearchView', { searchKey: 'general medicine' });
    await advanceClock(1000);
    expect(screen.getByText('4 items found')).toBeOnTheScreen();
    await press('Filter');
    await press(/^Female/, 'checkbox');
    expect(screen.getByRole('button', { name: 'Show 2 results' })).toBeEnabled();
    await press(/^French/, 'checkbox');
    await press('Show 1 result');
    await advanceClock(1000);
    expect(screen.getByText('Dr. Sara Haddad')).toBeOnTheScreen();
    expect(screen.queryByText('Dr. Hessa Al Falasi')).toBeNull();

    await press('Filter (2)');
    await press('Clear');
    expect(screen.getByRole('button', { name: 'Show 4 results' })).toBeEnabled();
  });

  test('tell how far a clinic is from where one is', async () => {
    application.store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '25.0772', long: '55.1597' } });
    await open('TeleSearchView', { searchKey: 'marina' });
    expect(screen.getByText('2 km away')).toBeOnTheScreen();
  });

  test('hold health packages, which open as soon as they have a page', async () => {
    await open('TeleSearchView', { searchKey: 'heart' });
    expect(screen.getByRole('header', { name: 'Health packages' })).toBeOnTheScreen();
    const heartCheck = () => screen.queryByRole('button', { name: /check 12 tests/ });
    expect(heartCheck()).toBeNull();

    await screen.unmount();
    await open('TeleSearchView', { searchKey: 'heart' }, undefined, [
      { name: 'PackageDetails', component: Elsewhere },
    ]);
    await userEvent.press(heartCheck()!);
    expect(here()).toMatchObject({ name: 'PackageDetails', params: { packageId: 'HP1' } });
  });

  test('of one kind are read page by page; a page that fails can be asked for again', async () => {
    await open('TeleSearchView', { searchKey: 'doctor' });
    const doctors = () => screen.queryAllByText(/^Dr\. /).map(({ props }) => props.children);
    await press('Doctors', 'checkbox');
    const first = doctors();
    application.setOnline(false);
    await press('Page 2');
    expect(screen.getByText('You’re offline. Please check your connection.')).toBeOnTheScreen();
    expect(doctors()).toEqual(first);
    application.setOnline(true);
    await press('Try again');
    expect(doctors()).toHaveLength(10);
    expect(doctors()).not.toEqual(first);
  });
});
