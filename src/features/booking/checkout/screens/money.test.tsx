import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Extension } from 'fhir/r4';
import { getSlotsOn } from '../../../../../gateway/doctors/slots';
import { clinics } from '../../../../../gateway/seed/doctors/clinics';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals, getCheckoutParams } from '../../../../../testing/booking';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog, type DialogData } from '@/base/store/slices/commonUI';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { settings } from '@/platform/settings';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

let application: Awaited<ReturnType<typeof startApplication>>;
const KHALID = '501000007';
const PATIENT = '9715010000070';

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const openNow = () => navigationRef.getCurrentRoute()?.name;
const button = (name: string | RegExp) => screen.findByRole('button', { name }, { timeout: 5000 });
const choose = (name: RegExp) => press(name, 'radio');
const chooseTime = async () =>
  userEvent.press(
    (
      await screen.findAllByRole('radio', { name: /^\d+:\d\d [AP]M/, disabled: false }, { timeout: 5000 })
    )[0]!,
  );

const books = () => getBookingTotals(application.gateway);

const pay = (card?: string) => payOnPage(application.gateway, card);

async function openCheckout(choice?: Parameters<typeof getCheckoutParams>[1]) {
  const params = await getCheckoutParams(application.gateway, choice);
  await act(() => navigationRef.navigate('RegularBookingCheckout', params));
  return params;
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  jest.restoreAllMocks();
  clearPage();
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  store.dispatch(closeDialog());
  await renderScreens(bookingScreens);
  await signIn(KHALID);
  forgetPayments();
});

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
  await press('Go to home');
  expect(openNow()).toBe('home');
});

test('after a paid booking, the patient reads when the waiting room opens, until that is open', async () => {
  const { selectedSlotResource } = await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await pay();
  expect(await button('Go to the waiting room')).toBeDisabled();
  expect(screen.getByText('Open the app 5 minutes before the call.')).toBeOnTheScreen();
  const now = Date.now();
  const start = Date.parse(selectedSlotResource.selectedResource.startTime);
  await advanceClock(start - now - 60_000);
  expect(screen.getByRole('button', { name: 'Go to the waiting room' })).toBeEnabled();
  expect(screen.queryByText(/before the call/)).toBeNull();
  jest.setSystemTime(now);
});

test('what is paid is said, though the visit can’t be read', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  const real = globalThis.fetch;
  loseResponses('GET', 'appointment-service/Appointment', Infinity, 500);
  await pay();
  await says('Your appointment is confirmed');
  await advanceClock(3000);
  expect(screen.getByText('Your appointment is confirmed')).toBeOnTheScreen();
  globalThis.fetch = real;
});

test('a saved card pays without its number, and isn’t asked about again', async () => {
  await openCheckout();
  await choose(/saved card/);
  await press('Book appointment');
  await pay('');
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
  expect(Object.values(application.gateway.state.orders).at(-1)!.card?.cardToken).toBe('token-1110');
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
    await press('Pay now');
    await choose(/new card/);
    await press('Pay now');
    await pay();
    await says('Your appointment is confirmed');
    expect(books()).toEqual({ ...once, charged: [amount] });
  },
);

test('what is paid for a visit that was called off meanwhile comes back, whatever is said against booking it', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  for (const one of Object.values(application.gateway.state.appointments)) one.status = 'cancelled';
  loseResponses('PUT', 'appointment-service/Appointment', 1, 422);
  await pay();
  await says(/Your money is on its way back/);
  expect(books()).toEqual({ bookings: 0, charged: [15000], refunded: [15000] });
});

test('a refund that has failed can be requested again on the confirmation', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  for (const one of Object.values(application.gateway.state.appointments)) one.status = 'cancelled';
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    init?.method === 'PUT' ? new Response('', { status: 422 }) : real(address, init);
  await pay();
  await says(/^We haven’t been able to request your refund/);
  globalThis.fetch = real;
  await press('Ask for my refund again');
  await says(/Your money is on its way back/);
  expect(books()).toEqual({ bookings: 0, charged: [15000], refunded: [15000] });
});

