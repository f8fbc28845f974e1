import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { getExtension } from '@/base/helpers/fhir';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog, type DialogData } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { settings } from '@/platform/settings';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { logoutProcess } from '@/server/session/logout';
import { getSlotsOn } from '../../../../../gateway/doctors/slots';
import { clinics } from '../../../../../gateway/seed/doctors/clinics';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals, getCheckoutParams } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';

// Jest moves this call above the imports, so the factory has to load its module with require. The
// checkout then renders the same module that clearPage, openedPage and payOnPage come from, which
// is how the helpers can act on the page that the app opened.
jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

/**
 * Set in beforeAll, so the helpers below may read it only when they are called from a hook or a
 * test, not while the file is loading.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
const KHALID = '501000007';
/**
 * The key of the signed-in patient in the gateway's savedCards. It differs from the value that
 * signIn takes.
 */
const PATIENT = '9715010000070';

/**
 * Reads the store instead of the screen. Toasts and dialogs share dialogData, so the message of a
 * dialog would show up here too.
 */
const getToast = () => store.getState().app.CommonUIReducer.dialogData.message;
const getRouteName = () => navigationRef.getCurrentRoute()?.name;
const findButton = (name: string | RegExp) => screen.findByRole('button', { name }, { timeout: 5000 });
const chooseOption = (name: RegExp) => press(name, 'radio');
/**
 * The index counts just the times that can still be chosen, because disabled radios are filtered
 * out: chooseTime(1) presses the second free time. The pattern wants a name that begins like "9:30
 * AM", which keeps the radios for days and payment methods out.
 */
const chooseTime = async (index = 0) =>
  userEvent.press(
    (await screen.findAllByRole('radio', { name: /^\d+:\d\d [AP]M/, disabled: false }, { timeout: 5000 }))[
      index
    ]!,
  );

const getTotals = () => getBookingTotals(application.gateway);

/**
 * Tests pass 4000000000000002 to have the payment refused, and leave the card out for a payment
 * that succeeds.
 */
const pay = (card?: string) => payOnPage(application.gateway, card);

/**
 * Navigates inside act, so that the checkout is rendered before the first option is looked up. The
 * params are returned for tests that need the chosen time. Without a choice, the visit costs 15000
 * in these tests.
 */
async function openCheckout(choice?: Parameters<typeof getCheckoutParams>[1]) {
  const params = await getCheckoutParams(application.gateway, choice);
  await act(() => navigationRef.navigate('RegularBookingCheckout', params));
  return params;
}

beforeAll(async () => {
  application = await startApplication();
});
// The order matters. Spies and replaced properties are undone first, and the network is switched
// on before the logout because a test may have ended offline. The gateway is reset before the
// screens are rendered and the patient signs in, so that neither sees data of the previous test.
beforeEach(async () => {
  jest.restoreAllMocks();
  clearPage();
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  // Tests take the first appointment in this record as their own visit, so it has to start empty.
  application.gateway.state.appointments = {};
  // A message left in the store could otherwise satisfy the next test that waits for the same
  // text.
  store.dispatch(closeDialog());
  await renderScreens(bookingScreens);
  await signIn(KHALID);
  forgetPayments();
});

const waitForScreen = (name: string) => waitFor(() => expect(getRouteName()).toBe(name), { timeout: 60_000 });
const findText = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 60_000 });

/**
 * The totals of one visit that is paid exactly once. A second charge would give [15000, 15000] and
 * fail the comparison, and so would a charge that was refunded. Other tests spread this object and
 * replace the fields that differ.
 */
const paidOnce = { bookings: 1, charged: [15000], refunded: [] };

test('a patient books a visit, pays with a new card and sees that it is confirmed', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await pay();
  await waitForScreen('BookingConfirmationScreen');
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
  await press('Yes, save it');
  // The press returns before the gateway has stored the card, so the list is polled instead of
  // read once.
  await waitFor(() => expect(application.gateway.state.savedCards[PATIENT]).toHaveLength(3));
  await press('Go to home');
  expect(getRouteName()).toBe('home');
});

