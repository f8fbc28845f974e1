/*
 * Follows one visit at home from the cart to its cancellation. After each change expectEverywhere
 * compares the home page, the landing page, the confirmation, the list and the booking's own page,
 * so a page that keeps an old state fails the test. The booking is made, moved, paid, completed by
 * the clock, set back and cancelled. Each step needs the state that the one before it left.
 */
import { openAndSignIn, test } from './application';
import { closeScreens, openScreen } from './everyScreen';
import { getVisibleContent, refundNotice, expectOnPages } from './getVisibleContent';
import { pay } from './paymentFrame';

/**
 * clock.ahead is changed in milliseconds. The journey starts on 15 January, so five days lead to
 * the 20th, after the visit on the 18th.
 */
const DAY = 24 * 60 * 60_000;

test('all pages show the same state of a visit at home after each change', async ({
  page,
  gateway,
  clock,
}) => {
  const { state } = gateway;
  // Without older bookings, the first entry of careBookings is the one made here, and no other
  // visit can put the same service on the home page.
  Object.assign(state, { appointments: {}, careBookings: {}, partnerBookings: {} });
  const { press } = getVisibleContent(page);
  const chooseFirstTime = () =>
    page
      .getByRole('radio', { name: /\d:00 [AP]M – /, disabled: false })
      .first()
      .click();
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['ServiceDetails'], { HISId: 'HC20' });
  await press('Add to cart');
  await press('Choose a time');
  await chooseFirstTime();
  await press('Checkout');
  await press('Confirm');
  await press('Pay at the visit', 'radio');
  await press('Confirm booking');

  const { id: bookingId } = Object.values(state.careBookings)[0]!;
  const service = 'Removing stitches';
  // expectEverywhere reads this variable at each call, so setting it to 18 after the reschedule
  // changes the expected date on all pages.
  let day = 16;
  /** `detailsText` is the text on the booking's own page, if it differs from the state. */
  const expectEverywhere = (state: string, confirmation: string, detailsText: string | RegExp = state) => {
    // In this function, state is the text on the pages and hides the gateway's state of the same
    // name. Only these two states count as upcoming. With Completed or Cancelled, the home page
    // must not show the service, nor the landing page the date.
    const isUpcoming = state === 'Payment Pending' || state === 'Confirmed';
    // For example, 16 Jan, then Payment Pending, then Removing stitches: the three have to appear
    // in this order.
    const card = RegExp(`${day} Jan.*${state}.*${service}`);
    return expectOnPages(page, {
      home: isUpcoming ? { shows: card } : { hides: service },
      HCLandingPage: {
        [isUpcoming ? 'shows' : 'hides']: RegExp(` ${day} January`),
        params: {},
        isInHome: true,
      },
      BookingConfirmation: { shows: confirmation, params: { bookingId, end: 'unpaid' }, isInHome: true },
      MyAppointmentsListing: { shows: card, params: {} },
      HomecareAppointmentDetails: {
        shows: [RegExp(` ${day} January`), detailsText],
        params: { id: bookingId },
      },
    });
  };
  const paymentHint = 'You can pay here or at the visit.';
  await expectEverywhere('Payment Pending', 'Your appointment is booked', paymentHint);

  await press('Reschedule');
  await press(/^Sunday 18 January/, 'radio');
  await chooseFirstTime();
  await press('Confirm new time');
  day = 18;
  await expectEverywhere('Payment Pending', 'Your appointment is booked', paymentHint);

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await pay(page);
  await press(/^No$/);
  await expectEverywhere('Confirmed', 'Your appointment is confirmed');

  // Move the clock to a time after the visit, and back.
  clock.ahead += 5 * DAY;
  // Closes the screens above the first one, so that the next check opens them after the change of
  // the clock.
  await closeScreens(page);
  await expectEverywhere('Completed', 'Your appointment is confirmed');
  // Takes back exactly what was added, so the visit lies ahead again and can be cancelled.
  clock.ahead -= 5 * DAY;
  await closeScreens(page);
  await expectEverywhere('Confirmed', 'Your appointment is confirmed');

  await press('Cancel booking');
  await press('Booked by mistake', 'radio');
  await press('Cancel booking');
  // The visit was already paid, so the booking's own page has to show the refund notice.
  await expectEverywhere('Cancelled', 'Your booking is cancelled', refundNotice);
});
