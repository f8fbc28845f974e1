import { expect } from '@playwright/test';
import { test } from './application';
import { waitForFrames } from './createIdleWaiter';

test('a guest finds doctors from the home page with a few letters', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  const field = page.getByLabel('Search doctors, medicines, services');
  await expect(field).toBeFocused();

  // The answer for the first letters arrives after the answer for the last ones.
  let sendFirstAnswer = () => {};
  const firstAnswerRequested = new Promise<void>(resolve => (sendFirstAnswer = resolve));
  await page.route(/suggestions.*derm/, async route => {
    await firstAnswerRequested;
    await route.continue();
  });
  await field.fill('derm');
  await field.fill('sara');
  await expect(page.getByRole('button', { name: 'Dr. Sara Haddad, General Medicine' })).toBeVisible();
  const firstAnswer = page.waitForResponse(/suggestions.*derm/);
  sendFirstAnswer();
  await (await firstAnswer).finished();
  await page.evaluate(waitForFrames, 10);
  await expect(page.getByText('Dermatology')).toHaveCount(0);

  await field.fill('general medicine');
  await field.press('Enter');
  await expect(page.getByText('4 items found')).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: 'French' }).click();
  await page.getByRole('button', { name: 'Show 1 result' }).click();
  await expect(page.getByTestId('txt_Name')).toHaveText(['Dr. Sara Haddad']);

  // Go back to the search field, from there to all doctors of a speciality, and back again.
  await page.getByRole('button', { name: 'general medicine', exact: true }).click();
  await expect(field).toBeFocused();
  await field.fill('cardio');
  await page.getByRole('button', { name: 'Cardiology, Speciality' }).click();
  await expect(page.getByTestId('txt_Name')).toHaveText(['Dr. Samir Toukan', 'Dr. Elena Petrova']);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(field).toHaveValue('cardio');
  await page.getByRole('button', { name: 'Clear the search' }).click();
  await expect(field).toBeFocused();
});
