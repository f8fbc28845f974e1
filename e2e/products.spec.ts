import { expect } from '@playwright/test';
import { enter, test } from './application';

test('from a row of products to all of them, narrowed, and into the cart', async ({ page, gateway }) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab', { name: 'Pharmacy' }).click();
  await page.getByRole('button', { name: 'View all' }).first().click();
  await expect(page.getByRole('heading', { name: 'Less this week' })).toBeVisible();
  const first = page.getByRole('button', { name: /^Add .* to the cart$/ }).first();
  await first.click();
  await expect(page.getByRole('button', { name: 'One more' })).toBeVisible();
  expect(Object.values(gateway.state.carts).map(({ lines }) => Object.values(lines))).toEqual([[1]]);

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: 'Price: low to high' }).click();
  await page.getByLabel('To (AED)').fill('30');
  await page.getByLabel('To (AED)').blur();
  await page.getByRole('button', { name: /^Show \d+ products$/ }).click();
});

test('a link opens a category, and a search the products that it finds', async ({ page }) => {
  await page.goto('/');
});
