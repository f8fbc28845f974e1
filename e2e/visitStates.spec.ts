import { expect, type Page } from '@playwright/test';
import { enter, test } from './application';
import { leave, open } from './everyScreen';
import { payButton, pressInFrame } from './frames';

const seen = (page: Page, name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });
const read = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();

test('home, list, page and messages say the same of a visit after each change', async ({ page, gateway }) => {
  gateway.state.appointments = {};
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  await page
    .getByRole('radio', { name: /^\d+:\d\d/ })
    .last()
    .click();
  await press(page, 'Continue');
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await press(page, 'Book appointment');
  await expect(read(page, 'Please pay to confirm it.')).toBeVisible();
  const visit = () => Object.values(gateway.state.appointments).at(-1)!;
  const id = visit().id!;

  /** Looks at every place that speaks of the visit. */
  const agree = async (state: string, message: { is?: string; isNot?: string }) => {
    await leave(page);
    const day = new Date(visit().start!).toLocaleString('en-GB', { timeZone: 'Asia/Dubai', day: 'numeric' });
    const card = new RegExp(`${day} Jan.*${state}.*Sara Haddad`);
    await expect(seen(page, card)).toBeVisible();
    await open(page, ['MyAppointmentsListing']);
    await expect(seen(page, card)).toBeVisible();
    await open(page, ['MyAppointmentsDetails'], { id });
    await expect(read(page, state)).toBeVisible();
    await open(page, ['Notification']);
    await expect(read(page, 'Appointment booked')).toBeVisible();
    if (message.is) await expect(read(page, message.is)).toBeVisible();
    if (message.isNot) await expect(read(page, message.isNot)).toBeHidden();
    await leave(page);
    await open(page, ['MyAppointmentsDetails'], { id });
  };
  const due = 'Payment is still due';
  await agree('Payment Pending', { is: due });

  await press(page, 'Pay now');
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await press(page, 'Pay now');
  await payButton(page).waitFor();
  await page.frameLocator('iframe').getByLabel('Card number').fill('4000000000000003');
  await pressInFrame(payButton(page));
  await expect(read(page, /^We’re checking your payment/)).toBeVisible({ timeout: 60_000 });
  await agree('Payment Being Checked', {});
  await expect(read(page, /^We’re checking your payment/)).toBeVisible();
  await expect(seen(page, /Pay now/)).toBeHidden();

  // The bank agrees.
  const order = Object.values(gateway.state.orders).find(({ appointmentId }) => appointmentId === id)!;
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = 'choice=pay&card=4111111111111111';
  const paying = new URL(`/pay/${order.reference}`, page.url());
  await gateway.fetch(new Request(paying, { method: 'POST', headers, body }));
  expect(gateway.state.books.charges).toHaveLength(1);
  await agree('Confirmed', { isNot: due });

  await press(page, 'Reschedule appointment');
  await page.getByRole('radio', { name: /^Friday 16 January/ }).click();
  await page
    .getByRole('radio', { name: /^\d+:\d\d [AP]M(?!, taken)/ })
    .first()
    .click();
  await press(page, 'Confirm appointment');
  await agree('Confirmed', { isNot: due });

  await press(page, 'Cancel booking');
  await expect(read(page, /^You’ve paid AED.150/)).toBeVisible();
  await page.getByRole('radio', { name: 'I feel better' }).click();
  await press(page, 'Cancel appointment');
  await expect(read(page, /^Your money is on its way back to you, the way/)).toBeVisible();
  await open(page, ['Notification']);
  await expect(read(page, 'Appointment booked')).toBeHidden();
  await leave(page);
  await expect(seen(page, /Sara Haddad/)).toBeHidden();
  await open(page, ['MyAppointmentsListing']);
  await expect(seen(page, /Cancelled.*Sara Haddad/)).toBeVisible();
});