describe('a visit whose time is lost while it is paid', () => {
  beforeEach(async () => {
    await openCheckout();
    await choose(/new card/);
    await press('Book appointment');
    await openedPage();
    const { appointments, lostAppointments } = application.gateway.state;
    lostAppointments.push(...Object.keys(appointments));
    await pay();
    await isOpen('ExpiredSlotIntermediateScreen');
  });

  test.each(['Continue', 'Ask for a refund'])(
    'is booked at another time though that answer got lost, whatever comes next: %s',
    async next => {
      await chooseTime();
      loseResponses('POST', 'appointment-service/Appointment');
      await press('Continue');
      await waitFor(() => expect(screen.getByRole('button', { name: next })).toBeEnabled());
      await press(next);
      await isOpen('BookingConfirmationScreen');
      await says('Your appointment is confirmed');
      expect(books()).toEqual(once);
    },
  );

  test('leaves a way home when its money can’t go back yet, and isn’t called confirmed', async () => {
    application.gateway.troubles.push({
      path: 'appointment-service/Appointment',
      mode: 'fail',
      status: 500,
      times: 3,
      ms: 0,
    });
    await press('Ask for a refund');
    await press('Go to home');
    const [[id = '']] = Object.entries(application.gateway.state.appointments) as [[string, unknown]];
    expect(mainPaymentFor('visit', id)?.state).toBe('owed');
  });
});

describe('whoever leaves the checkout with a visit that is booked and not paid', () => {
  const dialog = () => store.getState().app.CommonUIReducer.dialogData;

  test('reads that it stands and can be cancelled, and its medicines still come', async () => {
    await openCheckout({ mode: 'offline' });
    await press(/medicines/, 'switch');
    await choose(/new card/);
    await press('Book appointment');
    await press('Close the payment page');
    const [visit] = Object.values(application.gateway.state.appointments);
    await waitFor(() =>
      expect(visit!.extension).toContainEqual({ url: 'rxPreOrderEnabled', valueBoolean: true }),
    );
    expect(dialog().title).toBeUndefined();
    await press('Back');
    expect(dialog()).toMatchObject({
      title: 'Your appointment is booked',
      message: expect.stringMatching(/You pay when you come. You can cancel it/),
    });
  });

  test('reads nothing of it once it is paid', async () => {
    await openCheckout();
    await choose(/new card/);
    await press('Book appointment');
    await press('Close the payment page');
    clearPage();
    await press('Book appointment');
    await pay();
    await says('Your appointment is confirmed');
    expect(dialog().title).toBeUndefined();
  });
});

test('a call that is over can’t be paid any more', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  await press('Close the payment page');
  clearPage();
  const [call] = Object.values(application.gateway.state.appointments);
  const now = Date.now();
  jest.setSystemTime(Date.parse(call!.end!) + 1000);
  await press('Book appointment');
  await says('Choose another time');
  jest.setSystemTime(now);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/time of this call is over/);
  expect(books().charged).toEqual([]);
});

test('a visit that was moved while the bank looked is confirmed at its new time', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  const [one] = Object.values(application.gateway.state.appointments);
  const start = '2026-01-16T09:00:00+04:00';
  one!.start = start;
  const confirmed: unknown[] = [];
  const real = globalThis.fetch;
  globalThis.fetch = (address, init) => {
    if (init?.method === 'PUT') confirmed.push(JSON.parse(String(init.body)).start);
    return real(address, init);
  };
  await pay();
  await says('Your appointment is confirmed');
  globalThis.fetch = real;
  expect(confirmed).toEqual([start]);
});

test('an instant visit is cancelled after a refused card, and can be booked again', async () => {
  const params = await getCheckoutParams(application.gateway);
  await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true }));
  await choose(/new card/);
  await press('Book appointment');
  await pay('4000000000000002');
  await press('Try again');
  expect(books()).toEqual({ ...once, bookings: 0, charged: [] });
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test.each([
  ['still at the checkout', false],
  ['already at home', true],
])('a patient %s reads once that a refused card has cancelled the instant visit', async (_, isAtHome) => {
  const params = await getCheckoutParams(application.gateway);
  await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true }));
  await choose(/new card/);
  await press('Book appointment');
  await openedPage();
  const path = 'payment-service/v1/orders/';
  application.gateway.troubles.push({ path, mode: 'late', status: 200, times: 1, ms: 3000 });
  const dispatch = jest.spyOn(store, 'dispatch');
  await pay('4000000000000002');
  if (isAtHome) await act(() => resetToHome());
  const text = 'The payment didn’t go through, so your appointment isn’t booked.';
  await waitFor(() => expect(toast()).toBe(text), { timeout: 60_000 });
  await advanceClock(10_000);
  const messages = dispatch.mock.calls.flatMap(
    ([action]) => ('data' in action && (action.data as DialogData)?.message) || [],
  );
  expect(messages).toEqual([text]);
  expect(books()).toEqual({ bookings: 0, charged: [], refunded: [] });
});

