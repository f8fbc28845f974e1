/*
 * Runs the package checkout against a simulated gateway, from opening the screen to the payment,
 * the booking and what later screens show. The tests press buttons as a buyer would, then compare
 * the visible texts with the gateway's bookings, payment orders, charges and refunds. They change
 * the gateway's state or its answers to create failures, and this must happen before the step that
 * reads them. The bank's page is replaced by a test double, which has to be cleared before a test
 * can wait for another page.
 */
import { StackActions } from '@react-navigation/native';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { deviceEvents } from '@/platform/events';
import { isPageShown } from '@/platform/payments/hostedPage';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import type { PaymentOrder } from '../../../../../gateway/records';
import { findPackage } from '../../../../../gateway/seed/packages';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { clearPage, fillIn, loseResponses, openedPage, payOnPage } from '../../../../../testing/paymentPage';
import { healthPackage } from '../../../../../testing/purchases/packages';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, hasFocusedError } from '../../../../../testing/userActions';
import { getPackageDetails } from '../../data/packages';
import { openPackageConfirmation } from '../logic/showPackageResult';

// The double is loaded with require inside the factory because Jest moves this call above the
// imports, where imported names aren't available yet.
jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

/**
 * The patient that the tests book for. The gateway's addresses are looked up by the same id.
 */
const KHALID = '9715010000070';

/**
 * Reassigned before each test, because the tests edit the gateway's state directly.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await renderScreens(healthPackage.screens);
  await signIn('501000007');
});
// Also undoes jest.replaceProperty, which one test uses to raise the price of a seed package.
// Without this, later tests would see the raised price.
afterEach(() => jest.restoreAllMocks());

/** Opens the checkout of a package whose samples are taken at home. */
async function openAtHome() {
  const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP12' } });
  // No clinic is passed, so the checkout has to look for the nearest one. DHA-101 is just the
  // fallback, which makes a booking with another clinic proof that the search was used.
  const params = { userId: KHALID, packageDetails, defaultHomeClinicID: 'DHA-101' };
  await act(() => navigationRef.navigate('PackageCheckout', params));
}
/**
 * Cancelled bookings are included. New ones come last, so the tests read the latest with at(-1).
 */
const bookedAtHome = () =>
  Object.values(application.gateway.state.packageBookings).filter(({ packageId }) => packageId === 'HP12');
/**
 * The failures are used up after the given number of requests, so a later try can succeed within
 * the same test.
 */
const failRequests = (path: string, times: number) =>
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times, ms: 0 });

test('a purchase is reported once, as soon as the app knows that it is paid', async () => {
  const { gateway } = application;
  await healthPackage.openCheckout(gateway);
  // Drops the events of opening the checkout, so that the count below starts from the purchase.
  forgetRecordedEvents();
  await press('Buy package');
  // The payment succeeds while four answers about the order get lost, so the app learns of it late
  // and after several tries.
  loseResponses('GET', 'orders/', 4);
  await payOnPage(gateway);
  await screen.findByText(healthPackage.paidText, {}, { timeout: 60_000 });
  const purchases = () =>
    recordedEvents('appAnalytics').filter(({ args: [name] }) => name === 'purchase').length;
  await waitFor(() => expect(purchases()).toBe(1), { timeout: 60_000 });
  // Waiting for a count of 1 would also pass just before a second report. The extra ten seconds
  // give a duplicate time to appear.
  await advanceClock(10_000);
  expect(purchases()).toBe(1);
});

test('the only way to pay is selected automatically', async () => {
  // Must happen before the checkout opens. Without saved cards a single card option is left, and
  // findByRole would fail if two options matched.
  application.gateway.state.savedCards = {};
  await openAtHome();
  expect(await screen.findByRole('radio', { name: /card/ })).toBeChecked();
});

test('the buyer can change the patient and the address until the package is booked', async () => {
  await openAtHome();
  const changes = () => screen.queryAllByRole('button', { name: /^Change/ }).length;
  await press('Pay by new card', 'radio');
  // Buttons to change the patient, the address and the saved card.
  await waitFor(() => expect(changes()).toBe(3));
  await press('Buy package');
  await openedPage();
  await press('Close the payment page');
  // Placing the order locks the patient and the address, so their two buttons disappear and the
  // count falls from 3 to 1. Closing the payment page doesn't bring them back.
  await waitFor(() => expect(changes()).toBe(1));
});

