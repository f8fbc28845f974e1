import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';

test('a patient adds an address with the map, and sees the new area on the home page', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  // The patient's own address appears after the server has answered.
  await press(/Al Reem Island/);
  // The script of the map requests its roads.
  const roads = page.waitForRequest(/\/maps\/en\/roads/);
  await press('Add new address');
  await roads;

  await page.getByLabel('Search for an area or a street').fill('Marina');
  await page
    .getByRole('option', { name: /Marina/ })
    .first()
    .click();
  await expect(page.getByTestId('address_Title')).toHaveText(/Marina/);
  await press('Confirm location');

  await page.getByRole('radio', { name: 'Home' }).click();
  await page.getByLabel('Building or villa').fill('Palm Tower');
  await page.getByLabel('Flat or door number').fill('1204');
  await press('Save address');
  await expect(page.getByRole('button', { name: /Marina/ })).toBeVisible();
});
