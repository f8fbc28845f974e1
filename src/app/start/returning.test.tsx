import { cleanup, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { fillIn, openedPage } from '../../../testing/paymentPage';
import { addPhoto, press, type } from '../../../testing/userActions';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { persistor, store } from '@/base/store/handle';
import { nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { switchPatient } from '@/features/person/data/family';
import { chosenCarePatientId } from '@/features/homecare/data/cartRecord';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { checkEmailExist } from '@/server/network/account';
import { sendRequest } from '@/server/network/wrapper';
import { afterSignIn } from '@/server/session/signedIn';
import { startSession } from '@/server/session/start';
import { logoutProcess } from '@/server/session/logout';
import { startStore } from './store';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

jest.mock('react-native-mmkv', () => require('../../../testing/deviceFiles').storage);

const [KHALID, MARIAM] = ['501000007', '501000000'];
/** Khalid's daughter. */
const LATIFA = '9715010000073';
const patience = { timeout: 5000 };
const arrives = (name: string) => waitFor(() => expect(currentRouteName()).toBe(name), patience);
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
const holds = (text: string) => screen.findByDisplayValue(text, {}, patience);
const isChosen = async (name: string | RegExp, role = 'radio') =>
  expect(await screen.findByRole(role, { name, checked: true }, patience)).toBeOnTheScreen();

const canOrder = () =>
  waitFor(() => expect(screen.getByRole('button', { name: 'Place order' })).toBeEnabled(), patience);
const pages = (count: number) =>
  waitFor(() => expect(screen.getAllByRole('button', { name: /^Delete/ })).toHaveLength(count), patience);

async function open(name: RouteName, params?: object) {
  openRoute(name, params);
  await arrives(name);
}

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  startSession();
  chooseMarket();
});
beforeEach(async () => {
  jest
    .spyOn(fileContent, 'toFormDataValue')
    .mockImplementation(async ({ type: kind }) => new Blob(['picture'], { type: kind }));
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await logoutProcess();
  await startRun();
  // Screens change when an answer comes, not when a test does something.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await advanceClock(3000);
  await arrives('home');
});

interface End {
  /** The request that is refused, and who asks for it. */
  path: string;
  by: () => unknown;
}
const anyRequest: End = {
  path: 'checkEmail',
  by: () => void sendRequest(checkEmailExist, { params: { email: 'a@b.ae' } }),
};

/** The server no longer knows the session. */
async function endSession({ path, by }: End = anyRequest) {
  const { gateway } = application;
  gateway.state.sessions = {};
  gateway.simulatedFailures = [{ path, mode: 'fail', status: 401, times: 1, ms: 0 }];
  await by();
  await arrives('LoginScreen');
  await advanceClock(1000);
}

interface Case {
  who?: string;
  /** Something that takes a while to do. */
  work: () => Promise<unknown>;
  /** What meets the end of the session, if it matters. */
  end?: End;
  /** All of it is still there. */
  see: () => Promise<unknown>;
}