test('samples at home are booked with the clinic that is nearest to the selected address', async () => {
  const { gateway } = application;
  // The second address of the patient. It isn't the one selected at first, so choosing it later
  // forces a new search for a clinic.
  const inAbuDhabi = gateway.state.addresses[KHALID]![1]!;
  inAbuDhabi.latLong = '24.4667,54.3667';
  await openAtHome();
  await press('Pay by new card', 'radio');
  await screen.findByText(/Boulevard/);
  // Until the nearest clinic is known, the package can't be booked.
  failRequests('packages/clinics', 2);
  await act(() => deviceEvents.emit('ResetPackageCheckout', { ...inAbuDhabi }));
  await screen.findByText(/Bay Square/);
  const before = bookedAtHome().length;
  await press('Buy package');
  // The failed search must stop the purchase. Falling back to the default clinic here would book
  // the samples with one that may be far away.
  expect(bookedAtHome()).toHaveLength(before);
  await press('Buy package');
  await openedPage();
  // DHA-103 differs from the default DHA-101, so the clinic must come from the search for the new
  // address.
  expect(bookedAtHome().at(-1)).toMatchObject({ facilityId: 'DHA-103' });
});

test('if the addresses couldn’t be loaded, a press on the button loads them and books the package', async () => {
  failRequests('/addresses', 1);
  await openAtHome();
  await screen.findByText('We couldn’t load your addresses.');
  // A failed request says nothing about whether the patient has addresses, so the screen mustn't
  // treat it as an empty list.
  expect(screen.queryByRole('button', { name: 'Add address' })).toBeNull();
  await press('Pay by new card', 'radio');
  await press('Buy package');
  // One press is enough: it loads the addresses, selects the first one, finds the clinic and
  // books.
  await openedPage();
  const addressId = application.gateway.state.addresses[KHALID]![0]!.id;
  expect(bookedAtHome().at(-1)).toMatchObject({ patientId: KHALID, addressId });
});

test('a buyer can’t book samples at home for an address in another country', async () => {
  // Moves all addresses of the patient, so that the result doesn't depend on which one the
  // checkout selects.
  for (const address of application.gateway.state.addresses[KHALID]!) address.latLong = '24.69,46.68';
  await openAtHome();
  await screen.findByText('We don’t visit this address yet');
  await press('Pay by new card', 'radio');
  const before = bookedAtHome().length;
  await press('Buy package');
  // The press has to lead the buyer to the problem, not just do nothing.
  expect(hasFocusedError()).toBe(true);
  expect(bookedAtHome()).toHaveLength(before);
});

test('a buyer sees an error if the price can’t be loaded, and the price after another try', async () => {
  // The first failure hits the request made on opening. The second hits the press on the button,
  // which loads the price again because there is no amount to buy for. The third request, from
  // 'Try again', succeeds.
  failRequests('packages/prices', 2);
  await healthPackage.openCheckout(application.gateway);
  await screen.findByText('We couldn’t load the price.');
  expect(screen.queryByText('To be confirmed')).toBeNull();
  await press('Buy package');
  expect(hasFocusedError()).toBe(true);
  await press('Try again');
  expect(await screen.findAllByText(/449\.10/)).not.toEqual([]);
  // The press without a known price must not have booked anything.
  expect(healthPackage.countOrders(application.gateway)).toBe(0);
});

test('a card isn’t selected automatically while paying at the clinic may still be possible', async () => {
  const { gateway } = application;
  // With no saved cards, the new card would be the single option and would be selected at once if
  // the app didn't wait for the answer about the clinics.
  gateway.state.savedCards = {};
  gateway.state.packageBookings = {};
  // The answer stays unknown, which differs from a no: usePaymentOptions then selects an option
  // only if the buyer has chosen it.
  loseResponses('GET', 'payAtClinicEnabledForPackages');
  await healthPackage.orderAgain(gateway, 'the same');
  await screen.findByText('We couldn’t load whether you can also pay at the clinic.');
  expect(screen.getByRole('radio', { name: /card/ })).not.toBeChecked();
  // Repeats the lost request. The option to pay at the clinic appears once its answer arrives.
  await press('Try again');
  await press('Pay at the clinic', 'radio');
  await press('Buy package');
  await screen.findByText(/You pay when you come/);
});

