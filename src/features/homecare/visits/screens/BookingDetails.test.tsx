/*
 * Drives the screens of a booking at home against a simulated gateway, and compares what the
 * patient reads with what the gateway has stored. The tests change the record of booking HC700005
 * directly, usually before they open a screen, so that its first answer already contains the
 * change. They then press buttons by their visible text. Failures come in three ways: the gateway
 * refuses a request, an answer gets lost, or an answer is rewritten on its way. The last two leave
 * the stored record different from what the screen is told, which is what several tests are about.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { AppConfigEntry } from '@/base/helpers/appConfig';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { removePaymentsFor, savePayment } from '@/features/payment/data/openPayments';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { changeResponses } from '../../../../../testing/changeResponses';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, withinTopDialog } from '../../../../../testing/userActions';
import { chosenCarePatientId } from '../../data/cartRecord';

/**
 * Screens here wait for several requests in a row, which can take longer than the library's
 * default of one second.
 */
const waitOptions = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);

let application: Awaited<ReturnType<typeof startApplication>>;
// The application has to exist before the screens are rendered and the patient signs in, because
// `booking` and the tests read the gateway from it.
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens(homecareScreens);
  await signIn('501000007');
});
/**
 * A function, because `application` is assigned anew before each test and has no value yet when
 * this line runs.
 */
const booking = () => application.gateway.state.careBookings.HC700005!;

