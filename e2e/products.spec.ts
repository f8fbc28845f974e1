import { expect } from '@playwright/test';
import { findAccessibilityFaults } from './accessibilityFaults';
import { openAndSignIn, openAsArabicGuest, test } from './application';
import { openScreen } from './everyScreen';

test('a buyer opens a whole section of products, adds one to the cart, and saves one for later', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['TabBar', 'Home', 'Pharmacy']);
  await page.getByRole('button', { name: 'View all, Less this week' }).click();
  await expect(page.getByRole('heading', { name: 'Less this week' }).last()).toBeVisible();

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: 'Price: low to high' }).click();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  // The filter shows only some of the makers first, and some of the categories above them.
  await page
    .getByRole('button', { name: /^\+\d+ more, / })
    .nth(1)
    .click();
  await page.getByRole('checkbox', { name: /^Omvita/ }).click();
  await page.getByLabel('To (AED)').fill('30');
  // The number on the button changes with each choice.
  await page.getByRole('button', { name: 'Show 1 product', exact: true }).click();

  const product = 'Omvita Vitamin D3 1000 IU, 60 capsules';
  await page.getByRole('button', { name: `Add ${product} to the cart` }).click();
  await expect(page.getByRole('button', { name: 'One more' })).toBeVisible();
  await page.getByRole('button', { name: `Save ${product} for later` }).click();
  await expect(page.getByRole('button', { name: new RegExp(`^${product} is saved`) })).toBeVisible();
  const { carts, wishLists } = gateway.state;
  expect(Object.values(carts).map(({ lines }) => lines)).toEqual([{ 21111: 1 }]);
  expect(Object.values(wishLists)).toEqual([['21111']]);
});

test('in Arabic, a guest finds products with a few letters, even if the shop fails at first', async ({
  page,
  gateway,
}) => {
  await openAsArabicGuest(page);
  await openScreen(page, ['GlobalSearchView'], { moduleType: 'ZEKO' });
  await page.getByRole('textbox').fill('زنك');
  gateway.simulatedFailures.push({ path: 'v1/products/search', mode: 'fail', status: 500, times: 1, ms: 0 });
  await page.getByRole('button', { name: 'عرض الكل' }).click();
  await page.getByRole('button', { name: 'إعادة المحاولة' }).click();
  const product = page.getByRole('link', { name: /^أومفيتا زنك/ });
  await product.first().click();
  await expect(page.getByRole('heading', { name: /^أومفيتا زنك/ }).last()).toBeVisible();
});