test('a booking is paid in the currency of its country, and shows when it was made', async () => {
  const { state } = application.gateway;
  // A copy of a seed booking in another currency, given to the test's patient. The account is
  // taken from a different seed booking, so both fields have to be set.
  const bookingInRiyadh = { ...state.packageBookings.PB800006!, id: 'PB1', patientId: KHALID };
  bookingInRiyadh.accountId = state.packageBookings.PB800005!.accountId;
  bookingInRiyadh.bookedAt = Date.parse('2025-01-14T09:00:00Z');
  state.packageBookings = { PB1: bookingInRiyadh };
  await act(() => navigationRef.navigate('MyPackageDetails', { bookingId: 'PB1', userId: KHALID }));
  await press('Pay now');
  await press('Pay by new card', 'radio');
  // The amount has to appear more than once, so a single label isn't enough. The pattern uses \s
  // because the space after the currency may be a non-breaking one.
  await waitFor(() => expect(screen.getAllByText(/^SAR\s2,000$/).length).toBeGreaterThan(1));
  expect(screen.getByText('Booked on 14 January 2025')).toBeOnTheScreen();
  expect(screen.queryByText(/AED/)).toBeNull();
  await press('Pay now');
  const { address } = await openedPage();
  // The last segment of the page's address is the key of the payment order. The gateway counts in
  // minor units, so SAR 2,000 is 200_000.
  expect(state.orders[address.split('/').at(-1)!]).toMatchObject({ amount: 200_000, currency: 'SAR' });
});

test('each way to pay shows its own price, and the checkout says that paying online costs less', async () => {
  await healthPackage.openCheckout(application.gateway);
  // Requires at least two matches, because one could be just the label of a payment option while
  // the total still shows another price.
  const findTotal = (price: RegExp) =>
    waitFor(() => expect(screen.getAllByText(price).length).toBeGreaterThan(1));
  // The full price is 499 and the online price 449.10. The difference is 49.90, which is 10%.
  await screen.findByText(/^Pay online and save 10% \(AED\s49\.90\)$/);
  await findTotal(/449\.10/);
  await press('Pay at the clinic', 'radio');
  await screen.findByText('You save 10% if you pay online');
  await findTotal(/499/);
  // Once the buyer chooses the clinic, the online price must be gone from the whole screen, or it
  // could be taken for the amount due.
  expect(screen.queryByText(/449\.10/)).toBeNull();
});

test('a package that was to be paid at the clinic costs less if the buyer pays online instead', async () => {
  const { gateway } = application;
  await healthPackage.openCheckout(gateway);
  await press('Pay at the clinic', 'radio');
  await press('Buy package');
  await screen.findByText(/You pay when you come/);
  // Starts again from the package instead of the booking, as a buyer would who looks it up a
  // second time. The same patient and clinic make it the same order.
  const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP1' } });
  const params = { userId: KHALID, packageDetails, clinicDetails: { facilityId: 'DHA-101' } };
  await act(() => navigationRef.navigate('PackageCheckout', params));
  await press('Pay by new card', 'radio');
  await press('Buy package');
  await payOnPage(gateway);
  await screen.findByText(healthPackage.paidText, {}, { timeout: 60_000 });
  // The existing booking is reused, and the charge is the online price instead of the amount that
  // was due at the clinic.
  expect(healthPackage.countOrders(gateway)).toBe(1);
  expect(gateway.state.books.charges).toMatchObject([{ amount: healthPackage.amount }]);
});

