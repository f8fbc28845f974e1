import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, booksOf, chosenTime } from '../../../../../testing/booking';
import { pass } from '../../../../../testing/clock';
import { drawScreens } from '../../../../../testing/screens';
import { takeUpPayments } from '@/app/start/takeUpPayments';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import type { PageViewProps } from '@/platform/payments/types';
import { settings } from '@/platform/settings';
import { logoutProcess } from '@/server/session/logout';

// Only a browser shows the payment page. Here it says where it stands, and the test fills it in.
let mockPage: PageViewProps | undefined;
jest.mock('@/platform/payments/PageView', () => ({
  PageView(props: PageViewProps) {
    mockPage = props;
    return null;
  },
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const KHALID = '501000007';
const PATIENT = '9715010000070';

const openNow = () => navigationRef.getCurrentRoute()?.name;
const button = (name: string | RegExp) => screen.findByRole('button', { name }, { timeout: 5000 });
const press = async (name: string | RegExp) => userEvent.press(await button(name));
const choose = async (name: RegExp) =>
  userEvent.press(await screen.findByRole('radio', { name }, { timeout: 5000 }));

const books = () => booksOf(application.gateway);

/** Fills in the payment page as a person does, and goes where it leads. */
async function fillIn(card: string, choice = 'pay') {
  await waitFor(() => expect(mockPage).toBeDefined(), { timeout: 5000 });
  const { address } = mockPage!;
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const answer = await application.gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  return answer.headers.get('location')!;
}
async function pay(card = '4111111111111111', choice?: string) {
  const next = await fillIn(card, choice);
  const { onVisit } = mockPage!;
  mockPage = undefined;
  await act(() => onVisit(next));
}

async function openCheckout(choice?: Parameters<typeof chosenTime>[1]) {
  const params = await chosenTime(application.gateway, choice);
  await act(() => navigationRef.navigate('RegularBookingCheckout', params));
  return params;
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  jest.restoreAllMocks();
  mockPage = undefined;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  store.dispatch(closeDialog());
  await drawScreens(bookingScreens);
  await signIn(KHALID);
});

/** The next answers to such requests get lost on the way: what they asked for has happened. */
function lose(method: string, path: string, times = 1) {
  const real = globalThis.fetch;
  let left = times;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (left > 0 && (init?.method ?? 'GET') === method && String(address).includes(path)) {
      left -= 1;
      throw new TypeError('Network request failed');
    }
    return answer;
  };
}

const isOpen = (name: string) => waitFor(() => expect(openNow()).toBe(name), { timeout: 60_000 });
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 60_000 });

const once = { bookings: 1, charged: [15000], refunded: [] };

test('a visit is booked, paid by a new card and confirmed', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await pay();
  await isOpen('BookingConfirmationScreen');
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
  await press('Yes, save it');
  await waitFor(() => expect(application.gateway.state.savedCards[PATIENT]).toHaveLength(3));
  await press('Back to home');
  expect(openNow()).toBe('home');
});

test('a saved card pays without its number, and isn’t asked about again', async () => {
  await openCheckout();
  await choose(/saved card/);
  await press('Book appointment');
  await pay('');
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
  expect(Object.values(application.gateway.state.orders)[0]!.card?.cardToken).toBe('token-1110');
  expect(screen.queryByRole('button', { name: 'Yes, save it' })).toBeNull();
});

test('Apple Pay is tried again after a refusal, and charges once', async () => {
  const statuses = ['Failed', 'Success'];
  const amounts: number[] = [];
  const sheet = {
    isSupported: () => true,
    async pay({ address, amount }: { address: string; amount: number }) {
      amounts.push(amount);
      const status = statuses.shift()!;
      const headers = { 'content-type': 'application/json' };
      const body = JSON.stringify({ token: '' });
      if (status === 'Success')
        await application.gateway.fetch(new Request(address, { method: 'POST', headers, body }));
      return status;
    },
  };
  jest.replaceProperty(globalThis.expo, 'modules', { ...globalThis.expo.modules, ApplePay: sheet });
  jest.replaceProperty(settings, 'applePayHospitals', 'merchant.hospitals');
  await openCheckout();
  await choose(/Apple Pay/);
  await press('Book appointment');
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(
      'Apple Pay didn’t go through. Please try again.',
    ),
  );
  await press('Book appointment');
  await says('Your appointment is confirmed');
  expect([books(), amounts]).toEqual([once, [15000, 15000]]);
  expect(screen.queryByRole('button', { name: 'Yes, save it' })).toBeNull();
});