// Goes through the whole life of a booking. The move first fails with status 500 and must leave
// the visits as they were; then it succeeds although its answer is lost. The cancellation loses
// its answer too, so the screen has to find out by reading the booking again.
test('a visit is moved before another one; then both are cancelled, refunded, and can be booked again', async () => {
  const [first] = booking().visits;
  const before = { ...first!, id: 'second', date: '2026-01-25' };
  // A copy is stored, so that `before` keeps the old values even if the gateway changes its own
  // record in place.
  booking().visits.push({ ...before });
  const params = { id: 'HC700005', consignmentId: 'second' };
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', params));
  await press('Reschedule');
  await press('Confirm new time');
  await says('Please choose a time');
  // Looks the times up again at each call, since the screen can render new ones after a failed
  // attempt. The name matches a text such as “9:00 AM – ”, and times that are taken are left out
  // as disabled.
  const free = () => screen.findAllByRole('radio', { name: /\d:00 [AP]M – /, disabled: false }, waitOptions);
  application.gateway.simulatedFailures.push({
    path: 'reschedule',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await fireEvent.press((await free())[0]!);
  await press('Confirm new time');
  // The failed request has changed neither the dates nor the order.
  expect(booking().visits).toEqual([first, before]);
  loseResponses('PUT', 'reschedule');
  await fireEvent.press((await free())[0]!);
  await press('Confirm new time');
  await says('Booking details');
  // The second visit now comes first, so the move was carried out once although the screen never
  // got the answer to it.
  expect(booking().visits).toEqual([expect.objectContaining({ id: 'second' }), first]);

  loseResponses('POST', 'cancel');
  await press('Cancel booking');
  await says('This cancels all visits of this booking:');
  await says(/^You’ve paid AED \d+\. If you cancel/);
  await fireEvent.press((await screen.findAllByRole('radio', {}, waitOptions))[0]!);
  // The page and the dialog both have a button with this text, so the search is limited to the
  // dialog.
  await press('Cancel booking', 'button', withinTopDialog());
  await says('Book again');
  await says(/^Your money is on its way back to you, the way you paid/);
  // Nothing is due any more, and no points are earned.
  expect(screen.queryByText(/^To pay$|You’ll earn/)).toBeNull();
  // With an empty cart, the service that is found below can only have come from booking again.
  application.gateway.state.careCarts['cart-khalid']!.entries = [];
  await press('Book again');
  await says('Care at home cart');
  // One refund, not two: the lost answer must not lead to a second cancellation that pays the
  // money back again.
  expect(application.gateway.state.books.refunds).toHaveLength(1);
  await says('Physiotherapy for children');
  expect(chosenCarePatientId(store.getState())).toBe(booking().patientId);
});

test.each([
  ['a screen of the app', { consignmentId: 'second' }],
  ['a page that only knows its index', { itemIndex: 1 }],
])(
  'the visit that %s has named is moved, though the clinic has changed their order meanwhile',
  async (_, visitParams) => {
    // The visits are now first, second, so index 1 and the id `second` name the same one.
    const [first] = booking().visits;
    booking().visits.push({ ...first!, id: 'second', date: '2026-01-25' });
    const params = { bookingID: 'HC700005', ...visitParams };
    await act(() => navigationRef.navigate('RescheduleHomecareAppointment', params));
    await says('Latifa Al Marri');
    const free = { name: /\d:00 [AP]M – /, disabled: false };
    const times = () => screen.findAllByRole('radio', free, waitOptions);
    await fireEvent.press((await times())[0]!);
    // After this, index 1 is the first visit. A screen that sent the index it was opened with
    // would move the wrong one, so it has to remember the visit itself once it has loaded.
    booking().visits.reverse();
    // The first attempt fails, so the screen must still know the right visit when the patient
    // tries again.
    application.gateway.simulatedFailures.push({
      path: 'reschedule',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await press('Confirm new time');
    await fireEvent.press((await times())[0]!);
    await press('Confirm new time');
    await says('Booking details');
    expect(booking().visits.find(({ id }) => id === first!.id)).toEqual(first);
  },
);

// The list of past visits is opened first and stays beneath the other screen. Going back to it at
// the end shows whether it has read its entries again, since the cancelled visit wasn't past when
// the list was loaded.
test('a visit that the clinic has cancelled can’t be moved: its screen says so, and so does the list of past visits', async () => {
  await act(() => navigationRef.navigate('PastCareVisits'));
  await says('Vitamin drip');
  await act(() => navigationRef.navigate('RescheduleHomecareAppointment', { bookingID: 'HC700005' }));
  const free = { name: /\d:00 [AP]M – /, disabled: false };
  await fireEvent.press((await screen.findAllByRole('radio', free, waitOptions))[0]!);
  // The booking is cancelled after the times have loaded, so the patient learns of it only by
  // confirming.
  booking().isCancelled = true;
  await press('Confirm new time');
  await says('Book again');
  await act(() => navigationRef.goBack());
  expect(await says('Physiotherapy for children')).toBeOnTheScreen();
});

test.each([
  ['the same service alone', ['HC22'], 'Latifa'],
  ['something for her father', ['HC1'], 'Khalid'],
])('a daughter’s visit is booked again, and the cart contains %s', async (_, inCart, name) => {
  // The services of care at home may send a patient's id as a number.
  changeResponses<object>('/HC700005', answer =>
    JSON.parse(JSON.stringify(answer).replace(/("customerId":)"(\d+)"/g, '$1$2')),
  );
  // The answers are rewritten above from `"customerId":"12"` to `"customerId":12`, so finding the
  // patient must not depend on the type of the id.
  booking().isCancelled = true;
  const { state } = application.gateway;
  // The cart belongs to the father's account. If it holds HC22, the service that is booked again,
  // the cart ends up being for the daughter Latifa; if it holds HC1 for him, it stays his.
  state.careCarts['cart-khalid']!.entries = inCart.map(serviceId => ({ entryNo: 1, serviceId, quantity: 1 }));
  // The card of the address contains a name, too.
  state.addresses['9715010000070']![0]!.userName = undefined;
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await press('Book again');
  await says('Care at home cart');
  await says(`${name} Al Marri`);
  // The note that everything is for Khalid is expected just in the second case, where the
  // daughter's visit joins a cart that is for him.
  expect(!!screen.queryByText(/^All of this is for Khalid Al Marri\./)).toBe(name === 'Khalid');
});

test('a visit isn’t booked again if one of its services is no longer offered, or if the prices can’t be read', async () => {
  // The booking has to be over for the button to appear. It then gets HC1 as an additional
  // service, which is the one that will be missing from the prices.
  Object.assign(booking(), { isCancelled: true });
  booking().visits[0]!.services.push({ id: 'HC1' });
  const { entries } = application.gateway.state.careCarts['cart-khalid']!;
  // Empties the array in place, so that `entries` still refers to the cart's own list when it is
  // checked at the end.
  entries.length = 0;
  const getMessage = () => store.getState().app.CommonUIReducer.dialogData.message;
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await says('Book again');

  // Without prices nobody knows what is offered, so the message must not claim that a service
  // can't be booked.
  loseResponses('GET', 'price');
  await press('Book again');
  await waitFor(() => expect(getMessage()).toBeTruthy(), waitOptions);
  expect(getMessage()).not.toMatch('can’t book');
  // Now the prices arrive, but without HC1. The other service is still offered, yet nothing may
  // reach the cart: half of a visit would be a different booking.
  const restore = changeResponses<{ response: { data: { ServiceId: string }[] } }>(
    'price',
    ({ response }) => ({
      response: { data: response.data.filter(({ ServiceId }) => ServiceId !== 'HC1') },
    }),
  );
  await press('Book again');
  await waitFor(() => expect(getMessage()).toMatch('you can’t book Blood test at home.'), waitOptions);
  expect(navigationRef.getCurrentRoute()?.name).toBe('HomecareAppointmentDetails');
  expect(entries).toEqual([]);
  restore();
});

test.each([
  ['is paid and to come', '2026-01-25', true, true],
  ['can be paid at the visit', '2026-01-25', false, false],
  ['is over', '2026-01-05', true, false],
])('whether a visit that %s promises points', async (_, date, isPaid, earns) => {
  // Without its payment reference the booking counts as unpaid.
  if (!isPaid) booking().reference = undefined;
  // The cases presume that today lies between the two dates, which makes one visit upcoming and
  // the other one past.
  booking().visits[0]!.date = date;
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  // Waits until the booking is on the screen; before that, the line about points would be missing
  // in any case.
  await says('Payment summary');
  expect(!!screen.queryByText(/^You’ll earn/)).toBe(earns);
});

test.each([
  [
    'is confirmed without a payment if it is free',
    0,
    ['Confirmed', 'Total'],
    /^Pay now$|^Paid$|^You can pay here/,
  ],
  ['has to be paid if its total is missing', undefined, ['Pay now'], /^Confirmed$|^Total$/],
])('a visit that isn’t marked as paid %s', async (_, totalAmountOfAllServices, expectedTexts, otherTexts) => {
  // Only the total tells the two cases apart: 0 means that there is nothing to pay, whereas a
  // missing total says nothing about the price and must not pass for free.
  booking().reference = undefined;
  changeResponses<{ response: { result: object } }>('/HC700005', ({ response: { result } }) => ({
    response: { result: { ...result, totalAmountOfAllServices } },
  }));
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  for (const text of expectedTexts) await says(text);
  // If the total is missing, the payment summary is left out altogether, hence no “Total” either.
  expect(screen.queryByText(otherTexts)).toBeNull();
});

test('a booking promises no points if the configuration contains none', async () => {
  const restore = changeResponses<{ data: AppConfigEntry[] }>('v1/configuration', ({ data }) => ({
    data: data.filter(({ name }) => name !== 'secure_points'),
  }));
  // Reads the configuration again while its answers are being filtered, so that the store no
  // longer has the entry for points.
  await sendRequest(getAppConfig);
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await says('Payment summary');
  expect(screen.queryByText(/^You’ll earn/)).toBeNull();
  restore();
});

// Covers the time in which the server has accepted a cancellation but still reports the booking as
// before. The button must then stay away because the screen remembers the success, not because the
// next answer says so.
test('a cancelled booking can’t be cancelled again, though the next answer still calls it booked', async () => {
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await press('Cancel booking');
  await fireEvent.press((await screen.findAllByRole('radio', {}, waitOptions))[0]!);
  // Replaces `fetch` so that the cancellation is answered with success and doesn't reach the
  // gateway. Other requests pass through to the function that is kept here.
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) =>
    init?.method === 'POST' && String(address).includes('cancel')
      ? Response.json({ response: { message: 'Cancelled' } })
      : fetch(address, init);
  await press('Cancel booking', 'button', withinTopDialog());
  await waitFor(() => expect(screen.queryByText('Cancel booking')).toBeNull(), waitOptions);
  // Makes sure that the gateway really still has the booking as booked; otherwise the button could
  // have vanished for the ordinary reason.
  expect(booking().isCancelled).toBeFalsy();
  globalThis.fetch = fetch;
});

test('a booking that was paid in dirhams is still shown in dirhams in Saudi Arabia', async () => {
  // Changes the currency of the market, while the booking keeps its own currency code, which has
  // priority on the screen and in the cancellation.
  await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  expect(await says(/^AED \d+$/)).toBeOnTheScreen();
  await press('Cancel booking');
  expect(await says(/^You’ve paid AED \d+\./)).toBeOnTheScreen();
});

/**
 * A payment as the app stores it while the bank hasn't decided yet. `as const` keeps `care` and
 * `atBank` as literal types instead of widening them to `string`.
 */
const atBank = {
  kind: 'care',
  order: {},
  paymentOrder: { reference: 'R1' },
  method: '',
  since: 0,
  begunAt: 0,
  state: 'atBank',
} as const;

test('a booking that is cancelled while a bank checks its payment says what happens to the money', async () => {
  Object.assign(booking(), { reference: undefined, isCancelled: true });
  // Saved before the screen opens, so its first status already combines the cancelled booking with
  // the open payment.
  await act(() => savePayment('HC700005', atBank));
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  expect(await says(/If your bank takes the money, we’ll ask for it back/)).toBeOnTheScreen();
});

test.each([
  { consignmentId: 'second' },
  // This is how a card names the services.
  { serviceName: 'Vitamin drip, Blood test at home' },
])(
  'of several visits the requested one is expanded, and can’t be moved if it is no longer offered there: %j',
  async visitParams => {
    const [first] = booking().visits;
    // The second visit consists of HC1, “Blood test at home”. The card's text names two services
    // at once, so it equals no service name as a whole and has to be taken apart to lead here.
    booking().visits.push({ ...first!, id: 'second', services: [{ id: 'HC1' }] });
    // Moves the address, so that the service isn't offered there any more.
    booking().latitude = 0;
    const params = { id: 'HC700005', ...visitParams };
    await act(() => navigationRef.navigate('HomecareAppointmentDetails', params));
    // With more than one visit, the cards other than the requested one start out closed.
    await screen.findByRole('button', { name: /^Physiotherapy for children/, expanded: false }, waitOptions);
    expect(screen.getByRole('button', { name: /^Blood test/, expanded: true })).toBeOnTheScreen();
    await press('Reschedule');
    await says('No longer available at the address of this visit');
    expect(screen.getByRole('button', { name: 'Confirm new time' })).toBeDisabled();
  },
);

test('while a bank checks a payment the patient isn’t asked for another one, and then reads the result', async () => {
  const { reference } = booking();
  booking().reference = undefined;
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await says('Pay now');
  // Saving the payment is enough to change the open screen; nobody has to reload it.
  await act(() => savePayment('HC700005', atBank));
  await says(/^We’re checking your payment/);
  expect(screen.queryByText(/^Pay now$|^You can pay here|^To pay$/)).toBeNull();

  // The booking must be paid before the stored payment is removed, because the removal makes the
  // screen read the booking again. In the opposite order it could read the unpaid one and ask for
  // money.
  booking().reference = reference;
  await act(() => removePaymentsFor('care', 'HC700005'));
  await says('Paid');
  expect(screen.queryByText(/^We’re checking your payment|^Pay now$/)).toBeNull();
});

test.each([
  ['a woman', 'Female', /^Hala Nasser/, undefined],
  ['a woman, in Arabic', 'امرأة', /^Hala Nasser/, undefined],
  ['a woman, and only a man is free', 'Female', /^Tariq Saleh/, 'Male'],
])('a patient who has asked for %s reads who comes', async (_, gender, name, other) => {
  Object.assign(booking(), { gender });
  // Tomorrow as `YYYY-MM-DD`: 86,400,000 ms are one day, and the first ten characters of the ISO
  // text are its date in UTC.
  booking().visits[0]!.date = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);
  // Swaps the caregiver for a man. The lookahead picks the `"Female"` that stands directly before
  // a key starting with `vacc`, so the gender that the patient has asked for stays as it is.
  if (other)
    changeResponses('/appointments/HC', body =>
      JSON.parse(
        JSON.stringify(body)
          .replace('Hala Nasser', 'Tariq Saleh')
          .replace(/"Female"(?=,"vacc)/, '"Male"'),
      ),
    );
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700005' }));
  await says('You asked for a woman to come.');
  await says(name);
  // The apology appears only if somebody other than requested comes.
  expect(!!screen.queryByText(/^This time we couldn’t arrange it/)).toBe(!!other);
});