test('a package that is due at the clinic stays so if the buyer opens and closes the payment page', async () => {
  const { gateway } = application;
  await healthPackage.openCheckout(gateway);
  await press('Pay at the clinic', 'radio');
  await press('Buy package');
  await screen.findByText('Pay When You Come');
  // The confirmation of a package to be paid at the clinic doesn't offer online payment. The
  // package details, opened next, do.
  expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  await press('See package details');
  await press('Pay now');
  await press('Pay by new card', 'radio');
  await screen.findAllByText(/449\.10/);
  await press('Pay now');
  const { address } = await openedPage();
  // Opening the page creates a payment order for the online price, 449.10, although the booking
  // still says 499.
  expect(gateway.state.orders[address.split('/').at(-1)!]).toMatchObject({ amount: 44_910 });
  await press('Close the payment page');
  await act(() => navigationRef.goBack());
  await screen.findByText('Pay When You Come');
  expect(screen.getAllByText(/499/)).not.toEqual([]);
  // Only a completed payment may change the terms of the booking. After the page is closed, it
  // must still be due at the clinic with 49_900, not 44_910.
  expect(Object.values(gateway.state.packageBookings)).toMatchObject([{ isPaidThere: true, amount: 49_900 }]);
});

test.each([undefined, '0.00'])(
  'with the online price %s the checkout shows the full price, and the lower one is charged',
  async onlineAmount => {
    // Changes what the app is told, not what the gateway charges. A missing online price and one
    // of zero both make readPrice fall back to the full price, so the app expects 499 while the
    // gateway asks for less.
    changeResponses('/prices', ({ data }: { data: object[] }) => ({
      data: data.map(price => ({ ...price, onlineAmount, onlineDiscountPercentage: undefined })),
    }));
    await healthPackage.openCheckout(application.gateway);
    await screen.findAllByText(/499/);
    // Without a difference between the two prices there is no saving, so the screen mustn't
    // advertise one.
    expect(screen.queryByText(/online/)).toBeNull();
    await press('Buy package');
    await payOnPage(application.gateway);
    await screen.findByText(healthPackage.paidText, {}, { timeout: 60_000 });
    expect(application.gateway.state.books.charges).toMatchObject([{ amount: healthPackage.amount }]);
  },
);

test('a buyer who pays at the clinic sees a higher price before the package is booked', async () => {
  await healthPackage.openCheckout(application.gateway);
  await press('Pay at the clinic', 'radio');
  await screen.findAllByText(/499/);
  const offer = findPackage('HP1')!;
  // Raises the price after the screen has shown 499. The press then finds 509, and the checkout
  // has to show the new price before it books.
  jest.replaceProperty(offer, 'price', offer.price + 10);
  await press('Buy package');
  await waitFor(() => expect(screen.getAllByText(/509/)).not.toEqual([]), { timeout: 5000 });
  expect(screen.queryByText(/499/)).toBeNull();
});

test('if the booking has no price, the one of its payment is shown, and the package is booked once', async () => {
  const { gateway, sent } = application;
  // Removes the amount from the answer to the booking, so the app has to take it from the payment.
  changeResponses('/bookPackage$', (booked: object) => ({
    ...booked,
    patientPayableAmount: undefined,
  }));
  await healthPackage.openCheckout(gateway);
  await press('Buy package');
  await openedPage();
  await press('Close the payment page');
  expect(await screen.findAllByText(/449\.10/)).not.toEqual([]);
  // Closing the page and showing the price must not send the booking again.
  expect(sent.filter(request => request.endsWith('/bookPackage'))).toHaveLength(1);
});

test('if the payment of a booking has no reference, the app creates another one, and the buyer can pay', async () => {
  const stopChanging = changeResponses('/bookPackage$', (booked: { paymentGatewayDetails: object }) => {
    // Stops after the first answer. The next request for a payment then gets its reference, and
    // the purchase can go on.
    stopChanging();
    return { ...booked, paymentGatewayDetails: { ...booked.paymentGatewayDetails, reference: undefined } };
  });
  await healthPackage.openCheckout(application.gateway);
  await press('Buy package');
  await payOnPage(application.gateway);
  expect(await screen.findByText(/Your package is paid/, {}, { timeout: 5000 })).toBeOnTheScreen();
});

