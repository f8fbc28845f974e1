import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { closeScreens, openScreen } from './everyScreen';
import { getVisibleContent, refundNotice, expectOnPages } from './getVisibleContent';
import { pay } from './paymentFrame';

const DAY = 24 * 60 * 60_000;
const cancelledText = 'This package has been cancelled.';

test('all pages show the same state of a health package after each change', async ({ page, gateway }) => {
  const { state } = gateway;
  state.packageBookings = {};
  const { press, text } = getVisibleContent(page);
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['PackageDetails'], { packageId: 'HP1' });
  await press('Buy now');
  await press(/km away/, 'radio');
  await press('Continue');
  await press('Pay at the clinic', 'radio');
  await press('Buy package');
  const reservedText = 'Your package is reserved. You pay when you come.';
  await text(reservedText).waitFor();

  const { id: bookingId, patientId: userId } = Object.values(state.packageBookings)[0]!;
  const params = { bookingId, userId };
  const expectEverywhere = (state: string, confirmationText: string) =>
    expectOnPages(page, {
      PackageOrderConfirmation: {
        shows: [confirmationText, state],
        params: { ...params, end: 'unpaid' },
        isInHome: true,
      },
      MyPackages: { shows: RegExp(`${state}.*Heart check`), params: {} },
      MyPackageDetails: { shows: state === 'Cancelled' ? [state, refundNotice] : state, params },
    });
  await expectEverywhere('Pay When You Come', reservedText);

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await pay(page);
  await press(/^No$/);
  // The app opened the question by itself, so no button gets the focus back.
  await expect(page.getByRole('heading', { name: 'Your package', exact: true })).toBeFocused();
  await expectEverywhere('Paid', 'Your package is paid. See you soon!');

  await press('Cancel package');
  await press('I have changed my mind', 'radio');
  await press('Cancel package');
  await expectEverywhere('Cancelled', cancelledText);
});

test('all pages show the same state of a partner’s package after each change', async ({
  page,
  gateway,
  clock,
}) => {
  const { state } = gateway;
  Object.assign(state, { appointments: {}, careBookings: {}, partnerBookings: {} });
  const { press } = getVisibleContent(page);
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['PackageDetail'], { id: '502' });
  await press('Book package');
  await press('Card', 'radio');
  await press('Confirm booking');
  await pay(page);
  await press(/^No$/);

  const id = Object.keys(state.partnerBookings)[0]!;
  const expectEverywhere = (state: string, confirmationText: string) =>
    expectOnPages(page, {
      home: {},
      PackageBookingConfirmation: {
        shows: [confirmationText, state],
        params: { bookingId: id, end: 'paid' },
        isInHome: true,
      },
      MyAppointmentsListing: { shows: RegExp(`${state}.*Heart check-up`), params: {} },
      PackageAppointmentDetails: {
        shows: state === 'Cancelled' ? [state, refundNotice] : state,
        params: { id },
      },
    });
  await expectEverywhere('Confirmed', 'Your package is paid. See you soon!');

  // Move the clock to a time after the visit, and back.
  clock.ahead += 40 * DAY;
  await closeScreens(page);
  await expectEverywhere('Completed', 'Your package is paid. See you soon!');
  clock.ahead -= 40 * DAY;
  await closeScreens(page);
  await expectEverywhere('Confirmed', 'Your package is paid. See you soon!');

  await press('Cancel package');
  await press('I’ve changed my mind', 'radio');
  await press('Cancel package');
  await expectEverywhere('Cancelled', cancelledText);
});