test('after a paid booking, the patient sees when the waiting room opens, until it is open', async () => {
  const { selectedSlotResource } = await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await pay();
  expect(await findButton('Go to the waiting room')).toBeDisabled();
  expect(screen.getByText('Open the app 5 minutes before the call.')).toBeOnTheScreen();
  const now = Date.now();
  const start = Date.parse(selectedSlotResource.selectedResource.startTime);
  // Moves the clock to one minute before the start, which is within the five minutes that the text
  // names. For a visit that starts in two hours, that is 7,200,000 - 60,000 = 7,140,000 ms.
  await advanceClock(start - now - 60_000);
  expect(screen.getByRole('button', { name: 'Go to the waiting room' })).toBeEnabled();
  expect(screen.queryByText(/before the call/)).toBeNull();
  // Restoring mocks doesn't turn the clock back, so the following tests would otherwise run at the
  // time of this call.
  jest.setSystemTime(now);
});

test('the confirmation says that a visit is paid, even if the visit can’t be read', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  // Waits until the visit is booked and its page is open. The reads of the visit are to fail from
  // the payment on, not during the booking.
  await openedPage();
  // The failure below has no end, so it would reach the following tests if fetch weren't put back.
  const previousFetch = globalThis.fetch;
  loseResponses('GET', 'appointment-service/Appointment', Infinity, 500);
  await pay();
  await findText('Your appointment is confirmed');
  // The text must also outlast further failed reads, so it is checked again after three seconds.
  await advanceClock(3000);
  expect(screen.getByText('Your appointment is confirmed')).toBeOnTheScreen();
  globalThis.fetch = previousFetch;
});

test('a patient pays with a saved card without entering its number, and isn’t asked to save it again', async () => {
  await openCheckout();
  await chooseOption(/saved card/);
  await press('Book appointment');
  await pay('');
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
  // The last order is the one of this visit. Its token shows that the saved card was charged,
  // which the totals alone can't tell.
  expect(Object.values(application.gateway.state.orders).at(-1)!.card?.cardToken).toBe('token-1110');
  expect(screen.queryByRole('button', { name: 'Yes, save it' })).toBeNull();
});

test('a patient tries Apple Pay again after a refusal, and is charged once', async () => {
  // Each attempt takes the next status from the front: the first is refused, the second succeeds.
  const statuses = ['Failed', 'Success'];
  const amounts: number[] = [];
  const sheet = {
    isSupported: () => true,
    async pay({ address, amount }: { address: string; amount: number }) {
      amounts.push(amount);
      const status = statuses.shift()!;
      const headers = { 'content-type': 'application/json' };
      const body = JSON.stringify({ token: '' });
      // Only a successful attempt reaches the gateway, so the refusal charges nothing. The request
      // is awaited before the status is returned, so the order is already paid when the app learns
      // of the success.
      if (status === 'Success')
        await application.gateway.fetch(new Request(address, { method: 'POST', headers, body }));
      return status;
    },
  };
  // Copies the other native modules and adds the sheet. This and the replaced setting are undone
  // by restoreAllMocks before the next test.
  jest.replaceProperty(globalThis.expo, 'modules', { ...globalThis.expo.modules, ApplePay: sheet });
  jest.replaceProperty(settings, 'applePayHospitals', 'merchant.hospitals');
  await openCheckout();
  await chooseOption(/Apple Pay/);
  await press('Book appointment');
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(
      'Apple Pay didn’t go through. Please try again.',
    ),
  );
  await press('Book appointment');
  await findText('Your appointment is confirmed');
  // The sheet was shown twice with the same amount, but the gateway has one booking and one
  // charge.
  expect([getTotals(), amounts]).toEqual([paidOnce, [15000, 15000]]);
  expect(screen.queryByRole('button', { name: 'Yes, save it' })).toBeNull();
});

test.each([
  ['Self-Pay', 15000],
  ['Insurance', 3000],
] as const)(
  'a patient whose payment has failed can pay on the confirmation: %s',
  async (payerType, amount) => {
    await openCheckout({ payerType });
    await chooseOption(/new card/);
    await press('Book appointment');
    await pay('4000000000000002');
    await findText(/The payment didn’t go through. Please try again/);
    // The first press opens the choice of payment methods on the confirmation, and the second one
    // pays with the chosen card.
    await press('Pay now');
    await chooseOption(/new card/);
    await press('Pay now');
    await pay();
    await findText('Your appointment is confirmed');
    // The list holds a single amount because the refused card was never charged: 15000 for the
    // patient who pays alone, 3000 for the insured one.
    expect(getTotals()).toEqual({ ...paidOnce, charged: [amount] });
  },
);

