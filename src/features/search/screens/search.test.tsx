import { fireEvent, screen, userEvent } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { searchScreens } from '../routes';

const OtherScreen = () => null;
const otherScreens = [
  'TabBar',
  'DoctorBookAppointment',
  'ClinicDetails',
  'DoctorListing',
  'ProductDetails',
  'EpharmacySearchResult',
  'EpharmacyLandingPage',
  'DynamicLandingPageContainer',
  'ServiceDetails',
  'ServiceAndPackageList',
].map(name => ({ name, component: OtherScreen }));

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
});

/** Opens a screen on top of the home page. The user is signed in if there is a mobile number. */
async function open(name: RouteName, params: object = {}, mobileNumber?: string, moreScreens: object[] = []) {
  await renderScreens([...otherScreens, ...searchScreens, ...moreScreens] as never);
  if (mobileNumber) await signIn(mobileNumber);
  await advanceClock(500);
  openRoute(name, params);
  await advanceClock(1000);
}

const getSearchField = () => screen.getByLabelText(/^(Search|Find)/);
const typeText = (text: string) => fireEvent.changeText(getSearchField(), text);
const delayAnswer = (path: string, ms: number) =>
  application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms });
const getCurrentRoute = () => navigationRef.getCurrentRoute();

describe('the global search', () => {
  test('shows suggestions for the current text, even if the answer for an earlier text arrives later', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    delayAnswer('suggestions/api/global', 3000);
    await typeText('derm');
    await advanceClock(200);
    await typeText('cardio');
    await advanceClock(1000);
    expect(screen.getByRole('button', { name: /Cardiology, Speciality/ })).toBeOnTheScreen();
    await advanceClock(5000);
    expect(screen.queryByText(/Dermatology/)).toBeNull();

    delayAnswer('suggestions/api/global', 500);
    await typeText('imran');
    await typeText('im');
    await advanceClock(1000);
    expect(screen.queryByText(/Imran/)).toBeNull();
    expect(screen.getByRole('header', { name: 'Popular searches' })).toBeOnTheScreen();
  });

  test('keeps its suggestions if the next request fails, and shows an error', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('card');
    await advanceClock(1000);
    application.setOnline(false);
    await typeText('cardio');
    await advanceClock(1000);
    application.setOnline(true);
    expect(screen.getByRole('button', { name: /Cardiology, Speciality/ })).toBeOnTheScreen();
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/offline/);
  });

  test('removes the suggestions for several sizes of one product when the user types on', async () => {
    const names = ['Sun cream, 50 ml', 'Sun cream, 100 ml', 'Sunglasses'];
    const [small, large, glasses] = names.map(title => ({
      url: `/p/${title.slice(0, 9)}`,
      type: 'product',
      title,
    }));
    const answerWith = (...suggestions: unknown[]) =>
      changeResponses('suggestions/api/global', () => ({
        1: { moduleType: 'Epharmacy', displayText: 'Pharmacy', suggestions },
      }));
    const undo = answerWith(small, large);
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('sun');
    await advanceClock(1000);
    answerWith(glasses);
    await typeText('sung');
    await advanceClock(1000);
    expect(screen.getAllByRole('button', { name: /^Sun/ })).toHaveLength(1);
    undo();
  });

  test('shows which medicines need a prescription, and sets `isPushRequired` for the pharmacy', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('amoxicillin');
    await advanceClock(1000);
    await press(/^.*[Aa]moxicillin.*, Prescription needed$/);
    expect(UserManager.getInstance().getPushRequired()).toBe(true);
  });

  test('shows pages, too, but no list of all pages', async () => {
    const suggestions = [{ url: '/lp/baby-care', type: 'page', title: 'Baby care' }];
    const undo = changeResponses<object>('suggestions/api/global', answer => ({
      ...answer,
      9: { moduleType: 'Pages', displayText: 'Offers and advice', suggestions },
    }));
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('baby');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Offers and advice' })).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: /View all.*Offers/ })).toBeNull();
    await press('Baby care');
    await advanceClock(500);
    expect(getCurrentRoute()).toMatchObject({ name: 'DynamicLandingPageContainer' });
    undo();
  });

  test('finds products as well as doctors, and opens a product', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('skin');
    await advanceClock(500);
    const [, allProducts] = screen.getAllByRole('button', { name: /^View all/ });
    await fireEvent.press(allProducts!);
    expect(getCurrentRoute()).toMatchObject({
      name: 'EpharmacySearchResult',
      params: { search: 'skin', fromGlobalSearch: true },
    });
    navigationRef.goBack();
    await advanceClock(500);
    await typeText('creatine');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Pharmacy' })).toBeOnTheScreen();
    await press(/^Tamrin Creatine/);
    expect(getCurrentRoute()).toMatchObject({ name: 'ProductDetails', params: { item: { sku: '22231' } } });
  });

  test('of the pharmacy opens landing pages, removes special characters, and repeats a search in its category', async () => {
    await open('GlobalSearchView', { moduleType: 'Epharmacy' }, '501000000');
    const submit = async (text: string) => {
      await typeText(text);
      await fireEvent(getSearchField(), 'submitEditing');
      await advanceClock(1500);
    };
    await submit('deals');
    expect(getCurrentRoute()).toMatchObject({
      name: 'EpharmacyLandingPage',
      params: { landingPageName: 'deals' },
    });
    navigationRef.navigate('GlobalSearchView', { moduleType: 'Epharmacy' });
    await advanceClock(500);
    await submit('vitamin «C»!');
    expect(getCurrentRoute()).toMatchObject({
      name: 'EpharmacySearchResult',
      params: { search: 'vitamin «C»!', searchApi: 'vitamin C' },
    });
    const storedTerms = Object.values(application.gateway.state.searchTerms)[0]!;
    expect(storedTerms.map(({ searchKeyword, uriPath }) => [searchKeyword, uriPath])).toEqual([
      ['vitamin «C»!', undefined],
      ['deals', '/landing/deals'],
    ]);
    Object.assign(storedTerms[0]!, { searchKeyword: 'vitamin', searchFilterKey: 'categoryPath:21' });
    navigationRef.goBack();
    await advanceClock(500);
    await typeText('');
    await advanceClock(1000);
    await press('vitamin');
    expect(getCurrentRoute()).toMatchObject({ params: { search: 'vitamin', q: 'categoryPath:21' } });

    await addToCart('21331');
    await advanceClock(100);
    expect(application.gateway.state.productClicks).toMatchObject([
      { clickType: 'ADD_TO_CART', clickedOn: '21331', correlationId: expect.any(String) },
    ]);
  });

  test('repeats a search for care at home: it opens the service found before, or all that match the text', async () => {
    await open('GlobalSearchView', { moduleType: 'HomeCare' }, '501000000');
    await typeText('nurse');
    await fireEvent(getSearchField(), 'submitEditing');
    await advanceClock(1000);
    const moduleType = 'HomeCare';
    Object.values(application.gateway.state.searchTerms)[0]!.push(
      { searchKeyword: 'a drip', id: 'HC1', name: 'Vitamin drip', moduleType },
      { searchKeyword: 'a masseur', categoryName: 'Physiotherapy', moduleType },
    );
    const repeatSearch = async (term: string) => {
      navigationRef.navigate('GlobalSearchView', { moduleType }, { pop: true });
      await advanceClock(500);
      await typeText('');
      await advanceClock(1000);
      await press(term);
      return getCurrentRoute();
    };
    expect(await repeatSearch('a drip')).toMatchObject({ name: 'ServiceDetails', params: { HISId: 'HC1' } });
    expect(await repeatSearch('a masseur')).toMatchObject({ params: { categoryId: 'Physiotherapy' } });
    expect(await repeatSearch('nurse')).toMatchObject({
      name: 'ServiceAndPackageList',
      params: { search: 'nurse' },
    });
  });

  test.each([
    ['paracetamol', ['Pharmacy']],
    ['vitamin d', ['Health packages', 'Pharmacy', 'Care at home']],
    ['physiotherapy', ['Care at home']],
  ])('shows all kinds of results for “%s”, and no filters if there are no doctors', async (text, kinds) => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText(text);
    await advanceClock(500);
    await fireEvent(getSearchField(), 'submitEditing');
    await advanceClock(1000);
    expect(getCurrentRoute()).toMatchObject({ name: 'TeleSearchView' });
    for (const name of kinds) expect(screen.getByRole('header', { name })).toBeOnTheScreen();
    expect(screen.getAllByText(new RegExp(text, 'i')).length).toBeGreaterThan(1);
    expect(screen.queryByRole('button', { name: 'Filter' })).toBeNull();
  });

  test('of the pharmacy shows popular searches in the server’s order, and stores the selected one', async () => {
    await open('GlobalSearchView', { moduleType: 'Epharmacy' }, '501000000');
    const popular = screen.getAllByText(/^(General Medicine|Vitamin D|Physiotherapy)$/);
    expect(popular.map(({ props }) => props.children)).toEqual([
      'General Medicine',
      'Vitamin D',
      'Physiotherapy',
    ]);
    await press('Vitamin D');
    expect(getCurrentRoute()).toMatchObject({
      name: 'EpharmacySearchResult',
      params: { search: 'Vitamin D' },
    });
    const { searchTerms } = application.gateway.state;
    expect(Object.values(searchTerms)).toMatchObject([[{ searchKeyword: 'Vitamin D' }]]);
  });

  test.each([
    ['a guest', undefined, ['vitamin d']],
    ['a patient', '501000000', ['physiotherapy', 'vitamin d']],
  ])('shows %s the searches of the whole app, and repeats them there', async (_, mobileNumber, terms) => {
    const toTerm = (searchKeyword: string) => ({ searchKeyword, moduleType: 'ZEKO' });
    const undo = [
      changeResponses('api/recent$', () => ({ recentSuggestions: [toTerm('physiotherapy')] })),
      changeResponses('api/trending$', () => ({ trendingSuggestions: [toTerm('vitamin d')] })),
    ];
    for (const term of terms) {
      await open('GlobalSearchView', { moduleType: 'Epharmacy' }, mobileNumber);
      await press(term);
      await advanceClock(1000);
      expect(getCurrentRoute()).toMatchObject({ name: 'TeleSearchView', params: { searchKey: term } });
      expect(screen.getByRole('header', { name: 'Care at home' })).toBeOnTheScreen();
      await screen.unmount();
    }
    undo.reverse().forEach(restore => restore());
  });

  test('still covers the whole app after the user returns from the results to type another text', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' });
    await typeText('heart');
    await fireEvent(getSearchField(), 'submitEditing');
    await advanceClock(1000);
    expect(getCurrentRoute()).toMatchObject({ name: 'TeleSearchView' });
    await press('Clear the search');
    expect(getCurrentRoute()?.name).toBe('GlobalSearchView');
    expect(getSearchField().props.value).toBe('');
    await typeText('creatine');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Pharmacy' })).toBeOnTheScreen();
  });

  test('opens a doctor and the list of all results, and stores both searches of a signed-in user', async () => {
    await open('GlobalSearchView', { moduleType: 'ZEKO' }, '501000000');
    await typeText('c++ & sara');
    await advanceClock(500);
    expect(screen.getByText('No results found')).toBeOnTheScreen();
    await typeText('sara');
    await advanceClock(500);
    await press(/Dr. Sara Haddad/);
    expect(getCurrentRoute()).toMatchObject({
      name: 'DoctorBookAppointment',
      params: { id: expect.any(String) },
    });

    navigationRef.goBack();
    await advanceClock(1000);
    await fireEvent(getSearchField(), 'submitEditing');
    await advanceClock(1000);
    expect(getCurrentRoute()).toMatchObject({ name: 'TeleSearchView', params: { searchKey: 'sara' } });

    navigationRef.goBack();
    await advanceClock(500);
    await typeText('');
    await advanceClock(1000);
    const getRecentSearches = () => screen.queryAllByRole('button', { name: /^(sara|Dr. Sara Haddad)$/ });
    expect(getRecentSearches()).toHaveLength(2);
    await press('Clear all');
    expect(getRecentSearches()).toHaveLength(0);
  });
});

