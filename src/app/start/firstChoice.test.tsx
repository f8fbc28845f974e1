/*
 * Walks through the first start of the application, where a user chooses a country and perhaps a
 * language, and checks what survives that choice: a waiting link, the guest's cart, the delivery
 * zone and the session. The store outlives the single tests, so the setup clears the session,
 * country and language before each one. Time stands still unless a test advances the clock, so
 * each step is followed by enough time for the app to react.
 */
import { screen, userEvent } from '@testing-library/react-native';
import { userZone } from '@/base/helpers/zones';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { localCart, quantityInCart } from '@/features/pharmacy/data/localCart';
import { incomingLinks } from '@/platform/incomingLinks';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { openSession, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { currentRouteName, startRun } from '../../../testing/startRun';

// The restart does nothing here. The test for Arabic imitates it by unmounting the application and
// starting a new run.
jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: async () => {} }));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
const user = () => store.getState().userReducer.loggedInUser;

/**
 * The names are patterns because a label may hold more than the word that is looked for. Two
 * seconds pass after the press, so the next step finds the result of the choice.
 */
async function choose(name: RegExp) {
  await userEvent.press(screen.getByRole('radio', { name }));
  await advanceClock(2000);
}

beforeEach(async () => {
  application = await startApplication();
  store.dispatch({ type: 'SESSION_ENDED' });
  store.dispatch(set.setReduxCountryCode(null));
  store.dispatch(set.setReduxLanguageCode(null));
  store.dispatch(set.setOnboardingDisplayed(true));
});
// Removes the spy on the launch link, which would otherwise give the next test the same link.
// Timers that are due within nine seconds run out here instead of in that test.
afterEach(async () => {
  jest.restoreAllMocks();
  await advanceClock(9000);
});

describe('a link that starts a new installation waits until the user has chosen country and language', () => {
  const passwordLink = 'pellio://core/reset-password?tokenId=1&email_id=a@b.ae';

  test.each([
    // This case is the first, so that nothing has loaded the tabs yet.
    ['to a page in the first tab', 'pellio://online-pharmacy/p/21311', 'ProductDetails'],
    ['to the form for a new password', passwordLink, 'CreateNewPassword'],
    ['to a page for signed-in users', 'pellio://core/settings', 'LoginScreen'],
    ['to another tab', 'pellio://online-pharmacy/mycart', 'Cart'],
  ])('%s', async (_, link, expected) => {
    // The spy has to be in place before the run starts, because the link belongs to the launch.
    jest.spyOn(incomingLinks, 'launch').mockResolvedValue(link);
    await startRun();
    await advanceClock(3000);
    expect(currentRouteName()).toBe('LocaleSelectionScreen');
    await choose(/UAE/);
    await advanceClock(3000);
    expect(currentRouteName()).toBe(expected);
  });

  // The store isn't cleared between the two runs, so the second one finds the country and language
  // that were chosen in the first, and goes on to the link without asking again.
  test('and until the app has restarted for Arabic', async () => {
    jest.spyOn(incomingLinks, 'launch').mockResolvedValue(passwordLink);
    const { unmount } = await startRun();
    await advanceClock(3000);
    await choose(/Saudi/);
    await choose(/عربي/);
    await unmount();
    await startRun();
    await advanceClock(1000);
    expect(currentRouteName()).toBe('CreateNewPassword');
  });
});

// Two pieces of A1 are added after Saudi Arabia was chosen. Going back and choosing the UAE must
// bring the quantity to 0.
test('products that a guest has added in one market aren’t in the cart of another one', async () => {
  await startRun();
  await advanceClock(3000);
  await choose(/Saudi/);
  store.dispatch(localCart.setCartInfo([{ sku: 'A1', quantity: 2 }]));
  await userEvent.press(screen.getByRole('button', { name: /Back/ }));
  await choose(/UAE/);
  await advanceClock(1000);
  expect(quantityInCart('A1')(store.getState())).toBe(0);
});

test('the delivery zone belongs to the country that was chosen last', async () => {
  await startRun();
  await advanceClock(3000);
  await choose(/Saudi/);
  await userEvent.press(screen.getByRole('button', { name: /Back/ }));
  await choose(/UAE/);
  await advanceClock(1000);
  expect(userZone()).toEqual(['DXB']);
});

describe('a user who is signed in already', () => {
  // This runs after the outer setup, which ends the session. In the opposite order the user would
  // be signed out again before the run starts.
  beforeEach(async () => {
    await openSession('501000000');
    store.dispatch(set.setLoggedInUserData({ ...emptyLoggedInUser, userId: 'p1', primaryUserId: 'p1' }));
    await startRun();
    await advanceClock(3000);
  });

  test('keeps the session in the same market', async () => {
    await choose(/UAE/);
    await advanceClock(1000);
    expect(currentRouteName()).toBe('home');
    const address = `${EndpointConst.BASE_URL}${EndpointConst.CHECK_EMAIL}?email=a@b.ae`;
    // A request with the stored token shows that the server still accepts the session. The user in
    // the store alone wouldn't prove that.
    await expect(get(address, tokenRecordOf(store.getState()))).resolves.toMatchObject({ status: 200 });
    expect(user().userId).toBe('p1');
  });

  test('loses the session in another market, where it isn’t valid', async () => {
    await choose(/Saudi/);
    expect(user().userId).toBe('');
    // The session has to be gone on the server as well, not only in the store.
    expect(application.gateway.state.sessions).toEqual({});
  });
});
