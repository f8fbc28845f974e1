/*
 * Runs the homecare checkout from the button press to the result screen against a simulated
 * gateway, in cases where answers get lost or the booking changes meanwhile. Each test disturbs
 * the network or the gateway's state, lets the purchase continue, and then checks both the screen
 * and what the gateway has recorded. The point they share is that a booking which exists is found
 * again, without a second charge or a refund.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { deviceEvents } from '@/platform/events';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { care } from '../../../../../testing/purchases/care';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type } from '../../../../../testing/userActions';

// Jest moves this call above the imports, so the factory loads its module with `require`.
jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await renderScreens(care.screens);
  await signIn('501000007');
  forgetPayments();
  await care.openCheckout(application.gateway);
});

/**
 * Reads the gateway anew on each call. The ids are compared as strings, so "HC700101" passes and
 * "HC700100" doesn't; this follows the numbers only while the ids are equally long.
 */
const bookings = () =>
  Object.values(application.gateway.state.careBookings).filter(({ id }) => id > 'HC700100');

/** Once the times are booked, the service only knows the number of the booking. */
function forgetHold() {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    // Looked up for every request, so a booking must exist before the first one is sent. Until it
    // is confirmed, requests pass through unchanged.
    const { heldAs, isConfirmed } = bookings()[0]!;
    // The number of the hold may be in the address or in the body, so both are searched.
    const sent = `${String(address)} ${String(init?.body)}`;
    return isConfirmed && sent.includes(heldAs) ? Response.json({}, { status: 404 }) : real(address, init);
  };
}

test.each([
  ['paid by card', 'Pay now', 'Your appointment is confirmed'],
  ['to be paid at the visit', 'Confirm booking', 'Your appointment is booked'],
])(
  'visits that are %s are booked and leave the cart, though the answer was lost and can’t be requested again',
  async (_, buy, expectedText) => {
    const { entries } = application.gateway.state.careCarts['cart-khalid']!;
    // The booked service, which has to leave the cart again while the other three entries stay.
    entries.push({ entryNo: 9, serviceId: 'HC20', quantity: 1 });
    await type('What are the symptoms?', 'A cough');
    const onReset = jest.fn();
    const unsubscribe = deviceEvents.on('ResetHcCart', onReset);
    forgetHold();
    loseResponses('POST', 'slots/confirm');
    const isPaid = buy === 'Pay now';
    if (!isPaid) await press('Pay at the visit', 'radio');
    await press(buy);
    if (isPaid) await payOnPage(application.gateway);
    await screen.findByText(expectedText, {}, { timeout: 60_000 });
    await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
    // The list must have exactly one entry, so a repeated confirmation may not create a second
    // booking.
    expect(bookings()).toMatchObject([{ isConfirmed: true }]);
    expect(screen.queryByText(/Your time is no longer available/)).toBeNull();
    await waitFor(() => expect(application.store.getState().careVisitNotes).toEqual({}));
    const inCart = () =>
      application.gateway.state.careCarts['cart-khalid']!.entries.map(({ serviceId }) => serviceId);
    await waitFor(() => expect(inCart()).toEqual(['HC1', 'HC4', 'HC13']), { timeout: 5000 });
    // The confirmation is sent more than once, but the cart may be reset only once.
    expect(onReset).toHaveBeenCalledTimes(1);
    unsubscribe();
  },
);

test('visits that were booked elsewhere, to be paid on site, are paid by a card that worked meanwhile', async () => {
  await press('Pay now');
  await openedPage();
  // Confirmed while the payment page is open. The held times can then no longer be booked, so
  // `confirm` has to find the booking and add the payment to it, which gives it a `reference`.
  for (const booking of bookings()) booking.isConfirmed = true;
  await payOnPage(application.gateway);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(bookings()).toMatchObject([{ reference: expect.any(String) }]);
  expect(application.gateway.state.books).toMatchObject({ charges: [{ amount: 15_000 }], refunds: [] });
});

test('visits that another window has booked meanwhile are shown as booked, and not as expired', async () => {
  for (const booking of bookings()) booking.isConfirmed = true;
  await press('Pay now');
  // No payment page is opened here: the press alone has to discover the booking.
  await screen.findByText(/^Your appointment is booked/, {}, { timeout: 60_000 });
  expect(screen.queryByText(/run out|available/)).toBeNull();
});

test('paid visits whose confirmation got no answer stay booked when their times are no longer held', async () => {
  await press('Pay now');
  await openedPage();
  forgetHold();
  // Saved after `forgetHold` and before `loseResponses`. Restoring it later brings the answers
  // back, but the hold stays unknown.
  const network = globalThis.fetch;
  loseResponses('POST', 'slots/confirm', Infinity);
  await payOnPage(application.gateway);
  await advanceClock(16 * 60_000);
  globalThis.fetch = network;
  await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 180_000 });
  expect(screen.getByText('Your appointment is confirmed')).toBeOnTheScreen();
  expect(application.gateway.state.books).toMatchObject({ charges: [{ amount: 15_000 }], refunds: [] });
});
