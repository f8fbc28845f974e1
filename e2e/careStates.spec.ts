import { enter, test } from './application';
import { leave, open } from './everyScreen';
import { pay } from './frames';
import { inSight, moneyBack, pagesSay } from './inSight';

const DAY = 24 * 60 * 60_000;

test('every page says the same of a visit at home after each change', async ({ page, gateway, clock }) => {
  const { state } = gateway;
  Object.assign(state, { appointments: {}, careBookings: {}, partnerBookings: {} });
  const { press } = inSight(page);
  const chooseTime = () =>
    page
      .getByRole('radio', { name: /\d:00 [AP]M – /, disabled: false })
      .first()
      .click();
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['ServiceDetails'], { HISId: 'HC20' });
  await press('Add to cart');
  await press('Choose a time');
  await chooseTime();
  await press('Checkout');
  await press('Confirm');
  await press('Pay at the visit', 'radio');
  await press('Confirm booking');

  const { id: bookingId } = Object.values(state.careBookings)[0]!;
  const service = 'Removing stitches';
  let day = 16;
  /** `stands` is what the booking's own page says, where that isn't `word`. */
  const agree = (word: string, confirmation: string, stands: string | RegExp = word) => {
    const isToCome = word === 'Payment Pending' || word === 'Confirmed';
    const card = RegExp(`${day} Jan.*${word}.*${service}`);
    return pagesSay(page, {
      home: isToCome ? { says: card } : { hides: service },
      HCLandingPage: { [isToCome ? 'says' : 'hides']: RegExp(` ${day} January`), params: {}, isInHome: true },
      BookingConfirmation: { says: confirmation, params: { bookingId, end: 'unpaid' }, isInHome: true },
      MyAppointmentsListing: { says: card, params: {} },
      HomecareAppointmentDetails: { says: [RegExp(` ${day} January`), stands], params: { id: bookingId } },
    });
  };
  const due = 'You can pay here or at the visit.';
  await agree('Payment Pending', 'Your appointment is booked', due);

  await press('Reschedule');
  await press(/^Sunday 18 January/, 'radio');
  await chooseTime();
  await press('Confirm new time');
  day = 18;
  await agree('Payment Pending', 'Your appointment is booked', due);

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await pay(page);
  await press('No');
  await agree('Confirmed', 'Your appointment is confirmed');

  // A look ahead at the time when it is over.
  clock.ahead += 5 * DAY;
  await leave(page);
  await agree('Completed', 'Your appointment is confirmed');
  clock.ahead -= 5 * DAY;
  await leave(page);
  await agree('Confirmed', 'Your appointment is confirmed');

  await press('Cancel booking');
  await press('Booked by mistake', 'radio');
  await press('Cancel booking');
  await agree('Cancelled', 'Your booking is cancelled', moneyBack);
});
