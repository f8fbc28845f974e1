import { expect } from '@playwright/test';
import { patientRecord } from '../gateway/patientRecord';
import { addPhoto, openAndSignIn, test } from './application';

test('a new patient completes the profile with photos of the Emirates ID', async ({ page, gateway }) => {
  const { state } = gateway;
  const { patientId, mobile, email } = Object.values(state.accounts).find(
    account => account.mobile === '+971-501000000',
  )!;
  const layla = {
    first: 'Layla',
    last: 'Haddad',
    gender: 'female',
    born: '1991-05-05',
    nationality: 'AE',
  } as const;
  state.patients[patientId] = patientRecord(patientId, layla, mobile, email);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const choose = async (field: RegExp, name: string) => {
    await press(field);
    await page.getByRole('radio', { name }).click();
  };

  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab', { name: 'Account' }).waitFor();
  await page.goto('/profile/completeprofile');
  await addPhoto(page, 'Front side', 'emirates-id-front');
  await expect(page.getByLabel('Emirates ID number')).toHaveValue('784-1990-1234567-1');
  await addPhoto(page, 'Back side', 'emirates-id-back');
  await press('OK');
  await choose(/^Emirate/, 'Dubai');
  await choose(/^City/, 'Dubai');
  await page.getByLabel('Area').fill('Jumeirah');
  await press('Submit');
  await expect(page.getByText('Your profile is complete')).toBeVisible();
  expect(state.patients[patientId]).toMatchObject({ birthDate: '1990-01-01', address: [{ city: 'Dubai' }] });
});
