/*
 * Goes from the page of a medicine through a video visit to the cart. The patient never adds the
 * medicine: it has to get there through the visit that starts from its page. The last check
 * therefore looks at the cart in the gateway as well as at the screen.
 */
import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';

test('a patient gets a prescription in a video visit, and finds the medicine in the cart', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['ProductDetails'], { item: { sku: '14411' } });
  await page.getByRole('button', { name: 'Talk to a doctor' }).click();
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Go to the waiting room' }).click();

  const website = page.frameLocator('iframe').frameLocator('iframe');
  await website.getByRole('button', { name: 'Let the doctor call' }).click();
  await website.getByRole('button', { name: 'End the call' }).click();

  await expect(page.getByRole('heading', { name: 'Consultation complete' })).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Prescribed by our doctor')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Cart' })).toHaveAttribute('aria-selected', 'true');
  // One cart with one piece of the product that was opened above, also listed as prescribed. A
  // second cart would fail this, because arrays must match in length.
  expect(Object.values(gateway.state.carts)).toMatchObject([{ lines: { 14411: 1 }, prescribed: ['14411'] }]);
});
