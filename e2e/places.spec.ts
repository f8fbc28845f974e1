import { expect } from '@playwright/test';
import { enter, test } from './application';

test('somebody finds a place on the map, describes the door, and the home names the new area', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000000');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  // Their own address, once it has been read.
  await press(/Al Reem Island/);
  await press('Add new address');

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