describe('a package that is paid by card', () => {
  // The long limit leaves time for the app to ask for the state of a payment several times.
  const findText = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 60_000 });
  const openDetails = () => press('See package details');
  async function cancel() {
    await press('Cancel package');
    await press('I have changed my mind', 'radio');
    // More than one button can have this name while the cancellation is open, so the first match
    // is pressed directly.
    await userEvent.press(screen.getAllByRole('button', { name: 'Cancel package' })[0]!);
  }

  // Runs after the outer setup. Each test here begins with the button already pressed, but has to
  // wait for the payment page itself, with openedPage or payOnPage.
  beforeEach(async () => {
    await healthPackage.openCheckout(application.gateway);
    await screen.findAllByText(/499/);
    await press('Buy package');
  });

  test('shows the charged amount on every screen, and as the refund after a cancellation', async () => {
    await payOnPage(application.gateway);
    await findText(healthPackage.paidText);
    await findText(/449\.10/);
    await openDetails();
    await findText('Paid');
    // The full price must not come back on the details screen, since the buyer was charged the
    // online price.
    expect(screen.queryByText(/499/)).toBeNull();
    await cancel();
    await findText('This package has been cancelled.');
    await findText(/^Your money is on its way back/);
    // The pattern is anchored at both ends, so it matches the refund as a text of its own and not
    // an amount within a sentence.
    expect(await findText(/^AED\s449\.10$/)).not.toEqual([]);
    // The screen below was opened before the cancellation. It has to show the new state too and
    // must not offer payment.
    await act(() => navigationRef.goBack());
    await findText('This package has been cancelled.');
    expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  });

  test('shows the refund later, if it was cancelled during the payment', async () => {
    await openedPage();
    // Cancels at the gateway while the bank's page is open, so the app can't know of it when the
    // buyer pays.
    healthPackage.cancel(application.gateway);
    await payOnPage(application.gateway);
    await findText(healthPackage.refundedText);
    await openDetails();
    await findText('This package has been cancelled.');
    expect(await findText(/^AED\s449\.10$/)).not.toEqual([]);
  });

  test('still shows the charged amount after the next sign-in', async () => {
    await payOnPage(application.gateway);
    await findText(healthPackage.paidText);
    await logoutProcess();
    await signIn('501000007');
    const [bookingId = ''] = Object.keys(application.gateway.state.packageBookings);
    // Only the ids are passed, so the amount can't come from the params of the earlier checkout.
    await act(() => navigationRef.navigate('MyPackageDetails', { bookingId, userId: KHALID }));
    await findText(/449\.10/);
    expect(screen.queryByText(/499/)).toBeNull();
  });

  test('stays reserved if the buyer closes the payment page, and a message says so', async () => {
    await openedPage();
    await press('Close the payment page');
    // The message is read from the store that holds the dialog, because it isn't looked up on the
    // screen here.
    const message = () => application.store.getState().app.CommonUIReducer.dialogData.message;
    await waitFor(() => expect(message()).toBe('Your package is reserved, but not paid yet.'));
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  });

  test('can still be paid from the confirmation that says it isn’t paid', async () => {
    const { address } = await openedPage();
    await press('Close the payment page');
    clearPage();
    const [bookingId = ''] = Object.keys(application.gateway.state.packageBookings);
    // Opens the confirmation directly with the result 'left', so the test doesn't depend on how
    // the checkout gets there.
    await act(() => openPackageConfirmation({ bookingId, userId: KHALID, paymentType: '', end: 'left' }));
    await findText(/reserved, but not paid yet/);
    await press('Pay now');
    await press('Pay by new card', 'radio');
    await press('Pay now');
    // The same address means that the payment already created is continued. A second one would let
    // the buyer pay twice.
    expect((await openedPage()).address).toBe(address);
  });

  test('can be paid at the clinic after a refused card, and shows the agreed price each time', async () => {
    // The bank refuses this test card. The booking stays, so the buyer can choose another way to
    // pay for it.
    await payOnPage(application.gateway, '4000000000000002');
    const [bookingId = ''] = Object.keys(application.gateway.state.packageBookings);
    await act(() => navigationRef.navigate('MyPackageDetails', { bookingId, userId: KHALID }));
    await findText(/449\.10/);
    await act(() => navigationRef.goBack());
    await press('Try again');
    await press('Pay at the clinic', 'radio');
    await press('Buy package');
    await findText(/You pay when you come/);
    // The agreed price follows the way to pay: 449.10 while the card was to be charged, then 499
    // for payment at the clinic, still with one booking.
    await findText(/499/);
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  });

  // What differs between the two orders. paymentState is set while the first page is open, and
  // changeBooking runs after it is closed but before the second checkout opens.
  interface Changes {
    userId?: string;
    paymentState?: PaymentOrder['state'];
    changeBooking?: (payment: PaymentOrder) => void;
  }

  /** Closes the payment page, and orders the same package again from the beginning. */
  async function orderAgain(
    facilityId: string,
    { userId = KHALID, paymentState = 'AWAIT_3DS', changeBooking = () => {} }: Changes = {},
  ) {
    const { address } = await openedPage();
    const payment = application.gateway.state.orders[address.split('/').at(-1)!]!;
    // Set before the page closes, because the app may ask for the state of the payment as soon as
    // that happens.
    payment.state = paymentState;
    await press('Close the payment page');
    // Forgets the first page. Otherwise a test waiting for the second page could get the first one
    // again.
    clearPage();
    changeBooking(payment);
    const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP1' } });
    const params = { userId, packageDetails, clinicDetails: { facilityId } };
    // Push adds a new checkout even if one is already open, so the second order starts without the
    // state of the first.
    await act(() => navigationRef.dispatch(StackActions.push('PackageCheckout', params)));
    await press('Pay by new card', 'radio');
    await press('Buy package');
    return address;
  }

  // For orders that lead to a second payment page. If none is expected, call orderAgain instead,
  // since this function waits for the page.
  async function buyAgain(facilityId: string, changes?: Changes) {
    const previousPage = await orderAgain(facilityId, changes);
    return { previousPage, currentPage: (await openedPage()).address };
  }

  test('continues on the same bank page if the buyer orders the same again', async () => {
    const { previousPage, currentPage } = await buyAgain('DHA-101');
    expect(currentPage).toBe(previousPage);
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  });

  test('isn’t changed if the buyer orders the same for another family member', async () => {
    const { previousPage, currentPage } = await buyAgain('DHA-101', { userId: '9715010000072' });
    expect(currentPage).not.toBe(previousPage);
    const booked = Object.values(application.gateway.state.packageBookings);
    // Both bookings must remain active: a different patient makes it a separate purchase, not a
    // change of the first.
    expect(booked.map(({ patientId, isCancelled }) => [patientId, isCancelled])).toEqual([
      [KHALID, undefined],
      ['9715010000072', undefined],
    ]);
  });

  test('is cancelled if the buyer chooses another clinic, and a late payment for it is refunded', async () => {
    const { previousPage, currentPage } = await buyAgain('DHA-102');
    expect(currentPage).not.toBe(previousPage);
    const activeBookings = Object.values(application.gateway.state.packageBookings).filter(
      booking => !booking.isCancelled,
    );
    expect(activeBookings).toMatchObject([{ facilityId: 'DHA-102' }]);
    await press('Close the payment page');
    // Pays on the page of the cancelled booking, which the app no longer shows but the buyer may
    // still have open.
    await fillIn(application.gateway, previousPage);
    await advanceClock(60_000);
    const { title, message } = application.store.getState().app.CommonUIReducer.dialogData;
    expect([title, message]).toEqual([findPackage('HP1')!.name.en, expect.stringMatching(/on its way back/)]);
    const { charges, refunds } = application.gateway.state.books;
    // Exactly one charge and one refund of the same amount, so the buyer loses nothing by the late
    // payment.
    expect([charges, refunds]).toMatchObject([[{ amount: 44_910 }], [{ amount: 44_910 }]]);
  });

  test('is cancelled if the buyer closes its payment page and chooses another clinic', async () => {
    // Here the buyer hasn't got as far as the bank's check, unlike the default state AWAIT_3DS.
    // The old booking has to be cancelled in both cases.
    await buyAgain('DHA-102', { paymentState: 'STARTED' });
    const activeBookings = Object.values(application.gateway.state.packageBookings).filter(
      booking => !booking.isCancelled,
    );
    expect(activeBookings).toMatchObject([{ facilityId: 'DHA-102' }]);
  });

  test.each<[string, Changes]>([
    [
      'it was paid on another phone',
      {
        paymentState: 'STARTED',
        // Adds a second, captured order for the same booking. The payment that this phone knows
        // remains unfinished, so looking at that one alone would suggest that the booking can be
        // cancelled.
        changeBooking(payment) {
          const { orders } = application.gateway.state;
          orders.other = { ...payment, reference: 'other', state: 'CAPTURED' };
        },
      },
    ],
    [
      'it couldn’t be cancelled',
      { paymentState: 'STARTED', changeBooking: () => failRequests('/cancel', 1) },
    ],
  ])('stays the only one if %s before the buyer chooses another clinic', async (_, changes) => {
    await orderAgain('DHA-102', changes);
    await advanceClock(5000);
    // No new payment may begin while the old booking stands, or the buyer could pay for two
    // packages.
    expect(isPageShown()).toBe(false);
    const [booking, ...others] = Object.values(application.gateway.state.packageBookings);
    expect([booking!.isCancelled, others]).toEqual([undefined, []]);
  });

  test('can be bought again if it was cancelled meanwhile', async () => {
    // The booking disappears between the two checkouts without the app being told, so continuing
    // on its old payment page would be wrong.
    const changeBooking = () => healthPackage.cancel(application.gateway);
    const { previousPage, currentPage } = await buyAgain('DHA-101', { changeBooking });
    expect(currentPage).not.toBe(previousPage);
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  });

  test('can’t be paid again while the bank checks the payment, nor bought at another clinic', async () => {
    // With this test card the payment is neither accepted nor refused at first, so the money may
    // still be taken.
    await payOnPage(application.gateway, '4000000000000003');
    await advanceClock(35_000);
    await findText(/We’re checking your payment/);
    await openDetails();
    await findText(/We’re checking your payment/);
    // Some banks need more than a day.
    for (const order of Object.values(application.gateway.state.orders))
      Object.assign(order, { state: 'REVIEW' });
    // Setting the time doesn't run timers. The clock is advanced afterwards, so that pending
    // checks run with a date 25 hours later and must still treat the payment as open.
    jest.setSystemTime(Date.now() + 25 * 60 * 60_000);
    await advanceClock(130_000);
    expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
    const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP1' } });
    const params = { userId: KHALID, packageDetails, clinicDetails: { facilityId: 'DHA-102' } };
    await act(() => navigationRef.navigate('PackageCheckout', params));
    // Another clinic and another way to pay are both tried, because neither may get round a
    // payment that could still succeed.
    await press('Pay at the clinic', 'radio');
    await press('Buy package');
    await findText(/We’re checking your payment/);
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  });
});