const cases: Record<string, Case> = {
  'a review': {
    async work() {
      await open('AddEditReviewScreen', {
        productData: { sku: '33211', name: 'A' },
        response: { bought: true },
      });
      await press('4 stars', 'radio');
      await type('Title', 'Light and dry');
    },
    async see() {
      await holds('Light and dry');
      await isChosen('4 stars');
    },
  },
  'what goes back, and why': {
    async work() {
      await open('MyOrderDetails', { order_id: '700100' });
      await press('Return products');
      await press('All products', 'checkbox');
      await press('Choose a reason');
      await press('The item is damaged', 'radio');
      await press('Done');
    },
    end: { path: 'v2/returns', by: () => press('Return 1 product') },
    async see() {
      await isChosen(/^All products/, 'checkbox');
      await says('The item is damaged');
    },
  },
  'a reading of the daughter': {
    async work() {
      const { userProfileList } = store.getState().userReducer.loggedInUser;
      switchPatient(userProfileList.find(({ resource }) => resource.id === LATIFA)!.resource);
      await open('GlucoseDetails');
      await press('Add: Fasting blood sugar');
      await type('Fasting blood sugar (mg/dL)', '114');
    },
    async see() {
      await holds('114');
      expect(activePatientId(store.getState())).toBe(LATIFA);
      expect(nextBookingPatientId(store.getState())).toBe(LATIFA);
    },
  },
  feedback: {
    who: MARIAM,
    async work() {
      await open('CareFeedback', { bookingId: 'HC700004' });
      const stars = await screen.findAllByRole('radio', { name: '4 stars' }, patience);
      await fireEvent.press(stars[0]!);
    },
    see: () => isChosen('4 stars'),
  },
  'the time that is left until the doctor calls': {
    async work() {
      await open('OnboardingWizardAT', { timerInput: '20m 00s' });
      await says('20:00');
      await advanceClock(60_000);
    },
    see: () => says(/^1[78]:/),
  },
  'whom a nurse is to visit': {
    async work() {
      await open('HCCart');
      await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }, patience))[0]!);
      await press(/Latifa/, 'radio');
    },
    see: () => waitFor(() => expect(chosenCarePatientId(store.getState())).toBe(LATIFA), patience),
  },
  'for whom a package is, where, and when': {
    async work() {
      await open('PackageDetail', { id: '501' });
      await press('Book package');
      await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }, patience))[0]!);
      await press(/Latifa/, 'radio');
      await press(/^8:00 AM/, 'radio');
    },
    async see() {
      await says(/Latifa/);
      await isChosen(/^8:00 AM/);
    },
  },
  'an order at its last step': {
    async work() {
      await addToCart('21311');
      await open('EPharmacyCheckout');
      await press(/^Cash on delivery/, 'radio');
      await canOrder();
    },
    end: { path: '/order', by: () => press('Place order') },
    async see() {
      await isChosen(/^Cash on delivery/);
      await canOrder();
    },
  },
  'the pages of a prescription': {
    async work() {
      await open('UploadRx');
      await advanceClock(1000);
      await addPhoto('Add prescription', 'emirates-id-front');
      await pages(1);
      await advanceClock(1000);
    },
    end: { path: 'v1/documents', by: () => addPhoto('Add prescription', 'emirates-id-back') },
    async see() {
      await pages(1);
      await press('1 isn’t uploaded yet. Try again');
      await pages(2);
    },
  },
};

test.each(Object.entries(cases))(
  'whose session ends comes back to %s',
  async (_, { who = KHALID, work, end, see }) => {
    await signIn(who);
    await work();
    const page = currentRouteName()!;
    await endSession(end);
    await signIn(who);
    await arrives(page);
    await see();
    expect(currentRouteName()).toBe(page);
  },
);

const { work, see } = cases['a review']!;

test('nobody else gets there, and its person still does when the phone has closed the application', async () => {
  await signIn(KHALID);
  await work();
  await endSession();
  await signIn(MARIAM);
  await arrives('home');
  expect(screen.queryByDisplayValue('Light and dry')).toBeNull();
  await logoutProcess();
  await persistor.flush();

  await cleanup();
  startStore();
  await startRun();
  await advanceClock(3000);
  await open('LoginSSO');
  await signIn(KHALID);
  await arrives('AddEditReviewScreen');
  await see();
});

test('what somebody signs in for now counts more', async () => {
  await signIn(KHALID);
  await work();
  await endSession();
  await press('Close');
  await arrives('home');
  store.dispatch(set.setPreLoginCache({ page: 'MyInsurance' }));
  await open('LoginSSO');
  await signIn(KHALID);
  await advanceClock(2000);
  expect(currentRouteName()).toBe('MyInsurance');
});

test('a payment during which the session ended is settled, and its buyer reads so', async () => {
  const { gateway } = application;
  await signIn(KHALID);
  await addToCart('21311');
  openRoute('TabBar', { screen: 'Cart' });
  await arrives('Cart');
  await open('EPharmacyCheckout');
  await press(/Credit or debit card/, 'radio');
  await canOrder();
  await press('Place order');
  const { address } = await openedPage();
  await fillIn(gateway, address);
  await endSession();
  const stop = afterSignIn(() => void resumeOpenPayments());
  await signIn(KHALID);
  stop();
  await arrives('OrderPlaced');
  await says('Thank you for your order');
  expect(allOpenPayments()).toEqual([]);
});