test('a payment for a visit that was cancelled in the meantime is refunded, even if booking it again is refused', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
  // The visit has to be cancelled between the opening of the page and the payment: earlier there
  // is no visit yet, and later the payment would confirm it.
  for (const appointment of Object.values(application.gateway.state.appointments))
    appointment.status = 'cancelled';
  // The one refused PUT is the attempt to book the cancelled visit again, which leaves the refund
  // as the way out.
  loseResponses('PUT', 'appointment-service/Appointment', 1, 422);
  await pay();
  await findText(/Your money is on its way back/);
  // A refund doesn't remove the charge, so both lists hold 15000. The cancelled visit isn't
  // counted as a booking.
  expect(getTotals()).toEqual({ bookings: 0, charged: [15000], refunded: [15000] });
});

test('a patient can request a failed refund again on the confirmation', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
  for (const appointment of Object.values(application.gateway.state.appointments))
    appointment.status = 'cancelled';
  const previousFetch = globalThis.fetch;
  // Refuses every PUT until fetch is put back, while other requests pass. A failure that ran out
  // after one request could let the refund through too early for this test.
  globalThis.fetch = async (address, init) =>
    init?.method === 'PUT' ? new Response('', { status: 422 }) : previousFetch(address, init);
  await pay();
  await findText(/^We haven’t been able to request your refund/);
  globalThis.fetch = previousFetch;
  await press('Ask for my refund again');
  await findText(/Your money is on its way back/);
  expect(getTotals()).toEqual({ bookings: 0, charged: [15000], refunded: [15000] });
});

describe('when somebody else gets the time while a patient is paying', () => {
  beforeEach(async () => {
    await openCheckout();
    await chooseOption(/new card/);
    await press('Book appointment');
    await openedPage();
    const { appointments, lostAppointments } = application.gateway.state;
    // The ids exist only once the page is open, and they have to be marked before the payment, so
    // that the money is taken for a time that is already gone.
    lostAppointments.push(...Object.keys(appointments));
    await pay();
    await waitForScreen('ExpiredSlotIntermediateScreen');
  });

  test.each([
    ['tries again', () => press('Continue')],
    ['prefers a refund', () => press('Ask for a refund')],
    [
      'tries a third time',
      async () => {
        await chooseTime(1);
        await press('Continue');
      },
    ],
  ])(
    'the patient gets one visit at another time although its answer was lost, and then %s',
    async (_, tryAgain) => {
      await chooseTime();
      // The gateway keeps the new visit although the app gets no answer to its request. The next
      // step therefore has to find that visit instead of booking a second one.
      loseResponses('POST', 'appointment-service/Appointment');
      await press('Continue');
      // The button is enabled again when the first attempt has ended. A press before that would
      // not test a second attempt.
      await waitFor(() => expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled());
      await tryAgain();
      await waitForScreen('BookingConfirmationScreen');
      await findText('Your appointment is confirmed');
      // This also holds for the patient who asks for a refund and for the one who picks another
      // time: the visit that was already booked is kept, and nothing is refunded.
      expect(getTotals()).toEqual(paidOnce);
    },
  );

  test('the patient can go home if the refund fails, and the visit isn’t called confirmed', async () => {
    application.gateway.simulatedFailures.push({
      path: 'appointment-service/Appointment',
      mode: 'fail',
      status: 500,
      times: 3,
      ms: 0,
    });
    await press('Ask for a refund');
    await press('Go to home');
    const [[id = '']] = Object.entries(application.gateway.state.appointments) as [[string, unknown]];
    // The failed request must not lose the claim: the payment stays recorded as one that has to be
    // refunded.
    expect(mainPaymentFor('visit', id)?.state).toBe('refundDue');
  });
});

/** Books a video visit whose price answer doesn't allow to pay later. The payment page is open then. */
async function bookWithoutPayLater() {
  const { appointmentData, ...params } = await getCheckoutParams(application.gateway);
  // Filters into a new array and builds new objects around it, so the params that came from the
  // helper stay unchanged.
  const extension = appointmentData.extension!.filter(({ url }) => url !== 'payLater');
  const visit = { ...params, appointmentData: { ...appointmentData, extension } };
  await act(() => navigationRef.navigate('RegularBookingCheckout', visit));
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
}

