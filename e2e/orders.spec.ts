import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';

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

/** Replaces each text like a browser that translates the page. */
function translateTexts() {
  const texts = document.createTreeWalker(document.getElementById('root')!, NodeFilter.SHOW_TEXT);
  const originals: Text[] = [];
  while (texts.nextNode()) originals.push(texts.currentNode as Text);
  for (const original of originals) {
    const translation = document.createElement('font');
    translation.textContent = `Translated: ${original.data}`;
    original.replaceWith(translation);
  }
}

test('on a translated page, the refund changes with the selected products', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  const items = [20, 30].map(price => ({ sku: `${price}`, name: `For ${price}`, qty: 1, list_price: price }));
  const orderDetail = {
    order_id: '700100',
    currency: 'AED',
    payments: [{ method: 'CARD', amount: 100 }],
    package_details: [{ name: 'Today', returnable: true, items }],
  };
  await openScreen(page, ['ReturnOrder'], { orderDetail, return_items: items });
  const select = (name: string) => page.getByRole('checkbox', { name }).click();
  const refund = page.getByText(/You’ll get up to/);

  await select('For 20');
  await expect(refund).toContainText('AED 20');
  await page.evaluate(translateTexts);
  await expect(refund).toContainText('Translated: ');
  await select('For 30');
  await expect(refund).toContainText('AED 100');
  await page.evaluate(translateTexts);
  await select('For 20');
  await select('For 30');
  await expect(refund).toBeHidden();
  await expect(page.getByRole('checkbox', { name: 'For 30' })).toBeVisible();
});
