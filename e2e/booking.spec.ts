/*
 * Two guests start on a doctor's booking screen, choose video and a time there, and sign in only
 * afterwards. The choice made as a guest has to survive signIn, because the journey goes on from
 * it and not from the start. Both tests pick the time with getFreeTimes, which matches names that
 * begin with a time such as 9:30, so the radio button for video isn't counted.
 */
import { expect, type Page } from '@playwright/test';
import { openAsArabicGuest, signIn, test } from './application';
import { openScreen } from './everyScreen';

/** The free times on the page. */
const getFreeTimes = (page: Page) => page.getByRole('radio', { name: /^\d+:\d\d/ });

test('a guest chooses a time, signs in, and sees the checkout for that time', async ({ page, gateway }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  // openScreen looks for the navigation inside the rendered app, so the tabs have to be there
  // first.
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['DoctorBookAppointment'], { id: '1001' });
  await page.getByRole('radio', { name: 'Video' }).click();
  // Read before the click and the sign-in, since the checkout is searched for this same text.
  const time = (await getFreeTimes(page).last().textContent())!;
  await getFreeTimes(page).last().click();
  await page.getByRole('button', { name: 'Continue' }).click();

  await signIn(page, gateway, '501000007');
  await expect(page.getByText(time).last()).toBeVisible();
  await expect(page.getByText('Khalid Al Marri').last()).toBeVisible();
  await expect(page.getByText('AED').last()).toBeVisible();
});

test('in Arabic, a father signs in and books a children’s doctor for his daughter', async ({
  page,
  gateway,
}) => {
  await openAsArabicGuest(page);
  await openScreen(page, ['DoctorBookAppointment'], { id: '2005' });
  await page.getByRole('radio', { name: 'فيديو' }).click();
  await getFreeTimes(page).first().click();
  await page.getByRole('button', { name: 'متابعة' }).click();

  await signIn(page, gateway, '551000000');
  // The children's clinic doesn't fit the father who signed in, so he has to change the patient
  // before he continues.
  await expect(page.getByText(/طب الأطفال لمن هم دون 18/)).toBeVisible();
  await page.getByRole('button', { name: 'تغيير' }).last().click();
  await page.getByRole('radio', { name: /Lama/ }).click();
  await page.getByRole('button', { name: 'متابعة' }).click();
  await expect(page.getByText('Lama Al Qahtani').last()).toBeVisible();
  await expect(page.getByRole('button', { name: 'تأكيد الحجز' })).toBeVisible();
});