test('two quick presses book and charge once', async () => {
  await openCheckout();
  await choose(/new card/);
  const path = 'appointment-service/Appointment';
  application.gateway.troubles.push({ path, mode: 'late', status: 200, times: 2, ms: 800 });
  const book = await button('Book appointment');
  await fireEvent.press(book);
  await fireEvent.press(book);
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('when the answer to the booking is lost, the next press goes on with the same appointment', async () => {
  await openCheckout();
  await choose(/new card/);
  lose('POST', 'appointment-service/Appointment');
  await press('Book appointment');
  await waitFor(() => expect(books().bookings).toBe(1));
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('who has paid and then closes the page hears that it is paid', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await fillIn('4111111111111111');
  await press('Close the payment page');
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('an appointment that is paid in two windows is charged once', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await waitFor(() => expect(mockPage).toBeDefined(), { timeout: 5000 });
  const { state } = application.gateway;
  const [order] = Object.values(state.orders);
  state.orders.other = { ...order!, reference: 'other' };
  const elsewhere = mockPage!.address.replace(order!.reference, 'other');
  await application.gateway.fetch(new Request(elsewhere, { method: 'POST', body: 'choice=pay&card=1' }));
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test.each([
  ['Self-Pay', 15000],
  ['Insurance', 3000],
] as const)(
  'a payment that has failed is made up for from the confirmation: %s',
  async (payerType, amount) => {
    await openCheckout({ payerType });
    await choose(/new card/);
    await press('Book appointment');
    await pay('4000000000000002');
    await says(/The payment didn’t go through. Please try again/);
    mockPage = undefined;
    await press('Pay now');
    await choose(/new card/);
    await press('Pay now');
    await pay();
    await says('Your appointment is confirmed');
    expect(books()).toEqual({ ...once, charged: [amount] });
  },
);

test('who pays later from the confirmation reads there that it is paid', async () => {
  await openCheckout();
  await choose(/Pay later/);
  await press('Book appointment');
  await says(/Please pay to confirm it/);
  await press('Pay now');
  await choose(/new card/);
  await press('Pay now');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('nobody gets away from a booking that is being made', async () => {
  await openCheckout();
  await choose(/new card/);
  const path = 'appointment-service/Appointment';
  application.gateway.troubles.push({ path, mode: 'late', status: 200, times: 1, ms: 2000 });
  await press('Book appointment');
  await act(() => navigationRef.goBack());
  expect(openNow()).toBe('RegularBookingCheckout');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('who closes the page without paying can go on, and pays once', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await waitFor(() => expect(mockPage).toBeDefined(), { timeout: 5000 });
  await press('Close the payment page');
  expect(openNow()).toBe('RegularBookingCheckout');
  expect(books()).toEqual({ ...once, charged: [] });
  mockPage = undefined;
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('a payment that the application didn’t live to see is confirmed at its next start', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await fillIn('4111111111111111');
  application.setOnline(false);
  await screen.unmount();
  await pass(1000);
  application.setOnline(true);
  await drawScreens(bookingScreens);
  await act(() => takeUpPayments());
  await isOpen('BookingConfirmationScreen');
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
  expect(store.getState().unsettledPayments).toEqual({});
});

test('while nobody knows whether it is paid, nobody is told that it failed, or asked to pay again', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  lose('GET', 'payment-service/v1/orders', 5);
  await pay();
  await pass(35_000);
  await isOpen('BookingConfirmationScreen');
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/Please don’t pay again/);
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

describe('when somebody else gets the time during the payment', () => {
  beforeEach(async () => {
    await openCheckout({ mode: 'offline' });
    await choose(/new card/);
    await press('Book appointment');
    await button('Close the payment page');
    const { state } = application.gateway;
    state.lostAppointments.push(...Object.keys(state.appointments));
    await pay();
    await isOpen('ExpiredSlotIntermediateScreen');
  });

  test('the money pays for another time', async () => {
    await press('Continue');
    await says('Choose a time');
    const [time] = await screen.findAllByRole('radio', { name: /^\d+:\d\d [AP]M$/ }, { timeout: 5000 });
    await userEvent.press(time!);
    await press('Continue');
    await isOpen('BookingConfirmationScreen');
    await says('Your appointment is confirmed');
    expect(books()).toEqual(once);
  });

  test('or goes back', async () => {
    await press('Ask for a refund');
    await isOpen('BookingConfirmationScreen');
    await says('Your appointment is cancelled');
    expect(books()).toEqual({ bookings: 0, charged: [15000], refunded: [15000] });
  });
});
