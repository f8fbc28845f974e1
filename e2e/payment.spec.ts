import { expect, type Page } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';
import { addBank, pay, payButton, payAfterLostNetwork } from './paymentFrame';

/** Chooses a video visit with this doctor, and opens its payment page. */
async function bookVisit(page: Page, id: string) {
  await openScreen(page, ['DoctorBookAppointment'], { id });
  await page.getByRole('radio', { name: 'Video' }).click();
  await page
    .getByRole('radio', { name: /^\d\d:\d\d/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await payButton(page).waitFor();
}

async function openPayment(page: Page, gateway: Parameters<typeof openAndSignIn>[1]) {
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await bookVisit(page, '1001');
}

test('a patient chooses a visit, pays on the payment service’s page, and sees the confirmation', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  await page
    .getByRole('radio', { name: /^\d+:\d\d/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Continue' }).click();

  await expect(page.getByText('AED 150').first()).toBeVisible();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  const getHistoryState = () => page.evaluate(() => history.state);
  const stateBefore = await getHistoryState();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('AED 150');
  expect(await getHistoryState()).not.toBe(stateBefore);
  await pay(page);

  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  // Safari can't go back to an entry of the payment page, which is gone, so the app has removed all of them.
  await expect.poll(getHistoryState).toBe(stateBefore);
  expect(gateway.state.books.charges).toMatchObject([{ amount: 15000 }]);

  // The browser's back button doesn't return to the pages of the payment.
  const declineToSaveCard = () => page.getByRole('button', { name: 'No', exact: true }).click();
  await declineToSaveCard();
  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Your appointment is confirmed')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  // This is also true for a second payment, with pages that replace each other.
  await addBank(page);
  await bookVisit(page, '1002');
  await pay(page);
  await page.getByText('Your appointment is confirmed').waitFor();
  await declineToSaveCard();
  await page.goBack();
  await expect(page.getByText('Your appointment is confirmed')).toBeHidden();
});

test('a patient who needs a doctor now books and pays for a video visit from the home page', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000007');
  await page
    .getByRole('link', { name: /I need a doctor now/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await pay(page);
  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  expect(gateway.state.books.charges).toHaveLength(1);
});

test('a patient who leaves the payment page, and then loses the network, pays for the same booking', async ({
  page,
  gateway,
}) => {
  await openPayment(page, gateway);

  // The back button first closes the payment page, and then the checkout.
  await page.goBack();
  await expect(payButton(page)).toBeHidden();
  // While the app asks for the result of the payment, the user can't leave the checkout.
  await expect(page.getByRole('button', { name: 'Book appointment' })).toBeEnabled();
  await page.goBack();
  await expect(page.getByText('It isn’t paid yet.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Pay now' }).click();
  await payAfterLostNetwork(page);

  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  expect(gateway.state.books.charges).toHaveLength(1);
});

test('a patient who loses the network after paying sees that the payment is being checked, and then the confirmation', async ({
  page,
  gateway,
}) => {
  await openPayment(page, gateway);

  // Playwright only notices the last page if no redirect leads to it.
  await addBank(page);
  await page.route('**/website/**', async route => {
    const response = await route.fetch();
    await page.context().setOffline(true);
    await route.fulfill({ response });
  });
  await pay(page);
  await expect(page.getByText(/^(We’re checking|We can’t see yet whether) your payment/)).toBeVisible();
  await expect(page.getByText(/^You’re offline/)).toBeVisible();
  expect(gateway.state.books.charges).toHaveLength(1);
  await page.context().setOffline(false);
  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
});