test('a search for an emergency shows the number of the ambulance', async () => {
  await open('GlobalSearchView');
  const hasNumber = async (text: string) => {
    await typeText(text);
    return !!screen.queryByText(/^Call an ambulance/);
  };
  for (const text of ['call ambulence', 'ambulace', 'Emergancy', 'emergecy', 'الإسعاف', 'اسعاف', 'طوارىء'])
    expect([text, await hasNumber(text)]).toEqual([text, true]);
  for (const text of ['ambulatory', 'حقيبة إسعافات'])
    expect([text, await hasNumber(text)]).toEqual([text, false]);
});

test('the doctor search needs three letters, sends no special characters, and is empty after a choice', async () => {
  await open('SearchView');
  const countRequests = () => application.sent.filter(line => line.includes('suggestions')).length;
  await typeText('sa');
  await advanceClock(500);
  expect(screen.getByText('Type at least 3 letters.')).toBeOnTheScreen();
  await typeText('sara!');
  await advanceClock(500);
  expect(screen.getByText('No results found')).toBeOnTheScreen();
  expect(countRequests()).toBe(0);

  await typeText('marina');
  await advanceClock(500);
  expect(countRequests()).toBe(1);
  await press(/Pellio Clinic Dubai Marina/);
  expect(getCurrentRoute()).toMatchObject({ name: 'ClinicDetails', params: { isFromRecentSearch: true } });
  navigationRef.goBack();
  await advanceClock(500);
  expect(getSearchField().props.value).toBe('');
});

