/*
 * A guest looks for doctors in two ways without signing in. The first leads from a specialty on
 * the home page through the video filter to a doctor's free time, the second from a clinic to its
 * doctors. Between them the test goes back to the home page.
 */
import { expect } from '@playwright/test';
import { test } from './application';

test('a guest finds a free time of a heart doctor from the home page, and the doctors of a clinic', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('link', { name: 'Cardiology' }).click();
  await expect(page.getByText('2 doctors')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Video consultation' }).click();
  await expect(page.getByText('Dr. Elena Petrova')).toBeHidden();
  await page.getByRole('button', { name: /^Video/ }).click();
  await expect(page.getByText('Samir Toukan').last()).toBeVisible();

  // Covered screens stay in the page with their own back buttons, so the last one belongs to the
  // screen on top.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('link', { name: 'Our clinics' }).click();
  await page.getByRole('button', { name: /Pellio Hospital Downtown/ }).click();
  await page.getByRole('radio', { name: /^ENT/ }).click();
  await expect(page.getByText('Dr. Imran Siddiqui')).toBeVisible();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByRole('heading', { name: 'Pellio Hospital Downtown' }).last()).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  // The specialty chosen at the clinic has to arrive as a filter in the list of doctors.
  await expect(page.getByRole('checkbox', { name: /^ENT/ })).toBeChecked();
});
