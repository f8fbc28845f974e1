import { expect, type Page } from '@playwright/test';
import { enter, test } from './application';
import { open } from './everyScreen';
import { pay, payButton, payOverLostNetwork } from './frames';

/** Chooses a visit by video, and goes on to the page on which it is paid. */
async function openPayment(page: Page, gateway: Parameters<typeof enter>[1]) {
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['DoctorBookAppointment'], { id: '1001' });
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

test('a visit is chosen, paid on the payment service’s page and confirmed', async ({ page, gateway }) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  await page
    .getByRole('radio', { name: /^\d+:\d\d/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Continue' }).click();

  await expect(page.getByText('AED 150').first()).toBeVisible();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('AED 150');
  await pay(page);

  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  expect(gateway.state.books.charges).toMatchObject([{ amount: 15000 }]);

  // The pages of the payment aren't on the way back.
  await page.goBack();
  await expect(page.getByText('Your appointment is confirmed')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('who needs a doctor now comes from the home to a paid video visit', async ({ page, gateway }) => {
  await enter(page, gateway, '501000007');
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

test('a payment that was left, and then lost the network, goes on with the same booking', async ({
  page,
  gateway,
}) => {
  await openPayment(page, gateway);

  // The first step back closes the payment's page, the next one leaves the checkout.
  await page.goBack();
  await expect(payButton(page)).toBeHidden();
  // While it asks how the payment stands, the checkout can't be left.
  await expect(page.getByRole('button', { name: 'Book appointment' })).toBeEnabled();
  await page.goBack();
  await expect(page.getByText('It isn’t paid yet.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Pay now' }).click();
  await payOverLostNetwork(page);

  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  expect(gateway.state.books.charges).toHaveLength(1);
});

test('who has paid when the network goes reads that it is being checked, and then that it is paid', async ({
  page,
  gateway,
}) => {
  await openPayment(page, gateway);

  // The page for afterwards never comes, and the result has to be drawn without a network.
  await page.route('**/website/**', async route => {
    await page.context().setOffline(true);
    await route.abort();
  });
  await pay(page);
  await expect(page.getByText(/^(We’re checking|We can’t see yet whether) your payment/)).toBeVisible();
  expect(gateway.state.books.charges).toHaveLength(1);
  await page.context().setOffline(false);
  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
});