describe('search results', () => {
  test('can be filtered by the server’s options, and show the number of hits before the filters are closed', async () => {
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

  test('contain a medicine that is sold out', async () => {
    await open('TeleSearchView', { searchKey: 'azithromycin', isOfAll: true });
    expect(screen.getByText('1 item found')).toBeOnTheScreen();
    expect(screen.getByText(/azithromycin/i, { exact: false })).toBeOnTheScreen();
  });

  test.each([
    ['gets lost', 503, 'We couldn’t load this'],
    ['is a refusal', 400, 'No results found'],
  ])('if the pharmacy’s answer %s (%d), and there is nothing else, say “%s”', async (_, status, text) => {
    const failure = { path: '/products', mode: 'fail', status, times: 1, ms: 0 } as const;
    application.gateway.simulatedFailures.push(failure);
    await open('TeleSearchView', { searchKey: 'creatine', isOfAll: true });
    expect(screen.getByText(text)).toBeOnTheScreen();
    if (status === 400) return;
    await press('Try again');
    await advanceClock(500);
    expect(screen.getByRole('header', { name: 'Pharmacy' })).toBeOnTheScreen();
  });

  test('show the distance between the user and a clinic', async () => {
    application.store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '25.0772', long: '55.1597' } });
    await open('TeleSearchView', { searchKey: 'marina' });
    expect(screen.getByText('2 km away')).toBeOnTheScreen();
  });

  test('contain health packages, which can be opened if the app has a page for them', async () => {
    await open('TeleSearchView', { searchKey: 'heart' });
    expect(screen.getByRole('header', { name: 'Health packages' })).toBeOnTheScreen();
    const heartCheck = () => screen.queryByRole('button', { name: /check 12 tests/ });
    expect(heartCheck()).toBeNull();

    await screen.unmount();
    await open('TeleSearchView', { searchKey: 'heart' }, undefined, [
      { name: 'PackageDetails', component: OtherScreen },
    ]);
    await userEvent.press(heartCheck()!);
    expect(getCurrentRoute()).toMatchObject({ name: 'PackageDetails', params: { packageId: 'HP1' } });
  });

  test('stay where they are when a patient returns from a doctor an hour later, but another page begins at its top', async () => {
    const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
    await open('TeleSearchView', { searchKey: 'doctor' });
    await press('Doctors', 'checkbox');
    scrollTo.mockClear();
    application.sent.length = 0;
    navigationRef.navigate('DoctorBookAppointment', {} as never);
    await advanceClock(60 * 60_000);
    navigationRef.goBack();
    await advanceClock(1000);
    expect(application.sent).not.toEqual([]);
    expect(scrollTo).not.toHaveBeenCalled();
    await press('Page 2');
    expect(scrollTo).toHaveBeenCalledWith({ y: 0, animated: false });
  });

  test('of one kind have several pages, and a page that fails can be loaded again', async () => {
    await open('TeleSearchView', { searchKey: 'doctor' });
    const getDoctorNames = () => screen.queryAllByText(/^Dr\. /).map(({ props }) => props.children);
    await press('Doctors', 'checkbox');
    const firstPage = getDoctorNames();
    application.setOnline(false);
    await press('Page 2');
    expect(screen.getByText('You’re offline. Please check your connection.')).toBeOnTheScreen();
    expect(getDoctorNames()).toEqual(firstPage);
    application.setOnline(true);
    await press('Try again');
    expect(getDoctorNames()).toHaveLength(10);
    expect(getDoctorNames()).not.toEqual(firstPage);
  });
});
