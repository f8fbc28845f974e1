import { expect } from '@playwright/test';
import { enter, lookAroundInArabic, test } from './application';
import { barriersOn } from './barriers';
import { open } from './everyScreen';

test('from a row of products to all of them: one goes into the cart, another is saved for later', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['TabBar', 'Home', 'Pharmacy']);
  await page.getByRole('button', { name: 'View all, Less this week' }).click();
  await expect(page.getByRole('heading', { name: 'Less this week' }).last()).toBeVisible();

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: 'Price: low to high' }).click();
  expect(await barriersOn(page)).toEqual([]);
  // There are more makers than fit at first, and more categories above them.
  await page
    .getByRole('button', { name: /^\+\d+ more, / })
    .nth(1)
    .click();
  await page.getByRole('checkbox', { name: /^Omvita/ }).click();
  await page.getByLabel('To (AED)').fill('30');
  // The number on the button follows each choice.
  await page.getByRole('button', { name: 'Show 1 product', exact: true }).click();

  const drops = 'Omvita Vitamin D3 1000 IU, 60 capsules';
  await page.getByRole('button', { name: `Add ${drops} to the cart` }).click();
  await expect(page.getByRole('button', { name: 'One more' })).toBeVisible();
  await page.getByRole('button', { name: `Save ${drops} for later` }).click();
  await expect(page.getByRole('button', { name: new RegExp(`^${drops} is saved`) })).toBeVisible();
  const { carts, wishLists } = gateway.state;
  expect(Object.values(carts).map(({ lines }) => lines)).toEqual([{ 21111: 1 }]);
  expect(Object.values(wishLists)).toEqual([['21111']]);
});

test('in Arabic a guest finds products by a few letters, also when the shop fails at first', async ({
  page,
  gateway,
}) => {
  await lookAroundInArabic(page);
  await open(page, ['GlobalSearchView'], { moduleType: 'ZEKO' });
  await page.getByRole('textbox').fill('زنك');
  gateway.simulatedFailures.push({ path: 'v1/products/search', mode: 'fail', status: 500, times: 1, ms: 0 });
  await page.getByRole('button', { name: 'عرض الكل' }).click();
  await page.getByRole('button', { name: 'إعادة المحاولة' }).click();
  const product = page.getByRole('link', { name: /^أومفيتا زنك/ });
  await product.first().click();
  await expect(page.getByRole('heading', { name: /^أومفيتا زنك/ }).last()).toBeVisible();
});
