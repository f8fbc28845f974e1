/*
 * Follows one visit from booking through a pending payment, a confirmed one and a new date to its
 * cancellation. After each change, `expectEverywhere` compares the home page, the confirmation,
 * the list, the notifications and the details. The steps build on each other: each starts from the
 * visit as the one before left it.
 */
import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';
import { getVisibleContent, expectOnPages } from './getVisibleContent';
import { pay, payButton } from './paymentFrame';

test('all pages show the same state of a visit after each change', async ({ page, gateway }) => {
  // With no other appointments at the start, the first key further down is surely the visit that
  // this test books.
  gateway.state.appointments = {};
  const { button, press, text } = getVisibleContent(page);
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  await press(/^\d+:\d\d/, 'radio');
  await press('Continue');
  await press('Pay later', 'radio');
  await press('Book appointment');
  await text('Please pay to confirm it.').waitFor();

  const id = Object.keys(gateway.state.appointments)[0]!;
  // `expectEverywhere` reads this at each call, so the pattern for the card follows the new date
  // once the visit has moved.
  let day = 15;
  const paymentPending = 'Payment pending';
  // For 'Confirmed' on day 15 the card has to match `15 Jan.*Confirmed.*Sara Haddad`. A cancelled
  // visit stays in the list and the details, but the home page must no longer name the doctor.
  const expectEverywhere = (state: string, { shows, hides }: { shows?: string; hides?: string }) => {
    const card = RegExp(`${day} Jan.*${state}.*Sara Haddad`);
    return expectOnPages(page, {
      home: state === 'Cancelled' ? { hides: /Sara Haddad/ } : { shows: card },
      BookingConfirmationScreen: {},
      MyAppointmentsListing: { shows: card, params: {} },
      Notification: { shows, hides, params: {} },
      MyAppointmentsDetails: { shows: state, params: { id } },
    });
  };
  await expectEverywhere('Payment Pending', { shows: paymentPending });

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await payButton(page).waitFor();
  // With this card the payment stays undecided, which the next expectations need.
  await page.frameLocator('iframe').getByLabel('Card number').fill('4000000000000003');
  await pay(page);
  const checkingText = /^We’re checking your payment/;
  await text(checkingText).waitFor();
  await expectEverywhere('Payment Being Checked', { shows: 'Appointment booked' });
  await expect(text(checkingText)).toBeVisible();
  await expect(button(/Pay now/)).toBeHidden();

  // The bank accepts the payment.
  const order = Object.values(gateway.state.orders).find(({ appointmentId }) => appointmentId === id)!;
  // The form goes straight to the gateway and not through the page, so the app has to learn of the
  // payment by itself.
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = 'choice=pay&card=4111111111111111';
  const paymentUrl = new URL(`/pay/${order.reference}`, page.url());
  await gateway.fetch(new Request(paymentUrl, { method: 'POST', headers, body }));
  // The amount is in hundredths: 3000 is the AED 30 that the cancellation names below. A single
  // entry also shows that the undecided attempt has charged nothing.
  expect(gateway.state.books.charges).toMatchObject([{ amount: 3000 }]);
  await expectEverywhere('Confirmed', { shows: 'Appointment booked', hides: paymentPending });

  await press('Reschedule appointment');
  await press(/^Friday 16 January/, 'radio');
  await page
    .getByRole('radio', { name: /^\d+:\d\d [AP]M(?!, taken)/ })
    .first()
    .click();
  await press('Confirm appointment');
  // The 15th becomes the 16th only after the confirmation, since the cards show the old day until
  // then.
  day = 16;
  await expectEverywhere('Confirmed', { shows: 'Appointment booked', hides: paymentPending });

  await press('Cancel booking');
  // The dot accepts whichever blank stands between the currency and the amount.
  await text(/^You’ve paid AED.30/).waitFor();
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await text(/^Your money is on its way back to you/).waitFor();
  await expectEverywhere('Cancelled', { hides: 'Appointment booked' });
});
