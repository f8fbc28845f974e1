import { expect } from '@playwright/test';
import { enter, test } from './application';
import { leave, open } from './everyScreen';
import { pay } from './frames';
import { inSight, moneyBack, pagesSay } from './inSight';

const DAY = 24 * 60 * 60_000;
const cancelled = 'This package has been cancelled.';

test('every page says the same of a health package after each change', async ({ page, gateway }) => {
  const { state } = gateway;
  state.packageBookings = {};
  const { press, text } = inSight(page);
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['PackageDetails'], { packageId: 'HP1' });
  await press('Buy now');
  await press(/km away/, 'radio');
  await press('Continue');
  await press('Pay at the clinic', 'radio');
  await press('Buy package');
  const reserved = 'Your package is reserved. You pay when you come.';
  await text(reserved).waitFor();

  const { id: bookingId, patientId: userId } = Object.values(state.packageBookings)[0]!;
  const params = { bookingId, userId };
  const agree = (word: string, sentence: string) =>
    pagesSay(page, {
      PackageOrderConfirmation: {
        says: [sentence, word],
        params: { ...params, end: 'unpaid' },
        isInHome: true,
      },
      MyPackages: { says: RegExp(`${word}.*Heart check`), params: {} },
      MyPackageDetails: { says: word === 'Cancelled' ? [word, moneyBack] : word, params },
    });
  await agree('Pay When You Come', reserved);

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await pay(page);
  await press('No');
  // The question had come by itself, so nothing gets the focus back from it.
  await expect(page.getByRole('heading', { name: 'Your package', exact: true })).toBeFocused();
  await agree('Paid', 'Your package is paid. See you soon!');

  await press('Cancel package');
  await press('I have changed my mind', 'radio');
  await press('Cancel package');
  await agree('Cancelled', cancelled);
});

test('every page says the same of a partner’s package after each change', async ({
  page,
  gateway,
  clock,
}) => {
  const { state } = gateway;
  Object.assign(state, { appointments: {}, careBookings: {}, partnerBookings: {} });
  const { press } = inSight(page);
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['PackageDetail'], { id: '502' });
  await press('Book package');
  await press('Card', 'radio');
  await press('Confirm booking');
  await pay(page);
  await press('No');

  const id = Object.keys(state.partnerBookings)[0]!;
  const agree = (word: string, sentence: string) =>
    pagesSay(page, {
      home: {},
      PackageBookingConfirmation: {
        says: [sentence, word],
        params: { bookingId: id, end: 'paid' },
        isInHome: true,
      },
      MyAppointmentsListing: { says: RegExp(`${word}.*Heart check-up`), params: {} },
      PackageAppointmentDetails: {
        says: word === 'Cancelled' ? [word, moneyBack] : word,
        params: { id },
      },
    });
  await agree('Confirmed', 'Your package is paid. See you soon!');

  // A look ahead at the time when it is over.
  clock.ahead += 40 * DAY;
  await leave(page);
  await agree('Completed', 'Your package is paid. See you soon!');
  clock.ahead -= 40 * DAY;
  await leave(page);
  await agree('Confirmed', 'Your package is paid. See you soon!');

  await press('Cancel package');
  await press('I’ve changed my mind', 'radio');
  await press('Cancel package');
  await agree('Cancelled', cancelled);
});
