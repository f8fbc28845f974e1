import { expect } from '@playwright/test';
import { openAndSignIn, pressOnNextPage, test } from './application';

test('a patient creates a health profile, and sees how a reading changes it', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501230000');
  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByRole('button', { name: 'Health', exact: true }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByRole('button', { name: /^Begin your health profile/ }).click();

  const pressNext = (name = 'Next') => pressOnNextPage(page, name);
  await page.getByLabel('Height').fill('170');
  await pressNext();
  await page.getByLabel('Weight').fill('64');
  await pressNext();
  await page.getByRole('radio', { name: 'O', exact: true }).click();
  await page.getByRole('radio', { name: 'Negative' }).click();
  await pressNext();
  await page.getByRole('checkbox', { name: 'Past surgeries' }).click();
  await page.getByLabel('Write here 1').fill('Appendix');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await expect(page.getByRole('checkbox', { name: /Past surgeries.*Appendix/ })).toBeChecked();
  await page.getByRole('checkbox', { name: 'None of these' }).click();
  await pressNext();
  await page.getByRole('switch', { name: 'I have no allergies' }).click();
  await pressNext('Done');

  await page.getByText('Thank you, Mariam').waitFor();
  await page.getByText('No allergies').waitFor();
  await page.getByRole('button', { name: /^Body measurements.*22\.1/ }).click();
  await expect(page.getByRole('heading', { name: 'Body mass index' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();

  await page.getByRole('button', { name: /^Blood pressure/ }).click();
  await page.getByRole('button', { name: 'Add: Blood pressure' }).click();
  await page.getByLabel(/^Systolic/).fill('151');
  await page.getByLabel(/^Diastolic/).fill('92');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  // The page below also contains the reading.
  await expect(page.getByText('151/92').last()).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByRole('button', { name: /^Blood pressure.*Grade 1/ })).toBeVisible();
});