test('after a refused card a patient who can’t pay later pays for the same video visit with another card', async () => {
  await bookWithoutPayLater();
  await pay('4000000000000002');
  await press('Try again');
  // This press must reuse the visit that is already booked. A new booking would raise the count in
  // the totals to 2.
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
});

describe('a patient who leaves the checkout with a visit that is booked but not paid', () => {
  const getDialog = () => store.getState().app.CommonUIReducer.dialogData;

  test('reads that it is booked and can be cancelled, and its medicines are still delivered', async () => {
    await openCheckout({ mode: 'offline' });
    await press(/medicines/, 'switch');
    await chooseOption(/new card/);
    await press('Book appointment');
    await press('Close the payment page');
    const [visit] = Object.values(application.gateway.state.appointments);
    // The choice of the switch may reach the visit later than the booking itself, so the extension
    // is waited for.
    await waitFor(() =>
      expect(visit!.extension).toContainEqual({ url: 'rxPreOrderEnabled', valueBoolean: true }),
    );
    // Toasts have no title here, so an undefined title means that the dialog hasn't been shown. It
    // is due when the patient leaves, not when the page closes.
    expect(getDialog().title).toBeUndefined();
    await press('Back');
    expect(getDialog()).toMatchObject({
      title: 'Your appointment is booked',
      message: expect.stringMatching(/You pay when you come. You can cancel it/),
    });
  });

  test('reads this after a refused card, too, if the visit can’t be paid later', async () => {
    await bookWithoutPayLater();
    await pay('4000000000000002');
    await press('Try again');
    expect(getDialog().title).toBeUndefined();
    await press('Back');
    expect(getDialog().title).toBe('Your appointment is booked');
  });

  test('reads this if another try to pay fails without a network', async () => {
    await openCheckout();
    await chooseOption(/new card/);
    await press('Book appointment');
    await press('Close the payment page');
    // The network goes away only after the visit is booked, so the failure concerns the payment
    // and the dialog must still say that the visit exists.
    application.setOnline(false);
    await press('Book appointment');
    await waitFor(() => expect(getToast()).toMatch(/answer|connect/), { timeout: 5000 });
    await press('Back');
    expect(getDialog().title).toBe('Your appointment is booked');
  });

  test.each([
    [
      'with the next press',
      async () => {
        // Forgets the closed page, so that the payment below goes to the page that the next press
        // opens.
        clearPage();
        await press('Book appointment');
        await pay();
      },
    ],
    [
      'seconds after the payment page was closed',
      async () => {
        // Pays at the address of the page that was already closed. No button is pressed
        // afterwards, so the checkout has to notice the payment by itself within the 30 seconds.
        await fillIn(application.gateway, (await openedPage()).address);
        await advanceClock(30_000);
      },
    ],
  ])('isn’t told this if the visit is paid %s', async (_, payLate) => {
    await openCheckout();
    await chooseOption(/new card/);
    await press('Book appointment');
    await press('Close the payment page');
    // Waits until the checkout has dealt with the closed page and accepts a press again.
    await waitFor(() => expect(screen.getByRole('button', { name: 'Book appointment' })).toBeEnabled());
    await payLate();
    await findText('Your appointment is confirmed');
    expect(getDialog().title).toBeUndefined();
  });
});

test('a patient can’t pay for a call that is over', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
  await press('Close the payment page');
  clearPage();
  const [call] = Object.values(application.gateway.state.appointments);
  const now = Date.now();
  // Sets the clock to one second after the end of the booked call. The current time is put back
  // below, as soon as the screen has reacted.
  jest.setSystemTime(Date.parse(call!.end!) + 1000);
  await press('Book appointment');
  await findText('Choose another time');
  jest.setSystemTime(now);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/time of this call is over/);
  expect(getTotals().charged).toEqual([]);
});

