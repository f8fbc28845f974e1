import { expect } from '@playwright/test';
import { enter, test } from './application';
import { open } from './everyScreen';

test('a medicine that needs a prescription gets one by video, and waits in the cart', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['ProductDetails'], { item: { sku: '14411' } });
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
  expect(Object.values(gateway.state.carts)).toMatchObject([{ lines: { 14411: 1 }, prescribed: ['14411'] }]);
});
