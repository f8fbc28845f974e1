import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';

test('a patient adds an insurance card and a payment card, and changes and removes insurance cards', async ({
  page,
  gateway,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab', { name: 'Account' }).click();
  await press('Insurance');
  await expect(page.getByText('101-2245-8890')).toBeVisible();
  await press('Add insurance');
  await page.getByRole('radio', { name: 'Insurance card' }).click();
  await press(/^Insurance company/);
  await page.getByRole('radio', { name: 'Wafa Medical' }).click();
  await page.getByLabel('Insurance card number').fill('55-123');
  await press(/^Expiry date/);
  await press('Done');
  await page.getByRole('checkbox').click();
  await press('Add insurance');
  await press('See insurance cards');
  await press(/^Use by default/);
  await expect(page.getByText('This card is used from now on.')).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).last().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('55-123')).toHaveCount(0);

  await press('Back');
  await press('Cards');
  await press('Add card');
  const payment = page.frameLocator('iframe');
  await payment.getByLabel('Card number').fill('5111111111115555');
  await payment.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your card is saved')).toBeVisible();
  await expect(page.getByText('•••• •••• •••• 5555')).toBeVisible();
  expect(gateway.state.savedCards['9715010000070']).toHaveLength(3);
});