describe('a booked visit whose doctor has no page', () => {
  beforeEach(async () => {
    await openCheckout({ mode: 'offline', doctor: 1 });
    await chooseOption(/Pay at the clinic/);
    await press('Book appointment');
    await waitForScreen('BookingConfirmationScreen');
    const failure = { path: 'cms/v1/doctor', mode: 'fail', status: 503, times: 99, ms: 0 } as const;
    const { simulatedFailures } = application.gateway;
    // The object stays in the list for 99 requests, so the retry would fail in the same way if the
    // entry weren't replaced below.
    simulatedFailures.push(failure);
    await press('Pay now');
    await findButton('Try again');
    // This answer is a refusal, while the first request was lost.
    simulatedFailures[0] = { ...failure, status: 404 };
    // After the 503 the patient could only try again. With the 404 the payment methods appear,
    // although the doctor's page is still missing.
    await press('Try again');
    await chooseOption(/new card/);
  });

  test('can be paid', async () => {
    await press('Pay now');
    await pay();
    await findText('Your appointment is confirmed');
    expect(getTotals().charged).toHaveLength(1);
  });

  test('has no other times if its time is lost', async () => {
    const { appointments } = application.gateway.state;
    for (const visit of Object.values(appointments)) visit.status = 'cancelled';
    await press('Pay now');
    await findText('Choose another time');
    expect(await findText(/^This doctor has no free times/)).toBeOnTheScreen();
  });
});

test('a visit that was moved while the bank was checking the payment is confirmed at its new time', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
  const [appointment] = Object.values(application.gateway.state.appointments);
  const start = '2026-01-16T09:00:00+04:00';
  appointment!.start = start;
  const confirmed: unknown[] = [];
  const previousFetch = globalThis.fetch;
  globalThis.fetch = (address, init) => {
    // Notes the start that the app sends with each PUT and then passes the request on, so the
    // gateway still confirms the visit.
    if (init?.method === 'PUT') confirmed.push(JSON.parse(String(init.body)).start);
    return previousFetch(address, init);
  };
  await pay();
  await findText('Your appointment is confirmed');
  globalThis.fetch = previousFetch;
  // Exactly one PUT is expected, and it carries the moved time. The start from the checkout's
  // params would set the visit back to its old time.
  expect(confirmed).toEqual([start]);
});

test('an instant visit is cancelled after a refused card, and the patient can book it again', async () => {
  const params = await getCheckoutParams(application.gateway);
  await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true }));
  await chooseOption(/new card/);
  await press('Book appointment');
  await pay('4000000000000002');
  await press('Try again');
  // Unlike a regular visit, which stays booked after a refused card, the instant visit is gone
  // before the patient presses again.
  expect(getTotals()).toEqual({ ...paidOnce, bookings: 0, charged: [] });
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
});

test('the follow-up of an instant visit stays booked after a refused card', async () => {
  const params = await getCheckoutParams(application.gateway, { mode: 'offline' });
  // The follow-up carries isInstantGP as well, so that flag alone must not lead to a cancellation
  // when the card is refused.
  const followUp = { isInstantGP: true, isFollowUp: true, followupDate: '2026-01-16' };
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, ...followUp }));
  await chooseOption(/new card/);
  await press('Book appointment');
  await pay('4000000000000002');
  await waitForScreen('BookingConfirmationScreen');
  expect(getTotals()).toEqual({ bookings: 1, charged: [], refunded: [] });
});

test.each([
  ['still at the checkout', false],
  ['already at home', true],
])(
  'a patient who is %s sees only once that the instant visit was cancelled because of a refused card',
  async (_, isAtHome) => {
    const params = await getCheckoutParams(application.gateway);
    await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true }));
    await chooseOption(/new card/);
    await press('Book appointment');
    await openedPage();
    const path = 'payment-service/v1/orders/';
    // Holds the answer about the order back for three seconds, which gives the patient in the
    // second case time to go home before the refusal is known.
    application.gateway.simulatedFailures.push({ path, mode: 'late', status: 200, times: 1, ms: 3000 });
    // The store keeps just the latest message, so a repeated one would go unnoticed there. The spy
    // records each dispatch instead.
    const dispatch = jest.spyOn(store, 'dispatch');
    await pay('4000000000000002');
    if (isAtHome) await act(() => resetToHome());
    const text = 'The payment didn’t go through, so your appointment isn’t booked.';
    await waitFor(() => expect(getToast()).toBe(text), { timeout: 60_000 });
    // Leaves ten more seconds for a second report of the same refusal to appear.
    await advanceClock(10_000);
    // An action without data or without a message becomes an empty array, which flatMap drops.
    // What remains is the list of messages in the order they were sent.
    const messages = dispatch.mock.calls.flatMap(
      ([action]) => ('data' in action && (action.data as DialogData)?.message) || [],
    );
    expect(messages).toEqual([text]);
    expect(getTotals()).toEqual({ bookings: 0, charged: [], refunded: [] });
  },
);

