import { expect } from '@playwright/test';
import { enter, test } from './application';
import { open } from './everyScreen';

test('what is saved in the pharmacy is found in one’s lists, and goes into the cart', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab', { name: 'Account' }).waitFor();
  await open(page, ['ProductDetails'], { item: { sku: '31311' } });
  await page
    .getByRole('button', { name: /^Save Lumeyra Vitamin C serum, 15/ })
    .first()
    .click();
  await expect(page.getByText('Saved for later.')).toBeVisible();

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('tab', { name: 'Account' }).click();
  await page
    .getByRole('link', { name: 'My lists' })
    .or(page.getByRole('button', { name: 'My lists' }))
    .click();
  await page.getByRole('tab', { name: 'My shopping list' }).click();
  await page.getByRole('button', { name: /^Move Lumeyra Vitamin C serum/ }).click();
  await expect(page.getByText('Moved to your cart.')).toBeVisible();
  await expect(page.getByText('Your list is empty')).toBeVisible();
});
