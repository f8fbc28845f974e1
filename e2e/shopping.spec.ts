import { expect, type Page } from '@playwright/test';
import { addPhoto, openAndSignIn, openAsArabicGuest, signIn, test } from './application';
import { openScreen } from './everyScreen';
import { pay } from './paymentFrame';

/** Opens the checkout from the cart. The first time, a sheet with suggestions may appear in between. */
async function checkOut(page: Page, name: string, nextButton: string) {
  const button = (text: string) => page.getByRole('button', { name: text });
  await button(name).click();
  const offer = page.getByRole('dialog').getByRole('button', { name });
  await offer.or(button(nextButton)).first().waitFor();
  if (await offer.isVisible()) await offer.click();
}

test('a buyer searches for a product, orders it and pays', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['GlobalSearchView'], { moduleType: 'ZEKO' });
  await page.getByRole('textbox').fill('magnesium');
  await page.getByRole('button', { name: 'View all' }).first().click();
  const magnesium = 'Omvita Magnesium 300 mg, 30 tablets';
  await page.getByRole('button', { name: `Add ${magnesium} to the cart` }).click();
  await expect(page.getByRole('button', { name: 'One more' })).toBeVisible();

  await openScreen(page, ['TabBar', 'Cart']);
  // The tab key reaches "Checkout" before the suggested products.
  await page.getByRole('button', { name: 'Change the delivery address' }).waitFor();
  await expect(page.getByRole('heading', { name: 'My cart' })).toBeFocused();
  for (let stop = 0; stop < 3; stop++) await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Checkout' })).toBeFocused();
  await checkOut(page, 'Checkout', 'Place order');
  // The cart is below the checkout.
  await page.getByRole('button', { name: 'Place order' }).waitFor();
  await page.getByLabel('Code').filter({ visible: true }).fill('save10');
  await page.getByRole('button', { name: 'Apply', exact: true }).last().click();
  await expect(page.getByText(/^You save/).last()).toBeVisible();
  await page.getByRole('radio', { name: 'Credit or debit card' }).click();
  await page.getByRole('button', { name: 'Place order' }).click();
  await pay(page);

  await expect(page.getByText('Thank you for your order')).toBeVisible();
  await expect(page.getByText(magnesium).last()).toBeVisible();
  const { books, placedOrders, carts } = gateway.state;
  expect(placedOrders).toMatchObject([{ lines: { 21311: 1 }, coupon: { code: 'SAVE10' } }]);
  expect(books.charges).toMatchObject([{ amount: Math.round(placedOrders[0]!.total * 100) }]);
  expect(Object.values(carts).flatMap(({ lines }) => Object.keys(lines))).toEqual([]);
});

test('in Arabic, a guest fills a cart, signs in to order, and pays on delivery', async ({
  page,
  gateway,
}) => {
  await openAsArabicGuest(page);
  await openScreen(page, ['GlobalSearchView'], { moduleType: 'ZEKO' });
  await page.getByRole('textbox').fill('زنك');
  await page.getByRole('button', { name: 'عرض الكل' }).click();
  await page
    .getByRole('button', { name: /^أضف أومفيتا زنك/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'زيادة الكمية' }).first().waitFor();

  await openScreen(page, ['TabBar', 'Cart']);
  await page.getByRole('button', { name: 'تسجيل الدخول أو إنشاء حساب' }).click();
  await signIn(page, gateway, '551000000');
  await checkOut(page, 'إتمام الشراء', 'إتمام الطلب');
  await page.getByRole('radio', { name: /^الدفع عند الاستلام/ }).click();
  await page.getByRole('button', { name: 'إتمام الطلب' }).click();
  await expect(page.getByText('شكرًا لطلبك')).toBeVisible();
  expect(gateway.state.placedOrders).toMatchObject([{ paymentMode: 'COD' }]);
  expect(gateway.state.books.charges).toEqual([]);
});

test('a guest with a prescription medicine signs in to order, and gets the products of both carts', async ({
  page,
  gateway,
}) => {
  const { accounts, carts } = gateway.state;
  const khalid = Object.values(accounts).find(({ mobile }) => mobile.endsWith('501000007'))!;
  carts.before = { id: 'before', owner: `AE ${khalid.id}`, lines: { 21321: 1 } };
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['ProductDetails'], { item: { sku: '14111' } });
  await page.getByRole('button', { name: 'Add to cart' }).click();
  await page.getByRole('button', { name: 'One more' }).first().waitFor();

  await openScreen(page, ['TabBar', 'Cart']);
  await addPhoto(page, 'Upload prescription', 'emirates-id-front');
  await expect(page.getByText('Your prescription goes with this order.')).toBeVisible();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await signIn(page, gateway, '501000007');
  await page.getByRole('button', { name: 'Everything' }).click();
  await checkOut(page, 'Checkout', 'Place order');
  await page.getByRole('radio', { name: /^Cash on delivery/ }).click();
  await page.getByRole('button', { name: 'Place order' }).click();
  await expect(page.getByText('Thank you for your order')).toBeVisible();
  expect(gateway.state.placedOrders).toMatchObject([{ lines: { 14111: 1, 21321: 1 } }]);
});
