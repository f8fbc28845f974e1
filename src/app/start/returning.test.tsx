/*
 * Checks that a patient whose session ends gets the open page and its input back after signing in
 * again. Each case enters data, `endSession` has the gateway refuse a request with 401, and the
 * second sign-in must lead to the same route with the input restored. Three more tests cover a
 * different patient and a restart, a page requested before signing in, and a payment that was
 * still open. They share one application, so each starts logged out on the home page.
 */
import { cleanup, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { chosenCarePatientId } from '@/features/homecare/data/cartRecord';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { switchPatient } from '@/features/person/data/family';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { checkEmailExist } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { afterSignIn } from '@/server/session/signedIn';
import { startSession } from '@/server/session/start';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { fillIn, openedPage } from '../../../testing/paymentPage';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { addPhoto, press, type } from '../../../testing/userActions';
import { startStore } from './store';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

jest.mock('react-native-mmkv', () => require('../../../testing/deviceFiles').storage);

const [KHALID, MARIAM] = ['501000007', '501000000'];
/** Khalid's daughter. */
const LATIFA = '9715010000073';
const timeoutOption = { timeout: 5000 };
const expectScreen = (name: string) => waitFor(() => expect(currentRouteName()).toBe(name), timeoutOption);
const findText = (text: string | RegExp) => screen.findByText(text, {}, timeoutOption);
const findInput = (text: string) => screen.findByDisplayValue(text, {}, timeoutOption);
/**
 * The query itself looks for a checked element, so an unselected one makes it time out. It also
 * fails if two checked elements match.
 */
const expectSelected = async (name: string | RegExp, role = 'radio') =>
  expect(await screen.findByRole(role, { name, checked: true }, timeoutOption)).toBeOnTheScreen();

const expectOrderButton = () =>
  waitFor(() => expect(screen.getByRole('button', { name: 'Place order' })).toBeEnabled(), timeoutOption);
/**
 * Counts the pages by their Delete buttons. `getAllByRole` throws when it finds none, so this
 * can't be used to expect zero.
 */
const expectPageCount = (count: number) =>
  waitFor(
    () => expect(screen.getAllByRole('button', { name: /^Delete/ })).toHaveLength(count),
    timeoutOption,
  );

/**
 * Works for routes that become the current one themselves. `TabBar` doesn't: opening it with the
 * screen 'Cart' makes 'Cart' the current route.
 */
async function openAndWait(name: RouteName, params?: object) {
  openRoute(name, params);
  await expectScreen(name);
}

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  startSession();
  chooseMarket();
});
beforeEach(async () => {
  // Gives uploads a small blob of the requested type, so no real file has to be read.
  jest
    .spyOn(fileContent, 'forForm')
    .mockImplementation(async ({ type: kind }) => new Blob(['picture'], { type: kind }));
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await logoutProcess();
  await startRun();
  // Screens change when an answer arrives, not when the test acts.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await advanceClock(3000);
  await expectScreen('home');
});

interface FailingRequest {
  /** The path of the request that gets the answer 401, and a function that sends it. */
  path: string;
  send: () => unknown;
}
/**
 * Serves the cases in which it doesn't matter which request meets the ended session. `void` drops
 * the promise, so `endSession` doesn't wait for the request but for the login screen.
 */
const anyRequest: FailingRequest = {
  path: 'checkEmail',
  send: () => void sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } }),
};

/** The server no longer accepts the session. */
async function endSession({ path, send }: FailingRequest = anyRequest) {
  const { gateway } = application;
  gateway.state.sessions = {};
  // Only one request is refused. The same path can then succeed after the new sign-in, as the
  // repeated upload of a prescription page needs.
  gateway.simulatedFailures = [{ path, mode: 'fail', status: 401, times: 1, ms: 0 }];
  await send();
  await expectScreen('LoginScreen');
  await advanceClock(1000);
}

