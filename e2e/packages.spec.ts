import { expect } from '@playwright/test';
import { openAndSignIn, signIn, test } from './application';
import { openScreen } from './everyScreen';
import { pay } from './paymentFrame';

test('a guest chooses a health package, signs in, and buys it for his daughter', async ({
  page,
  gateway,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['PackageList']);
  await page.getByRole('button', { name: /Heart check/ }).click();
  await page.getByRole('button', { name: 'Buy now' }).click();

  await signIn(page, gateway, '501000007');

  await page.getByRole('button', { name: 'Buy now' }).last().click();
  await page.getByRole('button', { name: 'Change' }).click();
  await page.getByRole('radio', { name: /Latifa/ }).click();
  await page
    .getByRole('radio', { name: /km away/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Buy package' }).click();
  await pay(page);

  await expect(page.getByText('Your package is paid')).toBeVisible();
  await expect(page.getByText('Latifa Al Marri').last()).toBeVisible();
  const booking = Object.values(gateway.state.packageBookings).at(-1);
  expect(booking).toMatchObject({ packageId: 'HP1', patientId: '9715010000073' });
  expect(gateway.state.books.charges).toMatchObject([{ appointmentId: booking!.id, amount: 44910 }]);
});

test('a patient cancels a partner’s package, and books it again', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['PackageAppointmentDetails'], { id: '7001' });
  await page.getByRole('button', { name: 'Cancel package' }).click();
  await page.getByRole('radio', { name: 'I’ve changed my mind' }).click();
  await page.getByRole('button', { name: 'Cancel package' }).last().click();

  await page.getByRole('button', { name: 'Book again' }).click();
  await page.getByRole('button', { name: 'Book package' }).click();
  await page
    .getByRole('radio', { name: /\d:00 [AP]M/ })
    .first()
    .click();
  await page.getByRole('radio', { name: 'Pay at the visit' }).click();
  await page.getByRole('button', { name: 'Confirm booking' }).click();
  await expect(page.getByText('You pay at the visit')).toBeVisible();
  const { partnerBookings } = gateway.state;
  expect(partnerBookings[7001]!.isCancelled).toBe(true);
  expect(Object.values(partnerBookings).at(-1)).toMatchObject({ packageId: '501', paymentMode: 'COD' });
});
