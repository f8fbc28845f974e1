import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';

test('a buyer opens and cancels an order, and places a new one with a prescription', async ({
  page,
  gateway,
}) => {
  const press = (name: string | RegExp, role: 'button' | 'radio' = 'button') =>
    page.getByRole(role, { name }).last().click();
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab', { name: 'Account' }).click();
  await press('Orders');
  await press(/^Order 700102/);
  const file = page.waitForEvent('download');
  await press(/^Invoice/);
  expect((await file).suggestedFilename()).toMatch(/^Invoice-700102-\d+\.pdf$/);
  await press('Cancel order');
  await press(/^Choose a reason/);
  await press('I changed my mind', 'radio');
  await press('Done');
  await press('Cancel order');
  await expect(page.getByText('It’s cancelled')).toBeVisible();
  expect(gateway.state.cancelledOrders).toContain('700102');

  await page.goto('/ae/en/online-pharmacy/rxupload');
  await press('Add prescription');
  const chooser = page.waitForEvent('filechooser');
  await press('Choose a photo');
  await (await chooser).setFiles('gateway/seed/documents/passport.jpg');
  await press('Continue');
  await press('Self-pay', 'radio');
  await press('Send');
  await press('See the order');
  await expect(page.getByText('Our pharmacists are reading your prescription.')).toBeVisible();
});