test('an answer without the fee doesn’t change the one shown', async () => {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (init?.method !== 'POST' || !String(address).endsWith('/Appointment')) return answer;
    const booked = await answer.json();
    if (booked.id)
      booked.extension = booked.extension.filter(({ url }: Extension) => url !== 'paymentAmount');
    return Response.json(booked);
  };
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
  globalThis.fetch = real;
});

test.each<[string, string, (answer: object) => object]>([
  ['the visit comes without its id', '/Appointment$', answer => ({ ...answer, id: undefined })],
  ['the payment comes without its reference', '/payment$', answer => ({ ...answer, reference: undefined })],
])('if %s, the next press goes on with the same visit, and charges it once', async (_, path, change) => {
  await openCheckout();
  await choose(/new card/);
  const real = globalThis.fetch;
  changeResponses<object>(path, change);
  await press('Book appointment');
  await waitFor(() => expect(books().bookings).toBe(1));
  await advanceClock(3000);
  globalThis.fetch = real;
  if (screen.queryByRole('button', { name: 'Try again' })) await press('Try again');
  expect(screen.queryByText('Choose another time')).toBeNull();
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual(once);
});

test('a card is kept though the answer names no others', async () => {
  await openCheckout();
  await choose(/new card/);
  await press('Book appointment');
  await pay();
  await says('Your appointment is confirmed');
  const real = globalThis.fetch;
  changeResponses<object>('/cards/save/', answer => ({ ...answer, data: undefined }));
  await press('Yes, save it');
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({
      message: 'Your card is saved',
      messageType: ALERT_TOAST_SUCCESS,
    }),
  );
  globalThis.fetch = real;
});

test('after paying later from the confirmation, that says it is paid', async () => {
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

test('if a visit was cancelled before it was paid, another time can be booked with the same insurance', async () => {
  await openCheckout({ payerType: 'Insurance' });
  await choose(/Pay later/);
  await press('Book appointment');
  await press('Pay now');
  await choose(/new card/);
  const [visit] = Object.values(application.gateway.state.appointments);
  visit!.status = 'cancelled';
  await press('Pay now');
  await chooseTime();
  await press('Pay now');
  await pay();
  await says('Your appointment is confirmed');
  expect(books()).toEqual({ ...once, charged: [3000] });
});

test('the checkout can’t be left while it is booking', async () => {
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

test('once a visit is booked, the switch for its medicines is on the confirmation and not on the checkout', async () => {
  await openCheckout();
  await choose(/new card/);
  const medicines = () => screen.queryByRole('switch', { name: /medicines/ });
  expect(medicines()).toBeTruthy();
  await press('Book appointment');
  await button('Close the payment page');
  await waitFor(() => expect(medicines()).toBeNull());
  await pay();
  await says('Your appointment is confirmed');
  expect(medicines()).toBeTruthy();
});

describe('when somebody else gets the time during the payment', () => {
  beforeEach(async () => {
    await openCheckout({ mode: 'offline', inDays: 3 });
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
    const { appointments } = application.gateway.state;
    const [lost] = Object.values(appointments);
    await chooseTime();
    // A chosen time can't be booked once another day is shown.
    const [day] = await screen.findAllByRole('radio', { checked: true, name: /\d times?$/ });
    await userEvent.press(day!);
    await press('Continue');
    await says('Choose a time');
    await chooseTime();
    await press('Continue');
    await isOpen('BookingConfirmationScreen');
    await says('Your appointment is confirmed');
    expect(books()).toEqual(once);
    const [, instead] = Object.values(appointments);
    expect(instead!.start!.slice(0, 10)).toBe(lost!.start!.slice(0, 10));
    expect(mainPaymentFor('visit', lost!.id!)).toBeUndefined();
  });

  test('if that one is taken too, nothing is chosen any more', async () => {
    await chooseTime();
    const { state } = application.gateway;
    const [lost] = Object.values(state.appointments);
    const day = lost!.start!.slice(0, 10);
    const taken = clinics.flatMap(clinic => getSlotsOn(state, Date.now(), doctors[0]!, clinic, 'offline', day));
    state.takenSlots.push(...taken.map(({ id }) => id));
    await press('Continue');
    await waitFor(() => expect(toast()).toMatch(/taken/), { timeout: 5000 });
    await press('Continue');
    await says('Choose a time');
  });
});