interface Case {
  /**
   * Khalid signs in if this is absent.
   */
  patientPhone?: string;
  /** Input that takes some time. */
  enterData: () => Promise<unknown>;
  /** The request that is refused because the session has ended, if it matters which one. */
  failingRequest?: FailingRequest;
  /** Checks that all input is still there. */
  expectRestored: () => Promise<unknown>;
}

const cases: Record<string, Case> = {
  'a review': {
    async enterData() {
      await openAndWait('AddEditReviewScreen', {
        productData: { sku: '33211', name: 'A' },
        response: { bought: true },
      });
      await press('4 stars', 'radio');
      await type('Title', 'Light and dry');
    },
    async expectRestored() {
      await findInput('Light and dry');
      await expectSelected('4 stars');
    },
  },
  'the return of an order': {
    // The session ends at the submission itself here, so the form has to survive being sent and
    // refused.
    async enterData() {
      await openAndWait('MyOrderDetails', { order_id: '700100' });
      await press('Return products');
      await press('All products', 'checkbox');
      await press('Choose a reason');
      await press('The item is damaged', 'radio');
      await press('Done');
    },
    failingRequest: { path: 'v2/returns', send: () => press('Return 1 product') },
    async expectRestored() {
      await expectSelected(/^All products/, 'checkbox');
      await findText('The item is damaged');
    },
  },
  'a health reading of his daughter': {
    async enterData() {
      const { userProfileList } = store.getState().userReducer.loggedInUser;
      // The reading is entered for Latifa although Khalid is the one who signs in.
      switchPatient(userProfileList.find(({ resource }) => resource.id === LATIFA)!.resource);
      await openAndWait('GlucoseDetails');
      await press('Add: Fasting blood sugar');
      await type('Fasting blood sugar (mg/dL)', '114');
    },
    async expectRestored() {
      await findInput('114');
      // Signing in as Khalid must not make him the active patient again, or the restored reading
      // would stand on the page of the wrong person.
      expect(activePatientId(store.getState())).toBe(LATIFA);
      expect(nextBookingPatientId(store.getState())).toBe(LATIFA);
    },
  },
  feedback: {
    patientPhone: MARIAM,
    async enterData() {
      await openAndWait('CareFeedback', { bookingId: 'HC700004' });
      const stars = await screen.findAllByRole('radio', { name: '4 stars' }, timeoutOption);
      // Rates just the first of the groups found. A second rating of 4 stars would make
      // `expectSelected` find two matches and fail.
      await fireEvent.press(stars[0]!);
    },
    expectRestored: () => expectSelected('4 stars'),
  },
  'the remaining time until the doctor calls': {
    async enterData() {
      await openAndWait('OnboardingWizardAT', { timerInput: '20m 00s' });
      await findText('20:00');
      await advanceClock(60_000);
    },
    // The timer starts at 20:00 and loses a minute in `enterData` and a second in `endSession`,
    // which leaves 18:59 or less. A timer that had stopped at 19:00 or begun again at 20:00
    // wouldn't match.
    expectRestored: () => findText(/^1[78]:/),
  },
  'the patient of a home visit': {
    async enterData() {
      await openAndWait('HCCart');
      await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }, timeoutOption))[0]!);
      await press(/Latifa/, 'radio');
    },
    // Reads the choice from the store instead of the screen.
    expectRestored: () =>
      waitFor(() => expect(chosenCarePatientId(store.getState())).toBe(LATIFA), timeoutOption),
  },
  'the patient, clinic and time of a package': {
    async enterData() {
      await openAndWait('PackageDetail', { id: '501' });
      await press('Book package');
      await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }, timeoutOption))[0]!);
      await press(/Latifa/, 'radio');
      await press(/^8:00 AM/, 'radio');
    },
    async expectRestored() {
      await findText(/Latifa/);
      await expectSelected(/^8:00 AM/);
    },
  },
  'the last step of a checkout': {
    async enterData() {
      await addToCart('21311');
      await openAndWait('EPharmacyCheckout');
      await press(/^Cash on delivery/, 'radio');
      // The refused request is sent by pressing this button, so it must be enabled before the
      // session ends.
      await expectOrderButton();
    },
    failingRequest: { path: '/order', send: () => press('Place order') },
    async expectRestored() {
      await expectSelected(/^Cash on delivery/);
      // The refused order must not leave the button disabled.
      await expectOrderButton();
    },
  },
  'the pages of a prescription': {
    async enterData() {
      await openAndWait('UploadRx');
      await advanceClock(1000);
      await addPhoto('Add prescription', 'emirates-id-front');
      // The first page has to be complete before the second is added. An upload still running
      // could otherwise get the 401 that is meant for the second page.
      await expectPageCount(1);
      await advanceClock(1000);
    },
    failingRequest: { path: 'v1/documents', send: () => addPhoto('Add prescription', 'emirates-id-back') },
    // The first page is kept as uploaded, and the refused one is kept as waiting. Trying again
    // brings the count from one to two without choosing the photo anew.
    async expectRestored() {
      await expectPageCount(1);
      await press('1 isn’t uploaded yet. Try again');
      await expectPageCount(2);
    },
  },
};

