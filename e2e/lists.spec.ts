import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';

test('a buyer finds a saved product in the shopping list, and moves it to the cart', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab', { name: 'Account' }).waitFor();
  await openScreen(page, ['ProductDetails'], { item: { sku: '31311' } });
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