// The number says how often reading the bookings fails. With 1 that step is skipped; with Infinity
// the app can't find out whether its first request booked anything.
test.each([
  ['the network works again', 1],
  ['the app couldn’t look for the booking', Infinity],
])(
  'a package to be paid at the clinic is booked once even if the answer is lost, when %s',
  async (_, times) => {
    // Some services confirm the booking immediately.
    changeResponses('packages/booked', body =>
      JSON.parse(JSON.stringify(body).replace('RESERVED', 'CONFIRMED')),
    );
    await healthPackage.openCheckout(application.gateway);
    // Kept before loseResponses is called, so that putting it back ends the endless failures
    // further down.
    const originalFetch = globalThis.fetch;
    loseResponses('POST', '/bookPackage');
    await press('Pay at the clinic', 'radio');
    await press('Buy package');
    // The gateway has made the booking although its answer got lost. The next press must find it
    // instead of booking again.
    await waitFor(() => expect(healthPackage.countOrders(application.gateway)).toBe(1));
    if (times > 1) {
      loseResponses('GET', 'packages/booked', times);
      // Pressed while the bookings can't be read. The app must not take the failed search as a
      // sign that nothing is booked.
      await press('Buy package');
      await advanceClock(1000);
      globalThis.fetch = originalFetch;
    }
    await press('Buy package');
    await screen.findByText(/You pay when you come|Your package is booked/, {}, { timeout: 5000 });
    // However many presses it took, there is a single booking.
    expect(healthPackage.countOrders(application.gateway)).toBe(1);
  },
);
