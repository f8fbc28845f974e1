import { expect } from '@playwright/test';
import { enter, test } from './application';
import { open } from './everyScreen';
import { pay, payButton } from './frames';
import { inSight, pagesSay } from './inSight';

test('every page says the same of a visit after each change', async ({ page, gateway }) => {
  gateway.state.appointments = {};
  const { button, press, text } = inSight(page);
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  await press(/^\d+:\d\d/, 'radio');
  await press('Continue');
  await press('Pay later', 'radio');
  await press('Book appointment');
  await text('Please pay to confirm it.').waitFor();

  const id = Object.keys(gateway.state.appointments)[0]!;
  let day = 15;
  const due = 'Payment pending';
  const agree = (word: string, { says, hides }: { says?: string; hides?: string }) => {
    const card = RegExp(`${day} Jan.*${word}.*Sara Haddad`);
    return pagesSay(page, {
      home: word === 'Cancelled' ? { hides: /Sara Haddad/ } : { says: card },
      BookingConfirmationScreen: {},
      MyAppointmentsListing: { says: card, params: {} },
      Notification: { says, hides, params: {} },
      MyAppointmentsDetails: { says: word, params: { id } },
    });
  };
  await agree('Payment Pending', { says: due });

  await press('Pay now');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await payButton(page).waitFor();
  await page.frameLocator('iframe').getByLabel('Card number').fill('4000000000000003');
  await pay(page);
  const checking = /^We’re checking your payment/;
  await text(checking).waitFor();
  await agree('Payment Being Checked', { says: 'Appointment booked' });
  await expect(text(checking)).toBeVisible();
  await expect(button(/Pay now/)).toBeHidden();

  // The bank agrees.
  const order = Object.values(gateway.state.orders).find(({ appointmentId }) => appointmentId === id)!;
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = 'choice=pay&card=4111111111111111';
  const paying = new URL(`/pay/${order.reference}`, page.url());
  await gateway.fetch(new Request(paying, { method: 'POST', headers, body }));
  expect(gateway.state.books.charges).toMatchObject([{ amount: 3000 }]);
  await agree('Confirmed', { says: 'Appointment booked', hides: due });

  await press('Reschedule appointment');
  await press(/^Friday 16 January/, 'radio');
  await page
    .getByRole('radio', { name: /^\d+:\d\d [AP]M(?!, taken)/ })
    .first()
    .click();
  await press('Confirm appointment');
  day = 16;
  await agree('Confirmed', { says: 'Appointment booked', hides: due });

  await press('Cancel booking');
  await text(/^You’ve paid AED.30/).waitFor();
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await text(/^Your money is on its way back to you/).waitFor();
  await agree('Cancelled', { hides: 'Appointment booked' });
});
