/*
 * Takes one photo through its whole life in an appointment's documents: upload, title, full screen
 * and deletion. The page and the gateway's state both have to be empty at the end.
 */
import { expect } from '@playwright/test';
import { addPhoto, openAndSignIn, test } from './application';

test('a patient adds a photo for the doctor, names it, views it full screen, and deletes it', async ({
  page,
  gateway,
}) => {
  // A plain string matches any part of a name, so 'Delete' would also find 'Delete passport'. Such
  // names need a pattern with both ends fixed.
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await openAndSignIn(page, gateway, '501000007');
  await page.getByText('My appointments').click();
  // The home page, which is still closing, also contains the doctor's name.
  await press(/Ophthalmology Dr\. Dana Qasem/);
  await press(/^Documents for the doctor/);

  await press('Add new');
  await addPhoto(page, 'Upload from this phone', 'passport');
  await page.getByLabel('Title').fill('Knee');
  await press(/^Document type/);
  // Accepts the type already selected in the list, which appears later as Lab report.
  await press('Done');
  await press('Save');

  await expect(page.getByText('Lab report · 1 document')).toBeVisible();
  await press('Document 1');
  await expect(page.getByText('1 / 1')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Knee' }).first()).toBeVisible();
  await press('Close');

  await press(/^Edit$/);
  await press(/^Delete passport/);
  await press(/^Delete$/);
  await expect(page.getByText('No documents yet').last()).toBeVisible();
  expect(gateway.state.documents).toEqual({});
});
