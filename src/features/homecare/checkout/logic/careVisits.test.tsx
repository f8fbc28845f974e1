import { screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { care } from '../../../../../testing/bought/care';
import {
  clearPage,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press, type } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { deviceEvents } from '@/platform/events';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await drawScreens(care.screens);
  await signIn('501000007');
  forgetPayments();
  await care.open(application.gateway);
});

const bookings = () =>
  Object.values(application.gateway.state.careBookings).filter(({ id }) => id > 'HC700100');

/** Once it is booked, its service knows it by the number of the booking alone. */
function forgetHold() {
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const { heldAs, isConfirmed } = bookings()[0]!;
    const sent = `${String(address)} ${String(init?.body)}`;
    return isConfirmed && sent.includes(heldAs) ? Response.json({}, { status: 404 }) : real(address, init);
  };
}

test.each([
  ['paid by card', 'Pay now', 'Your appointment is confirmed'],
  ['to be paid at the visit', 'Confirm booking', 'Your appointment is booked'],
])(
  'what is %s is booked and leaves the cart, though the answer to that was lost and can’t be had again',
  async (_, buy, told) => {
    const { entries } = application.gateway.state.careCarts['cart-khalid']!;
    entries.push({ entryNo: 9, serviceId: 'HC20', quantity: 1 });
    await type('What are the symptoms?', 'A cough');
    const hears = jest.fn();
    const stop = deviceEvents.on('ResetHcCart', hears);
    forgetHold();
    loseResponses('POST', 'slots/confirm');
    const isPaid = buy === 'Pay now';
    if (!isPaid) await press('Pay at the visit', 'radio');
    await press(buy);
    if (isPaid) await payOnPage(application.gateway);
    await screen.findByText(told, {}, { timeout: 60_000 });
    await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
    expect(bookings()).toMatchObject([{ isConfirmed: true }]);
    expect(screen.queryByText(/Your time is no longer available/)).toBeNull();
    await waitFor(() => expect(application.store.getState().careVisitNotes).toEqual({}));
    const inCart = () =>
      application.gateway.state.careCarts['cart-khalid']!.entries.map(({ serviceId }) => serviceId);
    await waitFor(() => expect(inCart()).toEqual(['HC1', 'HC4', 'HC13']), { timeout: 5000 });
    expect(hears).toHaveBeenCalledTimes(1);
    stop();
  },
);

test('what was booked elsewhere, to be paid at the visit, has the money of a card that worked meanwhile', async () => {
  await press('Pay now');
  await openedPage();
  for (const booking of bookings()) booking.isConfirmed = true;
  await payOnPage(application.gateway);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(bookings()).toMatchObject([{ reference: expect.any(String) }]);
  expect(application.gateway.state.books).toMatchObject({ charges: [{ amount: 15_000 }], refunds: [] });
});

test('what was booked in another window meanwhile is shown as booked, not as a time that has run out', async () => {
  for (const booking of bookings()) booking.isConfirmed = true;
  await press('Pay now');
  await screen.findByText(/^Your appointment is booked/, {}, { timeout: 60_000 });
  expect(screen.queryByText(/run out|available/)).toBeNull();
});
