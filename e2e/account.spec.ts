import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';

test('a patient opens the help centre from the account page, and sends a message to the service desk', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('tab', { name: 'Account' }).click();
  await press('Privacy policy');
  await expect(page.frameLocator('iframe').getByText('We use your health data to treat you')).toBeVisible();
  await press('Back');

  await press('Help centre');
  await press('Getting started');
  await expect(page.frameLocator('iframe').getByText('What do I need to log in?')).toBeVisible();
  await press('Contact us');
  await page.getByRole('button', { name: 'Service' }).click();
  await page.getByRole('radio', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Topic' }).click();
  await page.getByRole('radio', { name: 'My details' }).click();
  await page.getByLabel('Your message').fill('My name has changed');
  await press('Send');
  await expect(page.getByText('Thank you, Mariam!')).toBeVisible();
  expect(gateway.state.supportTickets).toHaveLength(1);
});
