/*
 * Walks one signed-in user through adding, selecting and removing a family member; each step
 * starts from the screen the last one left, so their order matters.
 */
import { expect } from '@playwright/test';
import { addPhoto, openAndSignIn, test } from './application';

test('a father adds a child with photos of the ID, selects it for bookings, and removes it', async ({
  page,
  gateway,
}) => {
  // `exact` only affects strings; a pattern such as /^Relationship/ ignores it and matches by how
  // the name begins.
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const choose = (name: string) => page.getByRole('radio', { name }).click();

  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await page.goto('/profile/managefamilymembers');
  await press('Add new');
  await choose('Female');
  await press(/^Relationship/);
  await choose('Daughter');
  await addPhoto(page, 'Front side', 'child-emirates-id-front');
  // The number is never typed: it must appear after the front photo alone, before the back is
  // added.
  await expect(page.getByLabel('Emirates ID number')).toHaveValue('784-2018-7654321-2');
  await addPhoto(page, 'Back side', 'emirates-id-back');
  await press('OK');
  await page.getByLabel('First name').fill('Yasmin');
  await page.getByLabel('Last name').fill('Al Marri');
  await press('Continue');
  await expect(page.getByText('Your family member is added')).toBeVisible();

  await press(/^Change/);
  await choose('Yasmin Al Marri');
  // The name is looked for in the label's parent, because it isn't part of the label's own text.
  await expect(page.getByText('New bookings are for').locator('..')).toContainText('Yasmin Al Marri');

  // The child's name also stands beside the bookings label, so a click by name could match twice.
  await page.getByText('5 April 2018').click();
  await press('More options');
  await press('Remove');
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  // The removed child was the one selected, so the selection must fall back to the father.
  await expect(page.getByText('New bookings are for').locator('..')).toContainText('Khalid Al Marri');
  await expect(page.getByText('Yasmin Al Marri')).toHaveCount(0);
});