test('if the record of a visit lacks the fee, and that it isn’t paid, the fee that was shown is paid', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  const previousFetch = globalThis.fetch;
  // Removes both extensions from the answers, not from the gateway's record. The amount can then
  // come only from what the checkout has shown, and a missing paymentCompleted must not count as
  // paid.
  changeResponses<Appointment>('/Appointment', answer => ({
    ...answer,
    extension: answer.extension?.filter(({ url }) => !['paymentAmount', 'paymentCompleted'].includes(url)),
  }));
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
  globalThis.fetch = previousFetch;
});

test.each<[string, string, (answer: object) => object]>([
  ['the visit comes without its id', '/Appointment$', answer => ({ ...answer, id: undefined })],
  ['the payment comes without its reference', '/payment$', answer => ({ ...answer, reference: undefined })],
])('if %s, the next press continues with the same visit, and charges it once', async (_, path, change) => {
  await openCheckout();
  await chooseOption(/new card/);
  const previousFetch = globalThis.fetch;
  changeResponses<object>(path, change);
  await press('Book appointment');
  // The booking has to exist in the gateway before the answers are repaired. Otherwise the next
  // press could simply book for the first time, and the test would prove nothing.
  await waitFor(() => expect(getTotals().bookings).toBe(1));
  await advanceClock(3000);
  globalThis.fetch = previousFetch;
  // This button doesn't appear in every case, so it is pressed only if it is there.
  if (screen.queryByRole('button', { name: 'Try again' })) await press('Try again');
  expect(screen.queryByText('Choose another time')).toBeNull();
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
});

test.each<[string, (payment: object) => object[]]>([
  ['the bank authorises and charges in one step', payment => [{ ...payment, state: 'PURCHASED' }]],
  ['another card was refused before', payment => [{ state: 'FAILED', savedCard: {} }, payment]],
])('a paid visit is confirmed, and the card can be saved, if %s', async (_, list) => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await openedPage();
  // In the first case the payment's state is PURCHASED, and in the second a failed payment stands
  // before the real one. An app that looked just at the first entry would take the paid visit for
  // refused.
  const restoreResponses = changeResponses<PaymentOrder>('payment-service/v1/orders/', answer => ({
    ...answer,
    _embedded: { payment: list(answer._embedded!.payment![0]!) },
  }));
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
  await press('Yes, save it');
  await waitFor(() => expect(application.gateway.state.savedCards[PATIENT]).toHaveLength(3));
  restoreResponses();
});

test('a visit is booked once if only the appointment’s service sends the doctor’s id as a number', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  const previousFetch = globalThis.fetch;
  changeResponses<Appointment>('/Appointment$', ({ participant, ...answer }) => ({
    ...answer,
    participant: participant?.map(({ actor, ...rest }) => ({
      ...rest,
      actor: { ...actor, reference: Number(actor?.reference) || actor?.reference },
    })),
  }));
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
  globalThis.fetch = previousFetch;
});

test('a card is saved even if the answer doesn’t list the saved cards', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  await press('Book appointment');
  await pay();
  await findText('Your appointment is confirmed');
  const previousFetch = globalThis.fetch;
  // Changed only after the confirmation, so that the booking and the payment run on normal
  // answers.
  changeResponses<object>('/cards/save/', answer => ({ ...answer, data: undefined }));
  await press('Yes, save it');
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({
      message: 'Your card is saved',
      messageType: ALERT_TOAST_SUCCESS,
    }),
  );
  globalThis.fetch = previousFetch;
});

test('a patient who chose to pay later pays on the confirmation, even if the hospital can’t send its reminder', async () => {
  const path = EndpointConst.NOTIFICATION_PRODUCE;
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 400, times: 1, ms: 0 });
  await openCheckout();
  await chooseOption(/Pay later/);
  await press('Book appointment');
  await findText(/Please pay to confirm it/);
  await press('Pay now');
  await chooseOption(/new card/);
  await press('Pay now');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
});