test.each(Object.entries(cases))(
  'a patient whose session ends returns to %s after signing in',
  async (_, { patientPhone = KHALID, enterData, failingRequest, expectRestored }) => {
    await signIn(patientPhone);
    await enterData();
    // Noted before the session ends, since the login screen then becomes the current route.
    const page = currentRouteName()!;
    await endSession(failingRequest);
    await signIn(patientPhone);
    await expectScreen(page);
    await expectRestored();
    // Checked again because something could have navigated away while the input was being checked.
    expect(currentRouteName()).toBe(page);
  },
);

/**
 * The next two tests reuse the review as their example of unfinished input.
 */
const { enterData: fillInReview, expectRestored } = cases['a review']!;

test('another patient doesn’t get the input, but its own patient does, even after the phone has closed the app', async () => {
  await signIn(KHALID);
  await fillInReview();
  await endSession();
  await signIn(MARIAM);
  await expectScreen('home');
  expect(screen.queryByDisplayValue('Light and dry')).toBeNull();
  await logoutProcess();
  // Writes pending changes to the storage before the restart, which can only bring back what was
  // stored.
  await persistor.flush();

  // Unmounts the running application. The store and the run are then started again, as after the
  // phone has closed the app.
  await cleanup();
  startStore();
  await startRun();
  await advanceClock(3000);
  await openAndWait('LoginSSO');
  await signIn(KHALID);
  await expectScreen('AddEditReviewScreen');
  await expectRestored();
});

test('the page for which a patient signs in opens before the page from the expired session', async () => {
  await signIn(KHALID);
  await fillInReview();
  await endSession();
  // Leaves the login without signing in, so the review is still waiting to be reopened when
  // another page is requested.
  await press('Close');
  await expectScreen('home');
  store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
  await openAndWait('LoginSSO');
  await signIn(KHALID);
  // Gives the review time to open, so that the check would notice if it replaced the requested
  // page.
  await advanceClock(2000);
  expect(currentRouteName()).toBe('MyInsurance');
});

test('a payment that was open when the session ended is completed, and the buyer sees the confirmation', async () => {
  const { gateway } = application;
  await signIn(KHALID);
  await addToCart('21311');
  openRoute('TabBar', { screen: 'Cart' });
  await expectScreen('Cart');
  await openAndWait('EPharmacyCheckout');
  await press(/Credit or debit card/, 'radio');
  await expectOrderButton();
  await press('Place order');
  const { address } = await openedPage();
  // The payment is filled in at the gateway while the app still counts it as open, and the session
  // ends before the app has dealt with the result.
  await fillIn(gateway, address);
  await endSession();
  // Registered only now, so the first sign-in doesn't trigger it. `stop` removes it again, which
  // keeps it out of later sign-ins.
  const stop = afterSignIn(() => void resumeOpenPayments());
  await signIn(KHALID);
  stop();
  await expectScreen('OrderPlaced');
  await findText('Thank you for your order');
  // A payment left in this list would still count as open although its order is confirmed.
  expect(allOpenPayments()).toEqual([]);
});
