import { expect } from '@playwright/test';
import { addresses } from '../gateway/seed/addresses';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';
import { pay } from './paymentFrame';

test('a new member of the care programme books and pays for a consultation from the roadmap', async ({
  page,
  gateway,
}) => {
  gateway.state.addresses['9715010000200'] = addresses()['9715010000020']!;
  await openAndSignIn(page, gateway, '501000020');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['CDMWellnessRoadMap'], { isNewUser: true });
  await page.getByRole('button', { name: 'Book a consultation' }).click();

  await expect(page.getByText('Chronic disease programme')).toBeVisible();
  await expect(page.getByText('AED 24').last()).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText(/Villa 48/)).toBeVisible();
  await page.getByRole('radio', { name: 'Pay by card' }).click();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await pay(page);

  await expect(page.getByText('Your appointment is confirmed')).toBeVisible();
  expect(gateway.state.books.charges).toMatchObject([{ amount: 2400 }]);
});