test('if a visit was cancelled before it was paid, the patient can book another time with the same insurance', async () => {
  await openCheckout({ payerType: 'Insurance' });
  await chooseOption(/Pay later/);
  await press('Book appointment');
  await press('Pay now');
  await chooseOption(/new card/);
  const [visit] = Object.values(application.gateway.state.appointments);
  // Cancelled after the payment methods are shown, so the app finds out with the next press and
  // offers other times instead of a payment page.
  visit!.status = 'cancelled';
  await press('Pay now');
  await chooseTime();
  await press('Pay now');
  await pay();
  await findText('Your appointment is confirmed');
  // The charge is 3000 and not 15000, so the insurance was carried over to the new time.
  expect(getTotals()).toEqual({ ...paidOnce, charged: [3000] });
});

test('the patient can’t leave the checkout while it is booking', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  const path = 'appointment-service/Appointment';
  // Keeps the booking under way for two seconds, so that the attempt to go back falls into it.
  application.gateway.simulatedFailures.push({ path, mode: 'late', status: 200, times: 1, ms: 2000 });
  await press('Book appointment');
  await act(() => navigationRef.goBack());
  expect(getRouteName()).toBe('RegularBookingCheckout');
  await pay();
  await findText('Your appointment is confirmed');
  expect(getTotals()).toEqual(paidOnce);
});

test('once a visit is booked, the switch for its medicines moves from the checkout to the confirmation', async () => {
  await openCheckout();
  await chooseOption(/new card/);
  // Looks the switch up anew at each call, because the screen changes between the checks.
  const findSwitch = () => screen.queryByRole('switch', { name: /medicines/ });
  expect(findSwitch()).toBeTruthy();
  await press('Book appointment');
  await findButton('Close the payment page');
  await waitFor(() => expect(findSwitch()).toBeNull());
  await pay();
  await findText('Your appointment is confirmed');
  expect(findSwitch()).toBeTruthy();
});

describe('when somebody else gets the time during the payment', () => {
  beforeEach(async () => {
    await openCheckout({ mode: 'offline', inDays: 3 });
    await chooseOption(/new card/);
    await press('Book appointment');
    await findButton('Close the payment page');
    const { state } = application.gateway;
    state.lostAppointments.push(...Object.keys(state.appointments));
    await pay();
    await waitForScreen('ExpiredSlotIntermediateScreen');
  });

  test('the payment is used for another time', async () => {
    await press('Continue');
    await findText('Choose a time');
    const { appointments } = application.gateway.state;
    // Read before another time is booked, so the first entry is surely the lost visit. The record
    // is the gateway's own, and the new visit appears in it later.
    const [lost] = Object.values(appointments);
    await chooseTime();
    // When the patient opens another day, the chosen time is cleared and can't be booked.
    const [day] = await screen.findAllByRole('radio', { checked: true, name: /\d times?$/ });
    await userEvent.press(day!);
    await press('Continue');
    await findText('Choose a time');
    await chooseTime();
    await press('Continue');
    await waitForScreen('BookingConfirmationScreen');
    await findText('Your appointment is confirmed');
    expect(getTotals()).toEqual(paidOnce);
    const [, newVisit] = Object.values(appointments);
    // The first ten characters are the date, such as 2026-01-16. The new visit stays on the day of
    // the lost one because the patient chose no other day.
    expect(newVisit!.start!.slice(0, 10)).toBe(lost!.start!.slice(0, 10));
    // The payment now belongs to the new visit, so none may be left under the old id, where it
    // could be used or refunded again.
    expect(mainPaymentFor('visit', lost!.id!)).toBeUndefined();
    // The cancelled visit doesn't promise a refund.
    expect(getExtension(appointments[lost!.id!]!.extension, 'paymentCompleted')).toBe('false');
  });

  test('if the new time is taken too, no time is selected any more', async () => {
    await chooseTime();
    const { state } = application.gateway;
    const [lost] = Object.values(state.appointments);
    const day = lost!.start!.slice(0, 10);
    // Collects the doctor's times of that day at all clinics after one was chosen. The choice was
    // free when it was pressed and is taken by the time it is sent.
    const taken = clinics.flatMap(clinic =>
      getSlotsOn(state, Date.now(), doctors[0]!, clinic, 'offline', day),
    );
    state.takenSlots.push(...taken.map(({ id }) => id));
    await press('Continue');
    await waitFor(() => expect(getToast()).toMatch(/taken/), { timeout: 5000 });
    // No time is pressed in between, so the request to choose one shows that the refused time was
    // cleared.
    await press('Continue');
    await findText('Choose a time');
  });
});
